import type { Region } from '@/records/form'

/**
 * The tree as the picker takes it, which wants all branches to be equally deep. Cities without districts
 * and the like get blanks.
 */
export const wheelsOf = (regions: Region[], onlyProvinces: boolean) =>
  levelled(regions, onlyProvinces ? 1 : depthOf(regions))

const depthOf = (regions: Region[] = []): number =>
  regions.length && 1 + Math.max(...regions.map(({ child }) => depthOf(child)))

const levelled = (regions: Region[], depth: number): Region[] =>
  regions.map(({ title, child }) =>
    depth > 1 ? { title, child: levelled(child?.length ? child : [{ title: '' }], depth - 1) } : { title },
  )
