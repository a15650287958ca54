import { isRecord, type PlainRecord } from '../../src/common/utils/values'

/** Forms travel as JSON text, which anybody can write. */
function parse(text = ''): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}

/** What should be a list of records may be anything. */
export const records = <Entry>(list: Entry[] | undefined): Entry[] => (Array.isArray(list) ? list.filter(isRecord) : [])

export const sentList = <Entry>(text: string | undefined): Entry[] => records(parse(text) as Entry[])

export function sentRecord(text: string | undefined): PlainRecord {
  const sent = parse(text)
  return isRecord(sent) ? sent : {}
}
