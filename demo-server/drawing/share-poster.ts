/*
 * Composes a poster as a single SVG: the thing on a tinted field above, title, price and sender
 * below, and a QR code at the lower right. The code is drawn as a path inside the same SVG, so the
 * poster needs no second picture.
 */
import { encode } from 'uqr'
import type { PosterText, Tint } from '../base/pictures'
import { drawing, font, ground, plainText, thing } from './canvas'

const width = 690
const height = 1120

/** The thing large, what it costs, and a code that leads a friend there. */
export function sharePoster(emoji: string, tint: Tint, text: PosterText): Blob {
  const { title, subtitle = '', price, oldPrice, from, link } = text
  // Only the line is escaped; more goes in as it is, so it must stay fixed attributes.
  const write = (line: string, x: number, y: number, size: number, more = '') =>
    `<text x="${x}" y="${y}" font-size="${size}" ${more}>${plainText(line)}</text>`
  // A price takes the right end of the title's line, leaving less room. Ten characters beside a
  // price would allow 50 and are held to 40; eighteen come to 25 and are raised to 26 below. The
  // inner maximum keeps titles of one or two characters from dividing by zero or less.
  const titleSize = Math.min(40, (price ? 400 : 620) / Math.max(1, title.length - 2))
  return drawing(
    width,
    height,
    `<rect width="${width}" height="${height}" fill="#fff"/><svg width="${width}" height="700">` +
      `${ground(tint, width, 700)}</svg><circle cx="345" cy="350" r="240" fill="#fff" opacity=".4"/>` +
      thing(emoji, 185, 190, 320) +
      `<g ${font} fill="#1f2329">` +
      write(title, 32, 780, Math.max(26, titleSize), 'font-weight="700"') +
      write(subtitle, 32, 825, 24, 'fill="#646a73"') +
      (price ? write(`￥${price}`, 658, 790, 52, 'font-weight="700" fill="#ff2d4b" text-anchor="end"') : '') +
      (oldPrice
        ? write(`￥${oldPrice}`, 658, 830, 24, 'fill="#9aa0a8" text-anchor="end" text-decoration="line-through"')
        : '') +
      '<path d="M32 868h626" stroke="#dfe2e6" stroke-dasharray="6 6"/>' +
      write(from, 32, 980, Math.min(32, 400 / Math.max(1, from.length)), 'font-weight="700"') +
      write('长按识别二维码，一起来', 32, 1020, 24, 'fill="#646a73"') +
      `</g>${codeAt(458, 896, 200, link)}`,
  )
}

function codeAt(x: number, y: number, side: number, text: string): string {
  // Without a border, size counts only the code's own cells; the white sheet around it serves as
  // the margin.
  const { data, size } = encode(text, { border: 0 })
  // Each dark cell becomes a unit square in the path. Here x and y are column and row and hide the
  // outer position; the viewBox scales the cells to side.
  const cells = data.flatMap((row, y) => row.map((isDark, x) => (isDark ? `M${x} ${y}h1v1h-1z` : '')))
  return (
    `<svg x="${x}" y="${y}" width="${side}" height="${side}" viewBox="0 0 ${size} ${size}" ` +
    `shape-rendering="crispEdges"><path d="${cells.join('')}" fill="#1f2329"/></svg>`
  )
}
