/*
 * Unfolds a compact table of names and dialling codes into the groups that the country list shows,
 * and searches across them.
 */
import type { CountryGroup } from '../../../src/records/account'
import type { CountryCode } from '../../../src/records/drafts'

/** Where phones come from, by the letter with which the name begins. */
const names: Record<string, string> = {
  A: '阿联酋 971, 澳大利亚 61',
  B: '巴基斯坦 92, 巴西 55',
  D: '德国 49',
  E: '俄罗斯 7',
  F: '法国 33, 菲律宾 63',
  H: '韩国 82, 荷兰 31',
  J: '加拿大 1, 柬埔寨 855',
  L: '老挝 856',
  M: '马来西亚 60, 美国 1, 蒙古 976, 孟加拉国 880, 缅甸 95',
  N: '尼泊尔 977, 尼日利亚 234',
  R: '日本 81',
  T: '泰国 66',
  X: '西班牙 34, 新加坡 65, 新西兰 64',
  Y: '意大利 39, 印度 91, 印度尼西亚 62, 英国 44, 越南 84',
  Z: '中国大陆 86, 中国澳门 853, 中国台湾 886, 中国香港 852',
}

/**
 * Counts on across the groups in the table's order: A has 1 and 2, B begins with 3. An entry added
 * in between shifts all later ids.
 */
let nextId = 1
export const countries: CountryGroup[] = Object.entries(names).map(([index, text]) => ({
  index,
  data: text.split(', ').map((entry): CountryCode => {
    // Splits at the space, so a name must not contain one.
    const [title, code] = entry.split(' ')
    return { id: nextId++, title, code }
  }),
}))

/** By name or by code, with or without its "+". */
export function searchCountries(keyword: string): CountryCode[] {
  // "+85" becomes "85" and finds 855, 856, 853 and 852; an empty keyword finds every country.
  const wanted = keyword.trim().replace(/^\+/, '')
  return countries
    .flatMap(({ data }) => data)
    .filter(({ title, code }) => title?.includes(wanted) || String(code).startsWith(wanted))
}
