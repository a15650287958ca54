import { icon } from '../base/pictures'
import type { Block } from './layout'
import { card, grey, ink } from './look'

/** What leads to a page of the app. */
export interface Entry {
  text: string
  thing: string
  linkurl: string
  placeholder?: string
}

/** Entries below a title, four in a row. */
export const entryBlock = (title: string, rows: Entry[]): Block => ({
  id: 'blockNav',
  params: { has_title: 1, title, has_placeholder: rows.some(({ placeholder }) => placeholder) ? 1 : 0 },
  style: { titlecolor: ink },
  componentStyle: { ...card, padding: '0 0 4px' },
  data: rows.map(({ thing, ...row }) => ({ ...row, imgurl: icon(thing), textcolor: ink, placeholdercolor: grey })),
})
