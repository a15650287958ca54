/*
 * Plays the takeaway checkout through in a real page, from a cart of three items to the submitted
 * order, and checks that what the customer saw is what gets ordered and charged. The tests that
 * need a cart start from fillCart, which returns the phone together with helpers bound to its top
 * page. Trouble on the line is set up at the desk just before the tap that should meet it, because
 * a dropped answer hits the next call of that route. The last test goes straight to the invoice
 * page and needs no cart.
 */
import type { Page, Request } from 'playwright-core'
import { expect, it } from 'vitest'
import { enrolMember } from './desk'
import { pay } from './ordering'
import { expectTitle, openApp, topPage, usePhone } from './phone'

usePhone()

const price = 'POST tovmo/order/create/index'
const submission = 'POST tovmo/order/create/submit'
/**
 * The desk knows this call by the route name above, the browser only by its URL. Both must keep
 * meaning the same request.
 */
const isSubmission = (call: Request) => call.url().includes('ta=submit')

/** Stands before a full cart at a store that delivers and hands over. */
async function fillCart({ loose = false } = {}) {
  // The app starts on the login page so that `loose` is set at the desk before the store page is
  // opened.
  const phone = await openApp('/core/pages/auth/login', { member: await enrolMember() })
  await phone.desk.order({ loose })
  await phone.open('/core/pages/store/goods?sid=1')
  const { page } = phone
  const top = topPage(page)
  // Without `exact`, a name would also match longer button names that contain it, and a tap fails
  // when its locator fits more than one element.
  const press = (name: string) => top.getByRole('button', { name, exact: true }).tap()
  const add = (title: string) => top.locator('article').filter({ hasText: title }).first().getByLabel('增加').tap()
  for (const title of ['鲜肉煎饺', '鲜肉煎饺', '桂花酸梅汤']) await add(title)
  const checkOut = async () => {
    await press('去结算')
    await top.getByText('待支付').waitFor()
  }
  // Gives the amount as text: a footer with "待支付 ￥23.50" yields "23.50", and one without an amount
  // yields undefined.
  const sum = async () => /待支付\s*￥\s*([\d.]+)/.exec(await top.locator('footer').innerText())?.[1]
  return { ...phone, top, press, add, checkOut, sum }
}

/** Reads a notice that waits to be read. */
async function read(page: Page, text: string | RegExp, answer = '确定') {
  const notice = page.getByRole('dialog').filter({ hasText: text })
  // The words are taken before the tap, since the notice is gone afterwards. innerText also waits
  // for the notice to appear.
  const words = await notice.innerText()
  await notice.getByRole('button', { name: answer }).tap()
  await notice.waitFor({ state: 'hidden' })
  return words
}

it.each([false, true])('takes an order as it was chosen (loose answers: %s)', async (loose) => {
  const { page, top, press, checkOut, sum, faults } = await fillCart({ loose })
  await checkOut()

  await top.getByText('滨江花园-3 幢 1201').first().tap()
  await press('新增收货地址')
  await top.getByText('粘贴文本').tap()
  // Name, phone number and address come in one line. That 周小禾 shows up after saving proves that
  // the name was picked out of it.
  await top.getByPlaceholder('将复制的地址信息粘贴至此').fill('周小禾 13700006402 江南区桂花街12号江南里3幢')
  await press('提交')
  await top.getByText('桂花街 12 号').tap()
  await press('保存')
  await top.getByText('周小禾').waitFor()

  await top.getByText('送达时间').tap()
  await top.getByRole('button', { name: /^明天/ }).tap()
  await top.getByRole('button', { name: '12:40-13:00' }).tap()
  await top.getByText(/^明天.*12:40-13:00/).waitFor()

  await top.getByText('备注').tap()
  // The characters &, #, + and " mean something in a URL, a form body or JSON, so a step that
  // fails to encode them would change the note. The phrase tapped next is joined to it with a
  // space.
  await top.getByPlaceholder('请输入备注').fill('少辣&#+"葱"')
  await press('到了请打电话')
  await press('保存')
  const note = '少辣&#+"葱" 到了请打电话'
  await top.getByText(note).waitFor()

  // Read before submitting, because the cashier and the order page must both repeat exactly this
  // sum.
  const seen = `￥${await sum()}`
  await press('提交订单')
  await expectTitle(page, '支付收银台')
  await top.getByText(seen).waitFor()
  await pay(page)
  await top.getByRole('heading', { name: '等待商家接单' }).waitFor()
  const words = await top.innerText()
  for (const part of [seen, note, '江南里', '12:40-13:00']) expect(words).toContain(part)
  await page.goBack()
  await top.getByText('购物车空空如也').waitFor()
  expect(faults).toEqual([])
})

it('charges no sum that the customer has not seen', async () => {
  const { page, desk, context, top, press, checkOut, sum } = await fillCart()
  await checkOut()
  const delivered = await sum()
  // The price for pickup gets lost, so the page goes on showing the delivery sum although pickup
  // is chosen. Submitting must then bring up the new sum instead of charging it silently.
  await desk.dropNext(price)
  await top.getByRole('button', { name: '到店自取' }).tap()
  await page.getByText('网络不给力').waitFor()
  expect(await sum()).toBe(delivered)
  await press('提交订单')
  // read() finishes before sum() is called, so the notice is compared with the sum on the page
  // after it was confirmed. The comma ends the amount: without it, ￥12 would also be found in
  // ￥12.5.
  expect(await read(page, '订单金额已变为')).toContain(`￥${await sum()}，`)
  expect(await sum()).not.toBe(delivered)
  await top.getByRole('button', { name: '外卖配送' }).tap()
  await expect.poll(sum).toBe(delivered)

  const other = await context.newPage()
  // A second tab of the same context shares cookies and storage with the first. Only the part
  // after # is replaced, so it opens the same app at the store page.
  await other.goto(page.url().replace(/#.*/, '#/core/pages/store/goods?sid=1'))
  // Listening starts before the tap, or a quick answer could be missed. The tab is closed only
  // after that answer, so that the larger cart has reached the platform.
  const saved = other.waitForResponse((reply) => reply.url().includes('ta=cart'))
  await topPage(other).locator('article').filter({ hasText: '鲜肉煎饺' }).first().getByLabel('增加').tap()
  await saved
  await other.close()
  await press('提交订单')
  const words = await read(page, '订单金额已变为')
  // The page may take over the new sum a moment after the notice is closed, hence the poll.
  await expect.poll(async () => words.includes(`￥${await sum()}，`)).toBe(true)
  const submitted = page.waitForResponse((reply) => isSubmission(reply.request()))
  await press('提交订单')
  expect(Number((await (await submitted).json()).message.errno)).toBe(0)
})

it('orders once, also for who taps twice and hears nothing', async () => {
  const { page, desk, top, press, checkOut } = await fillCart()
  await checkOut()
  const submissions: Request[] = []
  page.on('request', (call) => isSubmission(call) && submissions.push(call))
  await desk.dropNext(submission)
  // Both clicks run in one go inside the page, so no answer from the network can arrive between
  // them. Two separate taps would leave the app time to disable the button.
  await top.getByRole('button', { name: '提交订单' }).evaluate((button: HTMLElement) => {
    button.click()
    button.click()
  })
  // The platform has the order but the app cannot know that, so it asks. After 取消 the second
  // attempt finds an empty cart, which shows that the first one did go through.
  await read(page, '订单可能已经提交', '取消')
  expect(submissions).toHaveLength(1)
  await press('提交订单')
  await page.getByText('购物车是空的').waitFor()
  await expectTitle(page, '老巷子牛肉粉·滨江店')
})

it('hands over at the time that stands on the page, to whom the customer has named', async () => {
  const { page, top, press, checkOut } = await fillCart()
  await checkOut()
  await top.getByRole('button', { name: '到店自取' }).tap()
  await top.getByRole('button', { name: '打包带走', pressed: true }).waitFor()
  // Seven digits are too few for a mobile number, so nothing may be submitted yet.
  await top.getByPlaceholder('请输入自提人手机号').fill('1370000')
  await press('提交订单')
  await page.getByText('请输入正确的手机号').waitFor()
  await top.getByPlaceholder('请输入自提人手机号').fill('13700006402')
  // The trip to the note page and back comes after the number is typed. The number in the draft
  // below shows that it survived.
  await top.getByText('备注').tap()
  await press('保存')
  await press('提交订单')
  await page.getByText('请同意并接受到店自取服务协议').waitFor()
  await top.getByRole('checkbox').tap({ position: { x: 9, y: 9 } })

  await top.getByText('自取时间').tap()
  const sheet = top.getByRole('dialog').filter({ hasText: '选择预计到店时间' })
  await sheet.getByRole('button', { name: /^明天/ }).tap()
  // The sheet is closed with only the day chosen and no time slot tapped. Whatever slot the page
  // then shows is the one that must be sent.
  await sheet.getByLabel('关闭').tap()
  const time = await top.getByText(/^明天.*\d\d:\d\d-\d\d:\d\d$/).innerText()

  const submitted = page.waitForRequest(isSubmission)
  await press('提交订单')
  // The form body carries the order as JSON in its field `extra`. URLSearchParams undoes the form
  // encoding before the JSON is parsed.
  const draft = JSON.parse(new URLSearchParams((await submitted).postData()!).get('extra')!)
  expect(`${draft.predict_day_cn} ${draft.predict_time_cn}`).toBe(time)
  expect(draft).toMatchObject({ order_type: 2, mobile: '13700006402' })
})

it('adds an invoice title once, and another number for it as well, on however bad a line', async () => {
  const { page, desk } = await openApp('/core/pages/order/note?sid=1&type=invoice', { member: await enrolMember() })
  const top = topPage(page)
  const press = (name: string) => top.getByRole('button', { name, exact: true }).tap()
  await top.getByRole('button', { name: '添加发票抬头' }).waitFor()
  await desk.dropNext('GET tovmo/order/create/note')
  // The first answer is lost, the second title does not even get there.
  const losses = [
    () => desk.dropNext('POST tovmo/member/invoice'),
    () => page.route(/op=invoice/, (call) => call.abort(), { times: 1 }),
  ]
  // Both rounds use the same title, with the numbers 91330100 and 91330101, so only the number
  // tells the two entries apart.
  for (const [index, lose] of losses.entries()) {
    const isAsked = page.waitForResponse(/op=create&ta=note/)
    await press('添加发票抬头')
    await isAsked
    await top.getByPlaceholder('请填写准确的抬头名称').fill('晴天花店')
    await top.getByPlaceholder('税号').fill(`9133010${index}`)
    // Set just before saving, so that the loss hits the save and not an earlier call.
    await lose()
    await press('保存')
    await page.getByText('网络不给力').waitFor()
    await press('保存')
    await expectTitle(page, '发票')
    // In the first round the platform has already stored the title when the app saves again, so a
    // count of 1 means that the repeat made no second entry. In the second round the count must
    // reach 2.
    await expect.poll(() => top.getByText('晴天花店').count()).toBe(index + 1)
  }
})
