import type { Tint } from '../base/pictures'
import { thingPicture } from './things'

/** Soft gradients that things stand on, and a colour for text that reads well on each. */
export const tints: Record<Tint, { light: string; deep: string; ink: string }> = {
  peach: { light: '#ffe9d6', deep: '#ffc99b', ink: '#7a3b10' },
  honey: { light: '#fff4d1', deep: '#ffdc7c', ink: '#7a5208' },
  mint: { light: '#e6f7ea', deep: '#b4e6c1', ink: '#1c5c33' },
  rose: { light: '#ffe6ee', deep: '#ffbdd0', ink: '#96193f' },
  sky: { light: '#e6f0ff', deep: '#b5cfff', ink: '#1f4380' },
}

export const isTint = (name = ''): name is Tint => Object.hasOwn(tints, name)

export const font = `font-family="'PingFang SC','Noto Sans CJK SC','Microsoft YaHei',sans-serif"`

export function drawing(width: number, height: number, content: string): Blob {
  const size = `width="${width}" height="${height}" viewBox="0 0 ${width} ${height}"`
  // Pages may stretch a picture over a box of another shape: its ground then fills the box.
  const fit = 'preserveAspectRatio="xMidYMid slice"'
  return new Blob([`<svg xmlns="http://www.w3.org/2000/svg" ${size} ${fit}>${content}</svg>`], {
    type: 'image/svg+xml',
  })
}

export function ground(tint: Tint, width: number, height: number): string {
  const { light, deep } = tints[tint]
  return (
    `<linearGradient id="ground" x2="1" y2="1"><stop stop-color="${light}"/>` +
    `<stop offset="1" stop-color="${deep}"/></linearGradient>` +
    `<rect width="${width}" height="${height}" fill="url(#ground)"/>`
  )
}

export function thing(emoji: string, x: number, y: number, size: number): string {
  const data = thingPicture(emoji).toString('base64')
  return `<image href="data:image/webp;base64,${data}" x="${x}" y="${y}" width="${size}" height="${size}"/>`
}

/** Text from outside, safe between tags. */
export function plainText(text: string): string {
  return text.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`)
}
