import { num } from '@/common/utils/values'

/** What home is asked with, by the options of the link that opened it. */
export const homeQuestion = ({ code = '0', sceneAddress = '' }: Readonly<Record<string, string>>) => ({
  menufooter: 1,
  oauth: 1,
  oauth_type: 2,
  oAuth: 1,
  order_remind: 1,
  ipreload: 1,
  code,
  ...(num(sceneAddress) > 0 && { sceneAddress }),
})
