import { absolute } from './surroundings'

/** A picture to draw: a thing (an emoji character) on a soft gradient. */
export interface Picture {
  thing: string
  tint: Tint
}

export type Tint = 'peach' | 'honey' | 'mint' | 'rose' | 'sky'

/** The address of a thing on a soft gradient: `picture({ thing: '🍜', tint: 'peach' })`. */
export function picture({ thing, tint }: Picture): string {
  return absolute(`/demo/pictures/${tint}/${encodeURIComponent(thing)}.webp`)
}

/** The address of a thing alone, without a ground, as icons need it. */
export function icon(thing: string): string {
  return absolute(`/demo/icons/${encodeURIComponent(thing)}.webp`)
}

/** The address of the face of a store's membership card. */
export function memberCard({ thing }: Picture): string {
  return absolute(`/demo/cards/${encodeURIComponent(thing)}.svg`)
}

/** The address of a code to scan that says this text. */
export function scanCode(text: string): string {
  return absolute(`/demo/codes/${encodeURIComponent(text)}.svg`)
}

export interface Banner {
  title: string
  subtitle?: string
  thing: string
  tint: Tint
  /** For a width of 750; one that is higher than wide fills a phone's screen. */
  height?: number
}

/** The address of a picture with a title, 5 : 2 unless told otherwise, for carousels and page heads. */
export function banner({ title, subtitle = '', thing, tint, height = 300 }: Banner): string {
  const text = new URLSearchParams({ title, subtitle, height: String(height) })
  return absolute(`/demo/banners/${tint}/${encodeURIComponent(thing)}.svg?${text}`)
}

/** What a poster says that customers pass on; amounts as they are to be read. */
export interface PosterText {
  title: string
  subtitle?: string
  price?: string
  oldPrice?: string
  /** Who invites, such as the store. */
  from: string
  /** What the code on it opens. */
  link: string
}

/** The address of a poster to pass on. `link` is a page of the app, such as "/pages/store/index?sid=1". */
export function poster({ thing, tint, link, ...text }: Picture & PosterText): string {
  const members = new URLSearchParams({ ...text, link: absolute(`/#${link}`) })
  return absolute(`/demo/posters/${tint}/${encodeURIComponent(thing)}.svg?${members}`)
}

export type TabIcon = 'home' | 'errand' | 'orders' | 'purse' | 'me'

/** The address of a line drawing for the bottom bar; pictures cannot take the colour of the text beside them. */
export function tabIcon(name: TabIcon, color: string): string {
  return absolute(`/demo/tabs/${name}.svg?color=${encodeURIComponent(color)}`)
}
