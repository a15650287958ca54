// @vitest-environment happy-dom
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { createApp, defineComponent, h } from 'vue'
import { notices } from '@/common/utils/dialogs'
import { createPage, pageKey } from '@/page-stack/page'
import type { DiyPage, DiyPageReply } from '@/records/decorated-page'
import { state, writeState } from '@/state'
import type { HostActions } from './context'
import { mixinDiy } from './mixin-diy'

/** Questions to the platform that wait for the test to answer them. */
let asked: Question[]
/**
 * One call of fetch whose promise the test settles by hand, so the test decides in which order
 * replies arrive. Both ways of settling wait until the page has reacted, so expectations can
 * follow directly.
 */
class Question {
  readonly data: URLSearchParams
  constructor(
    readonly url: string,
    private settle: { resolve(response: Response): void; reject(reason: Error): void },
  ) {
    // The base only serves to parse relative addresses; an absolute one ignores it.
    this.data = new URL(url, 'http://platform').searchParams
  }
  /**
   * An errno of 0 is a success. Tests pass -6000 to put a notice in place of the page.
   */
  async answer(message: unknown, errno = 0) {
    this.settle.resolve(new Response(JSON.stringify({ message: { errno, message } })))
    await settled()
  }
  async hangUp() {
    // fetch rejects with a TypeError when the network fails, so the page sees a lost line and not
    // a refusal.
    this.settle.reject(new TypeError('connection lost'))
    await settled()
  }
}
/** Whatever follows from an answer has been done, with the code that had to be fetched for it. */
const settled = async () => {
  // A real timer, so that the chains of promises behind an answer can run out first.
  await new Promise((resolve) => setTimeout(resolve, 5))
  // The page is drawn only after preload has fetched the code of its blocks.
  await vi.dynamicImportSettled()
}
/**
 * The exclamation mark only quiets the type check: before anything is asked this is undefined.
 */
const last = () => asked[asked.length - 1]!

// State outlives a test, so each one starts again from a known place. With it, opening a page asks
// for nothing but the page itself; tests about a missing place overwrite it afterwards.
beforeEach(() => {
  localStorage.clear()
  writeState('v_locationInfo', { location_x: 30.2, location_y: 120.2, address: '滨江花园' })
  asked = []
  notices.toast = ''
  // Only the address is recorded. The promise stays open until the test answers it, so an
  // unanswered question keeps the page waiting.
  const fetch = (url: string) =>
    new Promise<Response>((resolve, reject) => asked.push(new Question(url, { resolve, reject })))
  vi.stubGlobal('fetch', fetch)
})
afterEach(() => vi.unstubAllGlobals())

const storesNamed = (...titles: string[]) => titles.map((title) => ({ title }))
/**
 * Spreading the text gives ten stores titled 0 to 9. That is enough for the list not to fetch a
 * second page by itself, as it does after a single row.
 */
const tenStores = storesNamed(...'0123456789')

/**
 * The merge is shallow: a test that passes its own data replaces the title and the items together.
 * A pagetotal of 4 leaves pages to scroll to.
 */
const reply = (diy: Partial<DiyPage> = {}): DiyPageReply => ({
  diy: {
    data: { page: { title: '首页' }, items: { b1: { id: 'ad', params: {}, style: {} } } },
    is_has_allstore: 1,
    ...diy,
  },
  stores: { stores: tenStores, pagetotal: 4 },
})

/**
 * mixinDiy runs inside a component's setup, with the page provided under pageKey, because it
 * registers hooks there. On return the first question is still unanswered.
 */
async function openDiyPage(query: Record<string, string> = {}) {
  const handle = createPage('pages/diy/index', query, '/pages/diy/index')
  let diy!: ReturnType<typeof mixinDiy>
  const view = defineComponent(() => {
    diy = mixinDiy(handle.page, { kind: 'diy' })
    return () => h('div')
  })
  createApp(view).provide(pageKey, handle).mount(document.createElement('div'))
  // The first show only marks the page as opened; each later one counts as coming back.
  handle.tell('show')
  await settled()
  return {
    ...diy,
    ...handle,
    // The actions are a partial record, so the cast vouches that the named one exists.
    act: <Name extends keyof HostActions>(name: Name, ...data: Parameters<HostActions[Name]>) =>
      (diy.actions[name] as (...data: Parameters<HostActions[Name]>) => void)(...data),
    titles: () => diy.diydata.stores.rows.map(({ title }) => title).join(''),
  }
}

/** Some platforms write so that a page has no such list. */
const noPosts = { tongcheng: [] } as object

/** The page as it stands after its load. */
async function openLoadedPage(diy?: Partial<DiyPage>) {
  const page = await openDiyPage({ id: '7' })
  await last().answer(reply(diy))
  return page
}

describe('a decorated page', () => {
  it('asks once, with nothing of its link but what its kind names, and uncovers when it stands', async () => {
    // The page, lat and onHandle of the link are decoys: the latitude must be the 30.2 of the
    // stored place, and the other two must not be sent.
    const { page, diydata } = await openDiyPage({ id: '7', page: '9', lat: '0', onHandle: '1' })
    expect(asked.length).toBe(1)
    expect(Object.fromEntries(last().data)).toMatchObject({ id: '7', lat: '30.2', menufooter: '1' })
    expect([last().data.get('page'), last().data.get('onHandle')]).toEqual([null, null])
    expect(page.showPreLoading).toBe(true)
    await last().answer(reply())
    expect([page.showPreLoading, page.barTitle, diydata.stores.rows.length]).toEqual([false, '首页', 10])
  })

  it('says so when there is no such page, and offers to try again when no answer came', async () => {
    const missing = await openDiyPage()
    // A page_status that is on means the page was taken away. On a first load a notice takes its
    // place and the cover lifts.
    await last().answer(reply({ page_status: 1 }))
    expect([missing.diydata.message.message, missing.page.showPreLoading]).toEqual(['页面不存在', false])

    const lost = await openDiyPage()
    await last().hangUp()
    expect(lost.page.showPreLoading).toBe(false)
    // Nothing was drawn yet, so the retry has to go through the whole load and end with the ten
    // stores.
    lost.page.lost!.retry()
    await settled()
    await last().answer(reply())
    expect(lost.titles()).toBe('0123456789')
  })

  it('looks again for a place that was not found without a line', async () => {
    const { tell } = await openDiyPage()
    await last().hangUp()
    // A location_x of 0 is a place that was not found. Coming back must ask for the place first,
    // and then for the page with the 30.4 just received.
    writeState('v_locationInfo', { location_x: 0, address: '获取定位失败' })
    tell('hide')
    tell('show')
    await settled()
    await last().answer({ address: { status: 1, location_x: 30.4, location_y: 120.2, address: '湖滨片区' } })
    expect(last().data.get('lat')).toBe('30.4')
  })

  // Without data a reply is broken and the page counts as lost. With an empty array for its page
  // it is drawn, and only then is the store list marked as empty.
  it.each([
    ['without its contents is none', { diy: { is_has_allstore: 1 } }, [false, 'broken']],
    ['that nobody has filled yet is empty', { diy: { data: { page: [] }, is_has_allstore: 1 } }, [false, undefined]],
  ])('%s', async (_, answer, outcome) => {
    const { page, diydata } = await openDiyPage()
    await last().answer(answer)
    expect([page.showPreLoading, page.lost?.errno]).toEqual(outcome)
    expect(diydata.stores.empty).toBe(!page.lost)
  })

  it('loads anew when it is shown again and the customer has moved, else it stays as it is', async () => {
    const { tell, page, titles } = await openLoadedPage()
    tell('hide')
    // The same place, written as text with trailing zeros, is no move. The question that still
    // goes out renews only the frame around the page, so its store x must not show.
    writeState('v_locationInfo', { location_x: '30.200000', location_y: '120.20', address: '滨江花园' })
    tell('show')
    await settled()
    await last().answer({ ...reply(), stores: { stores: storesNamed('x'), pagetotal: 1 } })
    expect([page.showPreLoading, titles()]).toEqual([false, '0123456789'])

    tell('hide')
    // From 30.2 to 30.3 is a move: the cover returns at once, before any answer, and this time x
    // is drawn.
    writeState('v_locationInfo', { location_x: 30.3, location_y: 120.2, address: '白石镇' })
    tell('show')
    expect(page.showPreLoading).toBe(true)
    await last().answer({ ...reply(), stores: { stores: storesNamed('x'), pagetotal: 1 } })
    expect([page.showPreLoading, titles()]).toEqual([false, 'x'])
  })

  it('finds out again where the customer is who comes back without a place', async () => {
    const { tell, page, titles } = await openLoadedPage()
    tell('hide')
    writeState('v_locationInfo', {})
    tell('show')
    // This answers the question about the place. The page is asked for only after it, still behind
    // its cover.
    await last().answer({ address: { status: 1, location_x: 30.4, location_y: 120.2, address: '湖滨片区' } })
    expect([last().data.get('lat'), page.showPreLoading]).toEqual(['30.4', true])
    await last().answer({ ...reply(), stores: { stores: storesNamed('x'), pagetotal: 1 } })
    expect([page.showPreLoading, titles()]).toEqual([false, 'x'])
  })

  it('opens where the phone is when the platform has no usual place', async () => {
    writeState('v_locationInfo', {})
    const { page } = await openDiyPage()
    // The first question is for the platform's usual place, and null says there is none. The page
    // must still be asked for with some latitude.
    await last().answer(null)
    expect(last().data.get('lat')).toBeTruthy()
    await last().answer(reply())
    expect(page.showPreLoading).toBe(false)
  })

  it('asks again what the place is called when the first answer was lost', async () => {
    writeState('v_locationInfo', { location_x: 30.2, location_y: 120.2, address: '' })
    await openDiyPage()
    // The answer brings nothing but a name, so it must be merged into the stored place: the
    // latitude stays 30.2.
    await asked[0]!.answer({ address: '滨江花园' })
    expect([state.v_locationInfo.address, state.v_locationInfo.location_x]).toEqual(['滨江花园', 30.2])
  })

  it('no longer invites to join who has come back with the card', async () => {
    const { act, diydata } = await openLoadedPage()
    // Set by hand in place of scrolling down. The refresh alone has to take the button away, with
    // an is_vip that arrives as text.
    diydata.showFixedBtn = true
    act('onPageRefresh')
    await last().answer(reply({ data: { page: { is_vip: '1' }, items: {} } }))
    expect(diydata.showFixedBtn).toBe(false)
  })

  it('ends an offer with whatever way the platform has to write "nothing"', async () => {
    const { act, diydata } = await openDiyPage()
    // The errno comes as the text '0' and must still count as a success, so the offer pops up.
    await last().answer({ ...reply(), superRedpacketData: { errno: '0', message: { type: 'all' } } })
    expect([diydata.popup.redpacket, diydata.superRedpacketData.message?.type]).toEqual([true, 'all'])
    act('onPageRefresh')
    // An empty array where a record is expected means no offer, and the old one must not linger.
    await last().answer({ ...reply(), superRedpacketData: [] })
    expect(diydata.superRedpacketData).toEqual({})
  })

  it('tells in its place how things stand, and keeps nothing of what it told before', async () => {
    const { act, diydata } = await openDiyPage()
    // Only the first notice has a redirect. If the second were merged over it, reAudit would
    // survive and the comparison would fail.
    await last().answer({ type: 'warning', message: '未通过', redirect: 'reAudit' }, -6000)
    act('onPageRefresh')
    await last().answer({ type: 'success', message: '已认证' }, -6000)
    expect(diydata.message).toEqual({ type: 'success', message: '已认证' })
  })

  it('gives way to a notice only for who opens it, and comes as soon as the notice is over', async () => {
    const comeBack = async ({ tell }: Awaited<ReturnType<typeof openDiyPage>>) => {
      tell('hide')
      tell('show')
      await settled()
    }
    const open = await openLoadedPage()
    await comeBack(open)
    // The page is already drawn, so a notice that arrives on coming back is not laid over it.
    await last().answer({ message: '已关闭' }, -6000)
    expect(open.diydata.message.type).toBe('')

    const closed = await openDiyPage()
    // Here the notice was there from the start, so a newer one on coming back replaces its text.
    await last().answer({ message: '审核中' }, -6000)
    await comeBack(closed)
    await last().answer({ message: '未通过' }, -6000)
    expect(closed.diydata.message.message).toBe('未通过')
    await comeBack(closed)
    // Two answers are needed. The first belongs to the question asked on coming back and shows
    // that the notice is over; that starts a proper load, which the second one answers.
    await last().answer(reply())
    await last().answer(reply())
    expect([closed.diydata.message.type, closed.titles()]).toEqual(['', '0123456789'])
  })

  it('shows the newest of two refreshes, once', async () => {
    const { onPageRefresh, titles } = await openLoadedPage()
    void onPageRefresh()
    void onPageRefresh()
    const [first, second] = asked.slice(-2)
    // The newer question is answered first, so the older reply arrives late and must be dropped.
    await second!.answer({ ...reply(), stores: { stores: storesNamed('b'), pagetotal: 1 } })
    await first!.answer({ ...reply(), stores: { stores: storesNamed('a'), pagetotal: 1 } })
    expect(titles()).toBe('b')
  })
})

describe('its endless list', () => {
  it('asks for a lost page again at the next end, and for one page at a time', async () => {
    // One advertisement goes with each page, so of 5 and 6 the second page has to ask with 6.
    const { tell, titles } = await openLoadedPage({ list_ad_num: 1, ad_ids: [5, 6], ...noPosts })
    tell('reachBottom')
    // The second end is reached while page 2 is under way and must not ask again: the load and one
    // further page make two questions.
    tell('reachBottom')
    await settled()
    expect(asked.length).toBe(2)
    await last().hangUp()
    expect(notices.toast).toContain('网络')

    tell('reachBottom')
    await settled()
    // Page 2 never came, so it is asked for again; going on to 3 would leave a gap in the list.
    expect([last().data.get('page'), last().data.get('ad_ids')]).toEqual(['2', '6'])
    await last().answer({ stores: storesNamed('a', 'b'), pagetotal: 2 })
    expect(titles()).toBe('0123456789ab')
    // Page 2 of 2 has arrived, so this end asks for nothing and the count stays at three.
    tell('reachBottom')
    await settled()
    expect(asked.length).toBe(3)
  })

  it('fills up when too little came to scroll', async () => {
    await openDiyPage()
    await last().answer({ ...reply(), stores: { stores: storesNamed('a'), pagetotal: 3 } })
    // Page 2 holds no rows, so page 3 follows without any scrolling. After that pagetotal is
    // reached and the asking stops.
    await last().answer({ stores: [], pagetotal: 3 })
    expect(last().data.get('page')).toBe('3')
    await last().answer({ stores: storesNamed('b'), pagetotal: 3 })
    expect(asked.length).toBe(3)
  })

  it('shows the rows of the last choice, however late the others arrive', async () => {
    const { act, titles, diydata } = await openLoadedPage()
    act('onStoreOrderby', { type: 'order', value: 'score', title: '好评优先' })
    // Sorting by sailed puts the general label back, whatever title the choice before had.
    act('onStoreOrderby', { type: 'order', value: 'sailed' })
    await settled()
    const [slow, fast] = asked.slice(-2)
    await fast!.answer({ stores: storesNamed('b'), pagetotal: 1 })
    await slow!.answer({ stores: storesNamed('a'), pagetotal: 1 })
    expect([titles(), diydata.storeExtra.filter_title]).toEqual(['b', '综合排序'])
  })

  it('goes on with the filter it began with, until the marked one is applied', async () => {
    const { act, tell } = await openLoadedPage()
    const speedAsked = () => JSON.parse(last().data.get('condition')!).speed
    // A speed is only marked at first. The next page must still go out with the old condition, or
    // one list would mix rows of two filters.
    act('onStoreOrderby', { type: 'speed', value: 'time_40' })
    tell('reachBottom')
    await settled()
    expect(speedAsked()).toBe('')
    act('onStoreOrderby', { type: 'finish' })
    await settled()
    // Finishing applies the mark and starts over from page 1.
    expect([speedAsked(), last().data.get('page')]).toEqual(['time_40', '1'])
  })

  it('refuses a delivery slot that has passed; the one for any time never does', async () => {
    const { act, diydata } = await openLoadedPage()
    const slot = { key: 'noon', id: 1, day: '', day_cn: '', delivery_time: '', hour: 0, minute: 0, overtime_text: '' }
    const { filter } = diydata.stores
    // Second 1000 is long past, so this slot is refused by its end. The next one has no end and is
    // refused for is_avail 0 alone. Neither may reload the list.
    act('onChangeFixedtime', { time: { ...slot, is_avail: 1, endtime: 1000 } })
    act('onChangeFixedtime', { time: { ...slot, is_avail: 0, endtime: 0 } })
    expect([notices.toast, filter.fixedtimeSelectId, asked.length]).toEqual(['当前时段已失效', '', 1])
    act('onChangeFixedtime', { time: { ...slot, is_avail: 1, endtime: 4e9 } })
    expect(filter.fixedtimeSelectId).toBe('noon')
    // The slot for any time has an empty key and a blank is_avail; it must pass and clear the
    // earlier choice.
    act('onChangeFixedtime', { time: { ...slot, key: '', id: 0, is_avail: '', endtime: 0 } })
    expect(filter.fixedtimeSelectId).toBe('')
  })

  // Sub-category 0 is the entry for all, and picking it must fill in parent 5 just as 51 does.
  it.each([0, 51])('counts the sub-category %i to the first category while no other is chosen', async (id) => {
    const category = [{ id: 5, text: '美食', children: [{ id: 0, text: '全部' }] }]
    const { act, diydata } = await openLoadedPage({ haodian: { category, haodian_child_id: 0, store: [] } })
    act('onClickHaodianChildCategory', { child: { id } })
    expect(diydata.haodianExtra).toMatchObject({ haodian_cid: 5, haodian_child_id: id })
  })

  // Each row gives a choice, what the condition must contain afterwards, and whether the list
  // reloads. All start from dis 'discount' and speed 'time_50'. The title 'refresh' is what makes
  // an offer take effect at once; picking the same offer twice removes it.
  it.each<[string, Parameters<HostActions['onStoreOrderby']>[0], object, boolean]>([
    ['an offer on the sort bar', { type: 'discounts', value: 'grant', title: 'refresh' }, { dis: 'grant' }, true],
    ['an offer in the sheet', { type: 'discounts', value: 'grant' }, { dis: 'grant' }, false],
    ['the same offer again', { type: 'discounts', value: 'discount' }, { dis: '' }, false],
    ['a way of delivery', { type: 'mode', value: 1 }, { mode: 1 }, false],
    ['clearing, which leaves the speed', { type: 'clear' }, { dis: '', speed: 'time_50' }, true],
  ])('filters by %s', async (_, choice, condition, reloads) => {
    const { act, diydata } = await openLoadedPage({ storeExtraCondition: { dis: 'discount', speed: 'time_50' } })
    act('onStoreOrderby', choice)
    await settled()
    expect(diydata.storeExtra.condition).toMatchObject(condition)
    // The load itself is one question, so any beyond it is a reload.
    expect(asked.length > 1).toBe(reloads)
  })
})
