import { entryBlock, type Entry } from './entries'
import type { Layout } from './layout'
import { litTitled } from './look'

/** Entries of one subject; every file named `*.entry.ts` exports one of these as its default. */
export interface HubSection {
  title: string
  rows: Entry[]
  /** Sections with a lower one stand further up. */
  place?: number
}

const sections = Object.values(
  import.meta.glob<HubSection>('../**/*.entry.ts', { eager: true, import: 'default' }),
).sort((one, other) => (one.place ?? 50) - (other.place ?? 50))

/** Leads to every campaign, so that nobody has to know an address: `/pages/diy/index?id=hub`. */
export const hub: Layout = {
  settings: { title: '全部活动', ...litTitled },
  blocks: () => sections.map(({ title, rows }) => entryBlock(title, rows)),
}
