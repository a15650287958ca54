import { isRecord, type PlainRecord } from '../src/common/utils/values'

/** Forms travel as JSON text, which anybody can write: what is no record counts as an empty one. */
export function sentRecord(text = ''): PlainRecord {
  try {
    const sent: unknown = JSON.parse(text)
    return isRecord(sent) ? sent : {}
  } catch {
    return {}
  }
}

/** What should be a list of records may be anything. */
export const records = <Entry>(list: Entry[] | undefined): Entry[] => (Array.isArray(list) ? list.filter(isRecord) : [])
