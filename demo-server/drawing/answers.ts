/*
 * Chooses the drawing function for a picture's path. The first part of the path tells the place,
 * the second the kind, and for tinted pictures the next two give tint and thing. Paths of no known
 * form yield undefined.
 */
import { renderSVG } from 'uqr'
import { appPicture } from './app-pictures'
import { isTint } from './canvas'
import { faceOf } from './emoji'
import { photo } from './photo'
import { cover, memberCard, poster } from './shapes'
import { sharePoster } from './share-poster'
import { tabPicture } from './tabs'
import { thingAlone } from './things'

/** The picture at an address of the platform; every name that the app may ask for gets one. */
export async function pictureAt({ pathname, searchParams }: URL): Promise<Blob | undefined> {
  // Split before decoding, so an encoded slash stays inside its name. The empty part before the
  // leading slash is skipped.
  const [, place, kind, ...names] = pathname.split('/').map(decodeURIComponent)
  const file = names.at(-1) ?? kind ?? ''
  const name = file.replace(/\.\w+$/, '')
  const tint = names[0]

  if (place === 'emoji') return thingAlone(faceOf(file) ?? '🙂')
  if (place === 'kix_tovmo') return appPicture(file)
  if (place !== 'demo') return undefined
  if (kind === 'icons') return thingAlone(name)
  if (kind === 'cards') return memberCard(name)
  if (kind === 'codes') return new Blob([renderSVG(name)], { type: 'image/svg+xml' })
  if (kind === 'tabs') return tabPicture(name, searchParams.get('color') ?? '')
  if (kind === 'pictures' && isTint(tint)) return photo(name, tint)
  if (kind === 'posters' && isTint(tint)) {
    return sharePoster(name, tint, { title: '', from: '', link: '', ...Object.fromEntries(searchParams) })
  }
  if (kind === 'banners' && isTint(tint)) {
    const [title = '', subtitle = ''] = ['title', 'subtitle'].map((name) => searchParams.get(name) ?? '')
    const height = Number(searchParams.get('height')) || 300
    // The asked height only chooses the form here: cover keeps its own 1334.
    return height > 750 ? cover(name, tint, title, subtitle) : poster(name, tint, title, subtitle, height)
  }
  return undefined
}
