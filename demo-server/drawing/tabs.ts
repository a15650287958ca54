/*
 * Draws the icon of a tab in the colour that the request names, as line shapes on a grid of 24 by
 * 24.
 */
import type { TabIcon } from '../base/pictures'
import { drawing } from './canvas'

/**
 * The shapes carry no colour or width of their own; they inherit both from the group around them.
 */
const lines: Record<TabIcon, string> = {
  home: '<path d="M4 11 12 4l8 7v8a1 1 0 0 1-1 1h-4v-6H9v6H5a1 1 0 0 1-1-1z"/>',
  errand:
    '<circle cx="6" cy="17" r="2.5"/><circle cx="18" cy="17" r="2.5"/>' +
    '<path d="M8.5 17h7M14 7h3l2.5 7.5M4 14l2-5h7l2 5"/>',
  orders: '<rect x="5" y="4" width="14" height="17" rx="2"/><path d="M9 9h6M9 13h6M9 17h3"/>',
  purse: '<rect x="3" y="6" width="18" height="13" rx="2"/><path d="M3 10h18M15 14.500h2.500"/>',
  me: '<circle cx="12" cy="8" r="4"/><path d="M4.500 20.500c1-4 4-5.500 7.500-5.500s6.500 1.500 7.500 5.500"/>',
}

export function tabPicture(name: string, color: string): Blob | undefined {
  // The colour goes straight into an attribute, so only # with three to eight word characters
  // passes: "#f56105" does, "red" or an absent colour yields undefined.
  if (!Object.hasOwn(lines, name) || !/^#\w{3,8}$/.test(color)) return undefined
  const pen = `fill="none" stroke="${color}" stroke-width="2" stroke-linecap="round" stroke-linejoin="round"`
  return drawing(24, 24, `<g ${pen}>${lines[name as TabIcon]}</g>`)
}
