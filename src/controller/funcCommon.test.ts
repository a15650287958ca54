// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { reactive } from 'vue'
import { confirm, notices, toast } from '@/common/utils/dialogs'
import { signIn } from '@/common/utils/session'
import { getStorage } from '@/common/utils/storage'
import { asPage } from '@/page-stack/asking'
import { createPage } from '@/page-stack/page'
import { noteDeed } from '@/page-stack/source'
import { stack, type OpenPage } from '@/page-stack/stack'
import { inTurn } from '@/page-stack/turns'
import { getData, setData } from './funcCommon'

// Any route will do: the test itself answers.
const aLoad = 'tovmo/home/newLocation/city'
/**
 * Tests spread this into each call and add handlers of their own. The word truncate in the url
 * later tells posts from loads.
 */
const aPost = { url: 'tovmo/store/goods/truncate', data: { sid: 1 } } as const

/** Answers of the platform that the test gives when it likes, in the order in which they were asked for. */
let asked: { url: string; answer(message: unknown, errno?: number | string): void; hangUp(): void }[]

// Answers are found by their index in asked, so that list has to start empty. Open questions in
// notices are not cleared here: a test that brings one up has to take it away itself.
beforeEach(() => {
  localStorage.clear()
  asked = []
  notices.toast = ''
  vi.stubGlobal(
    'fetch',
    vi.fn(
      (url: string) =>
        new Promise((resolve, reject) => {
          // Pushed as soon as fetch is called. Tests use asked[0] right after getData without
          // waiting, so they also rely on the request going out in the same turn.
          asked.push({
            url,
            // Wraps the reply in the platform's envelope. An errno left out, or passed as
            // undefined, becomes 0 and means success.
            answer: (message, errno = 0) => resolve(new Response(JSON.stringify({ message: { errno, message } }))),
            // A fetch that gets no response rejects with a TypeError, and this imitates it.
            hangUp: () => reject(new TypeError('connection lost')),
          })
        }),
    ),
  )
})
afterEach(() => vi.unstubAllGlobals())

/**
 * Creates a page and shows it, but does not put it on the stack; the test that needs a page below
 * another one pushes it there itself.
 */
function openTestPage() {
  const handle = createPage('core/pages/store/report', {}, '/core/pages/store/report?sid=1')
  handle.tell('show')
  return handle
}

/**
 * A real timer of 5 ms, long enough for the promise callbacks of an answer to run. It must stay
 * real where a test fakes the clock.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve, 5))

test('a form opens when it has loaded, and stays closed while its post is out', async () => {
  const { page } = openTestPage()
  void getData(page, { url: aLoad, success: () => undefined })
  asked[0]!.answer({})
  await settled()
  expect([page.islegal, page.showPreLoading]).toEqual([true, false])

  // Closes the form as a tap on its button would. From here asked[1] is the post and asked[2] the
  // load beside it, which is answered first and must not open the form.
  page.islegal = false
  void setData(page, { ...aPost })
  void getData(page, { url: aLoad, success: () => undefined })
  asked[2]!.answer({ price: 5 })
  await settled()
  expect(page.islegal).toBe(false)

  // The post's own answer opens the form again, even though it is a refusal, and its message is
  // shown.
  asked[1]!.answer('库存不足', -1)
  await settled()
  expect([page.islegal, notices.toast]).toEqual([true, '库存不足'])
})

test.each([null, '', [], {}])('an answer with nothing in it is one all the same: %j', async (nothing) => {
  const { page } = openTestPage()
  const fail = vi.fn()
  const loaded = getData(page, {
    url: aLoad,
    // Object() turns null into an empty object, so the handler copes with whatever form of nothing
    // it is given.
    success: (reply) => toast(Object(reply).place ?? 'none'),
    fail,
  })
  asked[0]!.answer(nothing)
  // Whichever of the four was sent, the promise gives an empty array.
  expect([await loaded, notices.toast]).toEqual([[], 'none'])
  const posted = setData(page, { ...aPost, success: toast, fail })
  asked[1]!.answer(nothing)
  expect([await posted, notices.toast]).toEqual([[], '操作成功'])
  // Nobody has told what the page shows now.
  expect(asked).toHaveLength(3)
  expect(fail).not.toHaveBeenCalled()
})

test('a part of a page that posts for itself stays closed until the page change that follows', async () => {
  // A host with its own islegal beside the page it belongs to: the test watches this flag and not
  // the page's.
  const form = reactive({ islegal: false, page: openTestPage().page })
  void setData(form, { ...aPost, success: () => toast('保存成功', { path: '/nowhere' }, 20) })
  asked[0]!.answer('ok')
  await settled()
  // The 5 ms of settled are shorter than the 20 given to toast, so the page change is still ahead
  // at this point.
  expect(form.islegal).toBe(false)
  await vi.waitFor(() => expect(form.islegal).toBe(true))
})

test('a page that is sent to where it stands offers to load again instead of opening itself without end', async () => {
  const { page } = openTestPage()
  void getData(page, { url: aLoad })
  // The reply names the very path and query that the page was opened with. Following it would load
  // the same page, get the same reply and go round in circles.
  asked[0]!.answer({ url: 'core/pages/store/report?sid=1' }, '41100')
  await settled()
  expect(page.lost).toMatchObject({ errno: 'broken' })
})

test('a refusal never reaches success, whatever form its number has', async () => {
  const { page } = openTestPage()
  const success = vi.fn()
  const fail = vi.fn()
  void getData(page, { url: aLoad, success, fail })
  // Both numbers come as strings: '12345' has to end in fail, while '0' below has to count as
  // success.
  asked[0]!.answer('没有找到', '12345')
  void getData(page, { url: 'tovmo/home/help/index', success })
  asked[1]!.answer('ok', '0')
  await settled()
  // The number is handed on as it came, as a string, so whoever compares it must allow for both
  // forms.
  expect(fail).toHaveBeenCalledWith(expect.objectContaining({ errno: '12345', message: '没有找到' }))
  expect(success.mock.calls).toEqual([['ok']])
})

test('a post whose answer lacks what the page goes on with is told, and can be sent again', async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  const { page } = openTestPage()
  // An empty array has no card, so Object.keys gets undefined and throws inside the success
  // handler. This must not leave the form closed for good.
  void setData(page, { ...aPost, success: (reply) => Object.keys((reply as never)['card']) })
  asked[0]!.answer([])
  await settled()
  expect([page.islegal, notices.toast]).toEqual([true, '服务器开小差了，请稍后再试'])
})

test('a lost line lifts the cover, frees the form and offers to load again', async () => {
  const { page } = openTestPage()
  const success = vi.fn()
  // Also where the page means to lift it itself.
  const arrival = getData(page, { url: aLoad, data: { ipreload: 1 }, success })
  asked[0]!.hangUp()
  await settled()
  expect(page.showPreLoading).toBe(false)
  // The retry belongs to the first request: arrival is still pending, and below it gives the
  // answer to the second try.
  page.lost!.retry()
  expect(page.showPreLoading).toBe(true)
  asked[1]!.answer({ title: 'here' })
  expect(await arrival).toEqual({ title: 'here' })
  expect(success).toHaveBeenCalledOnce()

  // A lost post frees the form as well, or the customer could not use it any more.
  page.islegal = false
  void setData(page, { ...aPost })
  asked[2]!.hangUp()
  await settled()
  expect(page.islegal).toBe(true)
})

/** A page that shows how many there are in stock, as the platform has last told it. */
async function openLoadedPage() {
  // Uses up asked[0], so the next request of a test is asked[1]. It hands out load as well, for
  // tests that ask again from a show listener, as pages do.
  const { tell, page, listeners } = openTestPage()
  const shown = vi.fn()
  const load = () => void getData(page, { url: aLoad, success: shown })
  load()
  asked[0]!.answer({ stock: 9 })
  await settled()
  const comeBack = async () => {
    tell('hide')
    tell('show')
    await settled()
  }
  return { page, listeners, shown, load, comeBack }
}
/** Something that the customer does on another page. */
async function changeElsewhere() {
  // Posts from a second page, which takes one place in asked. That page has loaded nothing, so no
  // request of its own follows the post.
  void setData(openTestPage().page, { ...aPost })
  asked[asked.length - 1]!.answer('ok')
  await settled()
}

test('a page that is shown again asks anew after a change or some minutes, once and without a cover', async () => {
  const { page, listeners, shown, load, comeBack } = await openLoadedPage()
  await comeBack()
  // Coming back alone is no reason to ask: nothing has changed, and the first answer is still
  // fresh.
  expect(asked).toHaveLength(1)

  await changeElsewhere()
  await comeBack()
  // Three requests: the first load, the post elsewhere and the quiet load that coming back sets
  // off.
  expect([asked.length, page.showPreLoading]).toEqual([3, false])
  // Nobody has asked for it: a lost answer is not told, but asked for again.
  notices.toast = ''
  asked[2]!.hangUp()
  await settled()
  expect([notices.toast, page.lost]).toEqual(['', undefined])
  await comeBack()
  asked[3]!.answer({ stock: 8 })
  await settled()
  expect(shown).toHaveBeenLastCalledWith({ stock: 8 })

  // Moves the clock on by ten minutes. Just Date is faked, because settled needs a working
  // setTimeout.
  vi.useFakeTimers({ now: Date.now() + 10 * 60_000, toFake: ['Date'] })
  // Now two sides want to load when the page is shown, the page by itself and this listener. The
  // count of five below, not six, proves that they share one request.
  listeners.show.add(load)
  await comeBack()
  vi.useRealTimers()
  expect(asked).toHaveLength(5)
})

test('an answer that nobody waits for says nothing, and greets nobody', async () => {
  const { page, comeBack } = await openLoadedPage()
  const [fail, gone, begins] = [vi.fn(), vi.fn(() => toast('已支付')), vi.fn()]
  const success = vi.fn((reply: unknown) => toast(Object(reply).news))
  void getData(page, { url: 'tovmo/home/help/index', success, begins, fail, gone })
  asked[1]!.answer({ news: 'welcome' })
  await settled()
  notices.toast = ''
  /** The page has asked two things anew; the other one has nothing to tell. */
  function answerLast(message: unknown, errno?: number | string) {
    // Both loads of the page go out anew, in a sequence that the test does not rely on: it finds
    // the one with the news by its url.
    const [one, other] = asked.slice(-2)
    const [news, rest] = one!.url.includes('help') ? [one!, other!] : [other!, one!]
    news.answer(message, errno)
    rest.answer({})
  }
  // News, a refusal, a redirect and nothing at all: on a quiet load none of them may show a toast
  // or mark the page as lost.
  const answers: [unknown, (number | string)?][] = [
    [{ news: 'again' }],
    ['系统繁忙', -1],
    [{ url: 'pages/home/index' }, 41100],
    [null],
  ]
  for (const [message, errno] of answers) {
    await changeElsewhere()
    notices.toast = ''
    await comeBack()
    answerLast(message, errno)
    await settled()
    expect([notices.toast, page.lost]).toEqual(['', undefined])
  }
  // success ran for the welcome and for the first quiet answer. begins ran once, for the first
  // load, and the quiet refusals reached neither fail nor gone.
  expect([success, begins, fail, gone].map(({ mock }) => mock.calls.length)).toEqual([2, 1, 0, 0])

  await changeElsewhere()
  await comeBack()
  // Unlike the refusal with -1 above, this one calls gone, and the toast that gone shows is let
  // through although the load was quiet.
  answerLast('订单已支付', -5)
  await settled()
  expect([gone.mock.calls.length, notices.toast]).toEqual([1, '已支付'])
})

// times counts the calls of success over both answers. After two rows, '' is passed over and
// success stays at 1, while [] clears the list and makes it 2. After a single row, '' is believed
// too. After a refusal an empty answer changes nothing, so it stays at 0.
test.each([
  { is: 'a page whose first answer was a refusal', first: '请先领取', errno: -1000, then: [], times: 0 },
  { is: 'rows', first: [{ id: 1 }, { id: 2 }], then: '', times: 1 },
  { is: 'rows that are gone by now', first: [{ id: 1 }, { id: 2 }], then: [], times: 2 },
  { is: 'a last row, however a list without any is written', first: [{ id: 1 }], then: '', times: 2 },
])('an answer with nothing in it takes nothing away, but from lists: $is', async ({ first, errno, then, times }) => {
  const { page, tell } = openTestPage()
  const success = vi.fn()
  void getData(page, { url: aLoad, success, fail: () => true })
  asked[0]!.answer(first, errno)
  await settled()
  await changeElsewhere()
  tell('hide')
  tell('show')
  await settled()
  // asked[1] was the post on the other page, so the quiet load is the third request.
  asked[2]!.answer(then)
  await settled()
  expect(success).toHaveBeenCalledTimes(times)
})

test('who comes back to a refusal hears that it is over', async () => {
  const { page, tell } = openTestPage()
  void getData(page, { url: aLoad, success: () => toast('审核通过'), fail: () => true })
  asked[0]!.answer('审核中', -1001)
  await settled()
  await changeElsewhere()
  tell('hide')
  tell('show')
  await settled()
  // The first answer was a refusal, so this one is real news to the customer. Its toast is shown,
  // whereas a quiet load that follows a good answer keeps silent.
  asked[2]!.answer({ id: 1 })
  await settled()
  expect(notices.toast).toBe('审核通过')
})

test('what the customer does while nobody waits for an answer counts more than that answer', async () => {
  const { shown, comeBack } = await openLoadedPage()
  await changeElsewhere()
  await comeBack()
  // Falls between the quiet request and its answer, which is then dropped: shown keeps its single
  // call from the first load.
  noteDeed()
  asked[2]!.answer({ stock: 8 })
  await settled()
  expect(shown).toHaveBeenCalledOnce()
  // Once they pause, it is asked for again.
  await vi.waitFor(() => expect(asked).toHaveLength(4), 3000)
  asked[3]!.answer({ stock: 7 })
  await settled()
  expect(shown).toHaveBeenLastCalledWith({ stock: 7 })
})

test('while the customer is asked something, nothing changes behind the question or lies over it', async () => {
  const { page, comeBack } = await openLoadedPage()
  await changeElsewhere()
  notices.toast = ''
  confirm({ message: '还要提交吗' })
  await comeBack()
  // The toast has to wait too, since it would lie over the question. Two requests so far: the load
  // and the post elsewhere.
  asPage(page, () => toast('购物车是空的'))
  expect([asked.length, notices.toast]).toEqual([2, ''])
  notices.questions.splice(0)
  // The answer leads to a page whose code is still to come.
  let open!: () => void
  // Keeps a turn unfinished until open is called. The question is gone by now, yet the quiet load
  // and the toast still have to wait for this turn.
  void inTurn(() => new Promise((resolve) => (open = resolve)))
  await settled()
  expect([asked.length, notices.toast]).toEqual([2, ''])
  open()
  await settled()
  expect([asked.length, notices.toast]).toEqual([3, '购物车是空的'])
})

test('who has left a form before its answer reads what it changed on the page below', async () => {
  const { page, tell } = openTestPage()
  // Puts the page on the shared stack, so that it counts as the one below the form. It is taken
  // off before the last check, so a failure there leaves nothing behind.
  stack.push({ page, tell } as OpenPage)
  void getData(page, { url: aLoad, success: () => undefined })
  asked[0]!.answer({ stock: 9 })
  await settled()
  const form = openTestPage()
  void setData(form.page, { ...aPost })
  form.tell('unload')
  asked[1]!.answer('ok')
  await settled()
  stack.pop()
  // The load, the post and a new load of the page below, which was not shown again in between: the
  // late answer alone set it off.
  expect(asked).toHaveLength(3)
})

test('what was typed is not overwritten by a newer answer, until it is saved', async () => {
  const { page, comeBack } = await openLoadedPage()
  // Holds back the quiet load: coming back leaves the count at two, the load and the post
  // elsewhere.
  page.hasTyped = true
  await changeElsewhere()
  await comeBack()
  expect(asked).toHaveLength(2)
  void setData(page, { ...aPost })
  asked[2]!.answer('ok')
  await settled()
  await comeBack()
  // Saving has released the page: the post is the third request and a new load the fourth.
  expect(asked).toHaveLength(4)
})

test('a refused post is followed by the new state, and a lost one is not sent again before that is known', async () => {
  const { page, shown } = await openLoadedPage()
  void setData(page, { ...aPost })
  asked[1]!.answer('库存不足', -1)
  await settled()
  // The refusal has made the page load again by itself, so the customer sees the stock that caused
  // it.
  asked[2]!.answer({ stock: 0 })
  await settled()
  expect(shown).toHaveBeenLastCalledWith({ stock: 0 })

  void setData(page, { ...aPost })
  asked[3]!.hangUp()
  await settled()
  void setData(page, { ...aPost })
  await settled()
  // After the lost post the page has begun to load, as the fifth request. The second attempt to
  // post sent nothing, because the first may have gone through.
  expect(asked).toHaveLength(5)
  asked[4]!.hangUp()
  await settled()
  void setData(page, { ...aPost })
  await settled()
  // That load was lost as well, so the state is still unknown: this attempt to post asks for the
  // page first and does not send the post.
  expect(asked[5]!.url).toContain('ac=home')
  asked[5]!.answer({ stock: 1 })
  await settled()
  // Once the state is known, the held post is not sent by itself; the customer has to try again,
  // and then it goes out at once.
  expect(asked).toHaveLength(6)
  void setData(page, { ...aPost })
  expect(asked).toHaveLength(7)

  asked[6]!.hangUp()
  await settled()
  asked[7]!.answer({ stock: 1 })
  await settled()
  // With the load after the lost post answered, nothing is held back any more: both posts go
  // straight out, one after the other.
  for (const next of [8, 9]) {
    void setData(page, { ...aPost })
    expect(asked[next]!.url).toContain('truncate')
    asked[next]!.answer('ok')
    await settled()
  }
})

test('a page that could not be loaded is there as soon as it has asked again by itself', async () => {
  const { page } = openTestPage()
  const load = () => getData(page, { url: aLoad })
  void load()
  void getData(page, { url: 'tovmo/home/help/index' })
  asked[0]!.hangUp()
  asked[1]!.hangUp()
  await settled()
  // Asks for the first of the two lost loads again, without the retry that the page offers.
  void load()
  asked[2]!.answer({})
  await settled()
  // Something else is missing still.
  expect(page.lost).toBeDefined()
  // Repeats just the load that is still missing: the fourth request, not a fourth and a fifth.
  page.lost!.retry()
  expect(asked).toHaveLength(4)
  asked[3]!.answer(null)
  await settled()
  expect([page.lost, page.showPreLoading]).toEqual([undefined, false])
})

test('a page that could not be loaded tries again when it is shown again, once, whoever asks', async () => {
  const handle = openTestPage()
  const comeBack = async () => {
    handle.tell('hide')
    handle.tell('show')
    await settled()
  }
  void getData(handle.page, { url: aLoad })
  asked[0]!.hangUp()
  await settled()
  await comeBack()
  asked[1]!.hangUp()
  await settled()
  // As pages do that look for the customer first.
  const load = async () => {
    await settled()
    void getData(handle.page, { url: aLoad })
  }
  // The listener asks 5 ms after the page is shown, when the page's own new try is already out.
  // The two must become one request, the third.
  handle.listeners.show.add(load)
  await comeBack()
  await settled()
  expect(asked).toHaveLength(3)
  asked[2]!.hangUp()
  await settled()
  // With the listener gone, the page has to try again all by itself.
  handle.listeners.show.delete(load)
  await comeBack()
  expect(asked).toHaveLength(4)
  asked[3]!.answer({ title: 'here' })
  await settled()
  expect([handle.page.lost, handle.page.showPreLoading]).toEqual([undefined, false])
})

test('what a closed page asked for is not told to anybody', async () => {
  const handle = openTestPage()
  const success = vi.fn()
  void getData(handle.page, { url: aLoad, success })
  void setData(handle.page, { ...aPost, success })
  handle.tell('unload')
  // Both answers do arrive, the load's and the post's; neither may call success on a page that is
  // closed.
  asked.forEach(({ answer }) => answer({}))
  await settled()
  expect(success).not.toHaveBeenCalled()
})

test('who has left a form before the answer hears what was done, or may have been', async () => {
  const handle = openTestPage()
  const [late, fail] = [vi.fn(), vi.fn()]
  // A new host for each call, with its form open, so that three posts can be out at the same time.
  const send = () => setData({ page: handle.page, islegal: true }, { ...aPost, late, fail })
  void send()
  void send()
  void send()
  handle.tell('unload')
  asked[0]!.answer('ok')
  asked[1]!.answer('库存不足', -1)
  asked[2]!.hangUp()
  await settled()
  // Of the three posts, the one that was done reaches late and the lost one reaches fail, since it
  // may have been done. The refused one changed nothing, so nobody hears of it.
  expect(late.mock.calls).toEqual([['ok']])
  expect(fail.mock.calls).toEqual([[expect.objectContaining({ errno: 'offline' })]])
})

test('what a covered page hears is told when the customer is back on it, not on the page above', async () => {
  const handle = openTestPage()
  const leave = vi.fn((why: { message: string }) => toast(why.message))
  void getData(handle.page, { url: aLoad, fail: leave })
  void setData(handle.page, { ...aPost, fail: ({ message }) => confirm({ message }) })
  handle.tell('hide')
  asked[0]!.answer('今天不排队', -7)
  asked[1]!.answer('还要提交吗', -8)
  await settled()
  // The handler of the refused load has run, but its toast is held back, and no question has been
  // opened over the page above.
  expect([leave.mock.calls.length, notices.toast, notices.questions.length]).toEqual([1, '', 0])
  handle.tell('show')
  // Taking the questions out while checking them leaves the shared list empty for the next test.
  expect(notices.questions.splice(0)).toMatchObject([{ message: '还要提交吗' }])
})

test('a late answer to an old sign-in leaves the new one alone', async () => {
  signIn({ token: 'old' })
  const { page } = openTestPage()
  void getData(page, { url: aLoad, success: () => undefined })
  // Signs in anew while the first request, sent under the old token, is still out.
  signIn({ token: 'new' })
  asked[0]!.answer('请登录', 41009)
  await settled()
  expect(getStorage('userInfo.member.token')).toBe('new')

  void getData(page, { url: aLoad, success: () => undefined })
  // This request was sent under the new token, so the same refusal now does end the sign-in, with
  // its number as a string this time.
  asked[1]!.answer('请登录', '41009')
  await settled()
  expect(getStorage('userInfo')).toBe('')
})
