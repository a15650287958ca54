/*
 * Lets a member look at the queues of a store, take a number, follow it and give it back. The
 * routes only check and translate; the tickets live in queues.ts, where each look through queuesOf
 * or placeOf first makes the calls that are due.
 */
import { format } from 'date-fns'
import { refuse, type Ask, type Routes } from '../ask'
import { picture } from '../base/pictures'
import { askedStore } from '../store/asked'
import { takesOrders } from '../store/opening'
import type { Store } from '../town/records'
import { giveUp, lineUp, partiesBefore, placeOf, queuesOf, ticketNumber, waitingParties } from './queues'

const WAITS_ALREADY = 1000
const NO_QUEUE = -1000

/**
 * Stands before looking at the queues and taking a number. The routes for a number already taken
 * use askedStore instead, so it can still be seen or given up after closing time.
 */
function askedQueueStore(ask: Ask): Store {
  const store = askedStore(ask)
  if (!store.offersQueue) refuse('本店不用排队，直接来就好', NO_QUEUE)
  if (!takesOrders(store)) refuse('本店已打烊, 欢迎下次光临', NO_QUEUE)
  return store
}

export default {
  'GET tovmo/store/assign/index': (ask) => {
    const store = askedQueueStore(ask)
    // Without a text the app goes on to the number at once.
    if (placeOf(ask.memberId(), store)) refuse('', WAITS_ALREADY)
    const queues = queuesOf(store)
    return {
      store: { logo: picture(store.picture), title: store.title },
      queues: Object.fromEntries(
        queues.map((queue) => [
          queue.type.id,
          { title: queue.type.title, guest_num: queue.type.seats[1], wait: waitingParties(queue) },
        ]),
      ),
      queueid_select: queues[0]?.type.id,
    }
  },
  'POST tovmo/store/assign/index': (ask) => {
    const store = askedQueueStore(ask)
    // lineUp does not check for an earlier ticket, so this keeps a member to one number per store,
    // whatever the kind of table.
    if (placeOf(ask.memberId(), store)) refuse('您已经取过号了')
    const { queue, ticket } = lineUp(ask.memberId(), store, ask.data.queue_id)
    return `取号成功，您是 ${ticketNumber(queue, ticket)} 号`
  },

  'GET tovmo/store/assign/mine': (ask) => {
    const store = askedStore(ask)
    // A ticket is dropped ten minutes after its call, so a member who came too late ends up here
    // as well.
    const place = placeOf(ask.memberId(), store) ?? refuse('您还没有取号，或已经过号', NO_QUEUE)
    const { queue, ticket } = place
    const { title, seats } = queue.type
    return {
      store: {
        id: store.id,
        title: store.title,
        address: store.address,
        location_x: store.lat,
        location_y: store.lng,
        telephone: store.telephone,
      },
      mine: {
        id: ticket.id,
        title: `${title}（${seats.join('-')}人）`,
        number: ticketNumber(queue, ticket),
        before_num: partiesBefore(queue, ticket),
        createtime_cn: format(ticket.takenAt, 'yyyy-MM-dd HH:mm'),
      },
    }
  },
  'POST tovmo/store/assign/cancel': (ask) => {
    const place = placeOf(ask.memberId(), askedStore(ask))
    // The id guards against an outdated page: if it sends 5 while the member now holds ticket 7,
    // ticket 7 stays.
    if (!place || place.ticket.id !== Number(ask.data.id)) return refuse('这个号已经失效了')
    giveUp(place)
    return '已取消排号'
  },
} satisfies Routes
