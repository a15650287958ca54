import { refuse, type Routes } from '../../ask'

/** Where the operator's notifications lead, by their number. */
const targets: Record<string, string> = {
  1: '/plugin/pages/taskRedpacket/redpacket',
  2: '/plugin/pages/channel/coupon',
}

export default {
  'GET cnotify/index': ({ data }) => ({ url: targets[data.id ?? ''] ?? refuse('通知已过期') }),
} satisfies Routes
