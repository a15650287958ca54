/*
 * Fills in the forms for errands, from a need typed on the home page to a shop booking a rider,
 * and watches the price, the requests sent and what is left on the form. sumIs reads the total
 * from the footer and countOrders tells how many orders left the phone. Much of it is about
 * timing: answers are held at the desk or in the browser while the customer goes on tapping, and
 * only the newest choice may count.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { enrolMember } from './desk'
import { pay } from './ordering'
import { addPicture, expectTitle, openApp, topPage, usePhone } from './phone'

usePhone()

const priced = 'GET errander/diy/index'
const press = (page: Page, name: string | RegExp) => topPage(page).getByRole('button', { name }).first().tap()
const say = (page: Page, text: string | RegExp) => page.getByText(text).first().waitFor()
/**
 * Only a footer text that is nothing but an amount with two decimals fits, so the expected sum
 * must be written like "13.00".
 */
const sumIs = (page: Page, sum: string) =>
  expect
    .poll(() =>
      topPage(page)
        .locator('footer')
        .getByText(/^\d+\.\d\d$/)
        .innerText(),
    )
    .toBe(sum)

/** How many errands the app has sent off. */
function countOrders(page: Page) {
  // Counts from the moment of the call. Requests that the platform refuses count as well.
  const sent: string[] = []
  page.on('request', (call) => /op=(create|submit)/.test(call.url()) && sent.push(call.url()))
  return () => sent.length
}

async function chooseHome(page: Page, hint: string) {
  await topPage(page).getByText(hint).tap()
  await expectTitle(page, '我的地址')
  await topPage(page).getByText('滨江花园').tap()
  // The chosen address replaces the hint, so the hint's disappearance shows that the form has
  // taken the address.
  await topPage(page).getByText(hint).waitFor({ state: 'detached' })
}

async function tip(page: Page, amount: string) {
  await topPage(page).getByText('小费', { exact: true }).first().tap()
  await press(page, amount)
  await press(page, '确认')
}

test('an errand goes from the typed need to the paid order, and the next one begins anew', async () => {
  const { page, faults } = await openApp('/pages/home/index', { member: await enrolMember() })
  const top = topPage(page)
  await page.getByRole('button', { name: '关闭' }).tap()
  await top.getByText('帮我跑腿').tap()
  await say(page, '跑腿见面礼')
  await press(page, '进入首页')
  await press(page, '说说要帮什么忙')
  await top.locator('textarea').fill('一盒感冒药')
  await press(page, '帮我买')

  await expectTitle(page, '帮我买')
  await expect.poll(() => top.getByLabel('描述您的需求').inputValue()).toBe('一盒感冒药')
  await top.getByText('在哪里购买').tap()
  await top.getByPlaceholder('请输入您的购买地址').fill('东门')
  await top.getByText('东门菜场').tap()
  await chooseHome(page, '送到哪里')
  await top.getByText('2.4公里').waitFor()
  await top.getByText('预估商品费').tap()
  // Typed key by key, so the field passes through "0" and "0.", which it must not tidy away before
  // the 5 arrives.
  await top.getByLabel('预估商品费').pressSequentially('0.5')
  await press(page, '确定')
  await top.getByText('预估￥0.5').waitFor()
  await tip(page, '￥5')
  // 8 for the errand and 5 for the tip make 13; the estimated price of the goods is not included.
  // The red packet below takes off 3 and leaves 10.
  await sumIs(page, '13.00')
  await press(page, '平台红包')
  await top.getByRole('article').filter({ hasText: '跑腿红包' }).tap()
  await sumIs(page, '10.00')
  await press(page, '提交订单')

  await pay(page)
  await top.getByText('一盒感冒药').first().waitFor()
  await page.goBack()
  await expectTitle(page, '帮我买')
  // Back to the bare price of 8 without tip or packet. The complaint about missing goods shows
  // that the typed need is gone too.
  await sumIs(page, '8.00')
  await press(page, '提交订单')
  await say(page, '请填写物品信息')
  expect(faults).toEqual([])
})

test('the newest choice counts, what was typed meanwhile stays, and one tap is one order', async () => {
  const { page, desk } = await openApp('/plugin/pages/paotui/diy?id=2', { member: await enrolMember() })
  const orders = countOrders(page)
  const note = topPage(page).getByLabel('描述您的需求')
  const pictures = topPage(page).getByLabel('删除')
  await chooseHome(page, '在哪里取货')
  await chooseHome(page, '送到哪里')
  // A new price need not speak of the addresses.
  await page.route(/is_calculate=1/, async (route) => {
    // The real answer is fetched and passed on with just these two fields removed. The form must
    // then keep the addresses it already has.
    const response = await route.fetch()
    const json = await response.json()
    for (const name of ['buyaddress', 'acceptaddress']) delete json.message.message[name]
    await route.fulfill({ response, json })
  })

  await addPicture(topPage(page).getByRole('button', { name: '添加图片' }).first())
  await expect.poll(() => pictures.count()).toBe(1)

  // The choices travel as encoded JSON in the URL, so it is decoded before the search. This picks
  // out the answer for the tip of 3, which is the one held back.
  const late = page.waitForResponse((answer) => decodeURIComponent(answer.url()).includes('"delivery_tips":3'))
  const price = await desk.holdNext(priced)
  await tip(page, '￥3')
  // The tip may be changed only once the first question has reached the platform; otherwise the
  // hold could catch the later question instead.
  await price.asked()
  await note.fill('一串钥匙')
  await tip(page, '￥10')
  await sumIs(page, '18.00')
  await price.answer()
  await late
  // The outdated answer has arrived by now. The box adds 2 to 8 + 10 and makes 20; had the old tip
  // of 3 come back, it would be 13.
  await press(page, '保温箱-￥2')
  await sumIs(page, '20.00')
  expect(await note.inputValue()).toBe('一串钥匙')

  await press(page, '专人直送-￥6')
  await say(page, '附近暂无可以专送的骑手')
  // The refused extra must not stay chosen, so the sum remains what it was.
  await sumIs(page, '20.00')

  const tapTwice = () =>
    topPage(page)
      .getByRole('button', { name: '提交订单' })
      .evaluate((button: HTMLElement) => [button.click(), button.click()])
  const newPrice = await desk.holdNext(priced)
  await tip(page, '￥5')
  // Submitted while the new price is still on its way and the page shows the old one. The app has
  // to name the new sum, 8 + 2 + 5 = 15, and send nothing until the customer agrees.
  await tapTwice()
  await newPrice.answer()
  await say(page, '订单金额已变为￥15')
  expect(orders()).toBe(0)
  await page.getByRole('button', { name: '确定', exact: true }).tap()

  let deliver = () => {}
  // The promise runs its function at once, so `deliver` is the real resolver before any upload can
  // wait for it.
  const delivery = new Promise<void>((resolve) => (deliver = resolve))
  await page.route(/do=upload/, (route) => delivery.then(() => route.continue()))
  await addPicture(topPage(page).getByRole('button', { name: '添加图片' }).first())
  await say(page, '上传中')
  // An order sent now would lack the second picture, so these taps must not send one.
  await tapTwice()
  deliver()
  await expect.poll(() => pictures.count()).toBe(2)
  expect(orders()).toBe(0)
  await tapTwice()
  await expectTitle(page, '支付收银台')
  // Four taps came too early and two fell together, yet just one order has left the phone.
  expect(orders()).toBe(1)

  await page.goBack()
  await sumIs(page, '8.00')
  expect(await pictures.count()).toBe(0)
})

test('a form that the operator has laid out collects the parcels that are left', async () => {
  const { page, faults } = await openApp('/plugin/pages/paotui/idiy?id=5', { member: await enrolMember() })
  const top = topPage(page)
  await press(page, '提交订单')
  await say(page, '请添加包裹')
  for (const [place, code, size] of [
    ['菜鸟驿站', '6-2-3018', '小件'],
    ['丰巢柜', '482916', '大件'],
  ] as const) {
    await press(page, '添加包裹')
    await expectTitle(page, '添加包裹')
    await top.getByText('取件点').first().tap()
    await top.getByText(place).tap()
    await press(page, '确认')
    await top.getByPlaceholder('请输入取件码').fill(code)
    await top.getByText('物品类型').first().tap()
    await top.getByText(size, { exact: true }).tap()
    await press(page, '添加包裹')
    await expectTitle(page, '取快递')
    // The parcel must be on the list before the next round opens the same form again.
    await top.getByText(code).waitFor()
  }
  await sumIs(page, '21.00')
  await chooseHome(page, '送到哪里')
  await press(page, '送上楼')
  // Carrying the parcels upstairs adds 2 to the 21.
  await sumIs(page, '23.00')
  // press takes the first match, so it is the parcel with the code 6-2-3018 that goes, and 3 with
  // it. The order below must list only the other one.
  await press(page, '删除包裹')
  await sumIs(page, '20.00')
  await press(page, '提交订单')

  await pay(page)
  await top.getByText(/482916/).waitFor()
  expect(await top.getByText(/6-2-3018/).count()).toBe(0)
  expect(faults).toEqual([])
})

test('a shop types its customer’s address, hears when the deposit is too small, and books each rider once', async () => {
  const member = await enrolMember()
  const { page, desk, open, faults } = await openApp('/pages/home/index', { member })
  const memberId = String(member.uid)
  // The deposit is given in cents. ￥14 is too little for the 16.50 asked first, but enough for the
  // 6.50 without a tip.
  await desk.order({ openErrandShop: { memberId, title: '小满烘焙', deposit: 1400 } })
  await open('/plugin/pages/paotui/store/order/diy?mode=send')
  const orders = countOrders(page)
  const top = topPage(page)
  await press(page, '手动填写')
  await top.getByPlaceholder('姓名').fill('周小禾')
  await top.getByPlaceholder('手机号').fill('13700006402')
  await press(page, '选择小区或办公楼名称')
  await top.getByPlaceholder('请输入要搜索的地址').fill('江南里')
  await top.getByText('桂花街 12 号').tap()
  await top.getByRole('button', { name: '江南里' }).waitFor()
  // Searching for the building must not cost the customer the name typed before.
  expect(await top.getByPlaceholder('姓名').inputValue()).toBe('周小禾')

  await top.getByText('备注', { exact: true }).tap()
  await top.getByLabel('备注').fill('小心轻放')
  await press(page, '保存')
  await top.getByText('小心轻放').waitFor()
  await press(page, '提交订单')
  await say(page, '请选择物品类型')
  await top.getByText('物品类型', { exact: true }).first().tap()
  await press(page, '蛋糕鲜花')
  await press(page, '关闭')
  await tip(page, '￥10')
  await sumIs(page, '16.50')
  await press(page, '提交订单')
  await say(page, /预存金余额不足/)
  await page.getByRole('button', { name: '取消', exact: true }).tap()

  await tip(page, '不加了')
  await sumIs(page, '6.50')
  await press(page, '提交订单')
  await say(page, '下单成功')
  await top.getByText('等待骑手接单').or(top.getByText('骑手已接单')).first().waitFor()
  // The attempt refused for want of deposit was sent too, so there are two requests for one booked
  // rider.
  expect(orders()).toBe(2)

  // The new order's id is what follows "id=" in the address. It lets the form be opened again with
  // that order as its model.
  const id = page.url().split('id=')[1]
  await open(`/plugin/pages/paotui/store/order/diy?mode=send&order_id=${id}`)
  // What was typed is no saved address, also where the platform leaves out that there is none.
  await desk.order({ loose: true })
  await press(page, '从已有地址选择')
  await top.getByText('选择收件地址').waitFor()
  await press(page, '手动填写')
  await top.getByRole('button', { name: '江南里' }).waitFor()
  const booking = await desk.holdNext('POST errander/storeScene/submit')
  await press(page, '提交订单')
  // The booking must be with the platform before the customer leaves the page. Its answer comes
  // after the form has closed, and the app still has to report it so that nobody books a second
  // rider.
  await booking.asked()
  await page.goBack()
  await top.getByText('跑腿发单').waitFor({ state: 'detached' })
  await booking.answer()
  await say(page, '您的订单已经提交')
  await page.getByRole('button', { name: '知道了' }).tap()
  await open('/plugin/pages/paotui/store/order/diy?mode=send')
  // Once the booking is known to have gone through, the form must start empty instead of offering
  // the same errand again.
  await top.getByText('请选择物品类型').waitFor()
  expect(faults).toEqual([])
})
