import type { Routes } from '../ask'
import { surroundings } from '../base/surroundings'
import { agreement } from './agreements'

const mostReports = 500

export default {
  /** Reached only while the platform is open; closed, it refuses every call alike. */
  'GET tovmo/home/mallclose': () => '平台营业中',
  'GET tovmo/common/agreement': ({ data }) => agreement(data.key),
  'GET tovmo/member/profile/agreement': ({ data }) => agreement(data.type),
  'POST system/common/slog': ({ data: { type = '', title = '', message = '' } }) => {
    const { reports } = surroundings().desk
    reports.push({ type, title, message })
    if (reports.length > mostReports) reports.shift()
    return ''
  },
} satisfies Routes
