import type { Tint } from '../base/pictures'
import { drawing, font, ground, plainText, thing, tints } from './canvas'

/** The few forms that all pictures of the platform are made of. */

export function square(emoji: string, tint: Tint): Blob {
  return drawing(200, 200, ground(tint, 200, 200) + thing(emoji, 28, 28, 144))
}

/** A wide picture: the text at the left, the thing large in a circle of light at the right. */
export function poster(emoji: string, tint: Tint, title = '', subtitle = '', height = 300): Blob {
  const [width, middle] = [750, height / 2]
  /** On a high one the contents keep to a band in the middle. */
  const band = Math.min(height, 300)
  const size = band * 0.72
  const right = width - band * 0.48
  const letters = Math.min(band * 0.17, (width * 0.56) / Math.max(1, title.length))
  const text = (line: string, y: number, more: string) =>
    `<text x="${band * 0.16}" y="${middle + band * (y - 0.5)}" ${more}>${plainText(line)}</text>`
  return drawing(
    width,
    height,
    ground(tint, width, height) +
      glow(right, middle, band * 0.46) +
      thing(emoji, right - size / 2, middle - size / 2, size) +
      `<g ${font} fill="${tints[tint].ink}">` +
      text(title, subtitle ? 0.5 : 0.56, `font-size="${letters}" font-weight="700"`) +
      text(subtitle, 0.7, `font-size="${Math.max(24, band * 0.09)}" opacity=".8"`) +
      '</g>',
  )
}

/** A tall picture that fills a page: the thing above its text. */
export function cover(emoji: string, tint: Tint, title: string, subtitle: string, height = 1334): Blob {
  const width = 750
  const text = (line: string, y: number, size: number) =>
    `<text x="375" y="${y}" font-size="${size}" font-weight="${size > 40 ? 700 : 400}">${plainText(line)}</text>`
  return drawing(
    width,
    height,
    ground(tint, width, height) +
      glow(375, 470, 250) +
      thing(emoji, 185, 280, 380) +
      `<g ${font} fill="${tints[tint].ink}" text-anchor="middle">${text(title, 880, 64)}${text(subtitle, 945, 30)}</g>`,
  )
}

function glow(x: number, y: number, radius: number): string {
  const ring = (reach: number, opacity: number) =>
    `<circle cx="${x}" cy="${y}" r="${radius * reach}" fill="#fff" opacity="${opacity}"/>`
  return ring(1, 0.38) + ring(1.45, 0.22)
}

/** Nothing here: the thing on a quiet patch, for empty lists. */
export function empty(emoji: string): Blob {
  return drawing(
    400,
    320,
    '<ellipse cx="200" cy="160" rx="168" ry="124" fill="#eef1f5"/><ellipse cx="200" cy="262" rx="76" ry="10" ' +
      'fill="#dfe4ea"/><circle cx="66" cy="78" r="9" fill="#e3e8ef"/><circle cx="338" cy="94" r="13" fill="#e3e8ef"/>' +
      thing(emoji, 118, 84, 164),
  )
}

/** One character on a coloured tile: marks of offers and ways to pay. */
export function tile(character: string, color: string): Blob {
  return drawing(
    64,
    64,
    `<rect width="64" height="64" rx="14" fill="${color}"/><text x="32" y="45" text-anchor="middle" ${font} ` +
      `font-size="38" font-weight="600" fill="#fff">${character}</text>`,
  )
}

/** Like tile, but small and as wide as its word, to stand among other tags. */
export function label(word: string, color: string): Blob {
  const width = 11 * word.length + 8
  return drawing(
    width,
    16,
    `<rect width="${width}" height="16" rx="4" fill="${color}"/><text x="${width / 2}" y="12" ` +
      `text-anchor="middle" ${font} font-size="11" fill="#fff">${word}</text>`,
  )
}

/** A rubber stamp, set a little crooked. */
export function stamp(word: string, color = '#b4bac3', ground = 'none'): Blob {
  return drawing(
    160,
    160,
    `<g transform="rotate(-18 80 80)" fill="none" stroke="${color}">` +
      `<circle cx="80" cy="80" r="70" stroke-width="5" fill="${ground}"/>` +
      `<circle cx="80" cy="80" r="60" stroke-width="2"/><text x="80" y="92" text-anchor="middle" ${font} ` +
      `font-size="34" font-weight="700" fill="${color}" stroke="none">${word}</text></g>`,
  )
}

/** A store's membership card, dark and golden, with the store's thing as a watermark. */
export function memberCard(emoji: string): Blob {
  const [width, height] = [750, 422]
  return drawing(
    width,
    height,
    '<linearGradient id="ground" x2="1" y2="1"><stop stop-color="#3b404c"/><stop offset="1" stop-color="#171a21"/>' +
      `</linearGradient><rect width="${width}" height="${height}" fill="url(#ground)"/>` +
      '<g fill="#f6d9a0" opacity=".07"><circle cx="640" cy="40" r="300"/><circle cx="700" cy="0" r="190"/></g>' +
      `<g opacity=".16">${thing(emoji, 36, 246, 210)}</g>`,
  )
}

/** A sheet of one tint for pages to lie on. */
export function backdrop(tint: Tint, width = 750, height = 1334): Blob {
  const bubbles = [0.12, 0.34, 0.62, 0.86].map(
    (part, index) =>
      `<circle cx="${width * (index % 2 ? 0.9 : 0.08)}" cy="${height * part}" r="${width * 0.2}" fill="#fff" opacity=".2"/>`,
  )
  return drawing(width, height, ground(tint, width, height) + bubbles.join(''))
}
