import type { LocationInfo, Query, ServerReply } from './records/platform'
import type { ReplyOf, UrlOf } from './records/routes'
import { keepGlobal } from './common/utils/global-config'
import { addPlace, askAhead } from './common/utils/line'
import { hasDefaultAddress } from './common/utils/site'
import { getStorage } from './common/utils/storage'
import { optionsOf, routeOf } from './common/utils/urls'
import { isFilled, num, ownMember } from './common/utils/values'
import { homeQuestion } from './components/diy/engine/home-question'
import { menuQuestion } from './components/menu/menu-question'
import type { Entrance } from './page-stack/page-code'

type Options = Record<string, string>

/** What the pages ask by which customers come in. They ask as ever, and find the answers waiting. */
const questions: Record<Entrance, (options: Options) => unknown> = {
  'pages/home/index': askForHome,
  'pages/store/goods': askForMenu,
  'core/pages/store/goods': askForMenu,
}

export const askFirst = (address: string) => ownMember(questions, routeOf(address))?.(optionsOf(address))

function ask(url: UrlOf<'GET'>, question: object, place: LocationInfo) {
  const data: Query = { scene: '', ...question, ipreload: 1 }
  addPlace(data, place)
  void askAhead({ url, method: 'get', data })
}

const knownPlace = (): LocationInfo => getStorage<LocationInfo>('lifeData.v_locationInfo') || {}

function askForMenu(options: Options) {
  ask('tovmo/store/goods/index', menuQuestion(options), knownPlace())
}

/** What is near depends on the place. Where that has to be found out from the phone, home does so itself. */
async function askForHome(options: Options) {
  if (num(options.agentid) > 0) return
  const place = num(knownPlace().location_x) ? knownPlace() : await defaultPlace()
  if (place) ask('tovmo/home/index/index', homeQuestion(options), place)
}

async function defaultPlace(): Promise<LocationInfo | undefined> {
  if (!hasDefaultAddress()) return undefined
  const url = 'system/common/map/default_address'
  const answer: ServerReply<ReplyOf<'POST', typeof url>> = await askAhead({ url, data: { scene: '', agentid: 0 } })
  // It says who the customer is from now on.
  if (isFilled(answer.global)) keepGlobal(answer.global)
  const { status, location_x, location_y } = answer.message.message?.address ?? {}
  return num(status) === 1 ? { location_x, location_y } : undefined
}
