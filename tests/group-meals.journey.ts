/*
 * Plays group purchases of one dish on phone pages: a friend who joins, a friend who comes too
 * late, a group that runs out of time, and an order that must leave the cart of the menu alone.
 * openDish brings a new member to the dish and returns helpers to choose, order and pay;
 * beginGroup builds on it and adds the invitation path through which other members enter. The last
 * two tests need no group and look at changing parts of pages under the diy route.
 */
import { addMinutes } from 'date-fns'
import { expect, it } from 'vitest'
import { enrolMember } from './desk'
import { pay } from './ordering'
import { openApp, topPage, usePhone } from './phone'

usePhone()

/** Sells to groups of two, day and night. */
const sid = 25
/**
 * Serves both as the search keyword in the path and as the text to tap in the results, so the two
 * cannot drift apart.
 */
const pasta = '奶油蘑菇意面'

/** A member of the test's own looks at a dish that the store sells to groups. */
async function openDish(path = `/plugin/pages/pinhaofan/searchResult?keyword=${pasta}`) {
  // Enrols a new member on each call, so orders and carts from earlier calls belong to someone
  // else.
  const phone = await openApp(path, { member: await enrolMember() })
  const { page } = phone
  const top = topPage(page)
  // A string name also matches buttons that merely contain it, and Playwright refuses to tap when
  // several match; first() settles on one.
  const press = (name: string | RegExp) => top.getByRole('button', { name }).first().tap()
  await top.getByText(pasta).first().tap()
  await top.getByText('拼不成自动退款').waitFor()

  /** Chooses one more and goes on to the order. */
  async function choose(way: string) {
    await press(way)
    await top.getByLabel('增加').tap()
    // The minus button shows that the amount has risen. Confirming with nothing chosen only brings
    // 请选择商品数量, as the cart test below shows.
    await top.getByLabel('减少').waitFor()
    await press('确 定')
    await top.getByText('待支付').waitFor()
  }
  async function orderAndPay() {
    await press('提交订单')
    await pay(page)
    await top.getByText('查看详情').waitFor()
  }
  // Spreads what openApp returned, so that tests also reach page, desk, open and faults from here.
  return { ...phone, top, press, choose, orderAndPay }
}

/** Begins a group for friends alone, and ends on its page. */
async function beginGroup() {
  const phone = await openDish()
  const { page, top, choose, orderAndPay } = phone
  await choose('发起拼单')
  // The notice about matching appears once this choice has taken effect, so it is awaited before
  // the order goes out.
  await top.getByRole('radio', { name: '帮拼友收餐' }).tap()
  await top.getByText('不支持系统匹配队友').waitFor()
  await orderAndPay()
  await top.getByText('还差1人拼成').waitFor()
  await top.getByText('查看详情').tap()
  await top.getByText('即可拼单成功').waitFor()
  // Read only after the group's own page is showing, since the path has to lead to this group.
  // With nothing stored, JSON.parse(null) yields null and reading path throws, which ends the test
  // here.
  const card = await page.evaluate(() => localStorage.getItem('shareInfo'))
  return { ...phone, invitation: JSON.parse(card!).path as string }
}

it('cooks for two friends, once the second has accepted the invitation and paid', async () => {
  const first = await beginGroup()
  const friend = await openApp(first.invitation, { member: await enrolMember() })
  const top = topPage(friend.page)
  const press = (name: string) => top.getByRole('button', { name }).first().tap()
  await top.getByText('滨江花园 ****').waitFor()
  await press('参与拼单')
  await press('立即参与拼单')
  await top.getByLabel('增加').tap()
  await top.getByLabel('减少').waitFor()
  await press('确 定')
  // The founder chose to receive the meals for the others, so the friend is told to collect from
  // them and gives a name.
  await top.getByText('需找发起人取货').waitFor()
  await top.getByPlaceholder('请输入姓名').fill('小禾')
  await press('提交订单')
  await pay(friend.page)
  await top.getByText('拼单成功').waitFor()

  // The founder's earlier page said that one person was missing; on return it must tell of success
  // without a reload.
  await first.page.goBack()
  await first.top.getByText('拼单成功').waitFor()
  // The group is full now, so the same invitation leads to the general page of group meals.
  await friend.open(first.invitation)
  await expect.poll(() => friend.page.url()).toContain('pinhaofan/index')
  expect([...first.faults, ...friend.faults]).toEqual([])
})

it('leads a friend back whose place is taken while they write a note', async () => {
  const { invitation } = await beginGroup()
  // Stops at the unpaid order, so two friends can stand there at once although one place is left.
  const accept = async () => {
    const { page } = await openApp(invitation, { member: await enrolMember() })
    const top = topPage(page)
    const press = (name: string) => top.getByRole('button', { name }).first().tap()
    await press('参与拼单')
    await press('立即参与拼单')
    await top.getByLabel('增加').tap()
    await top.getByLabel('减少').waitFor()
    await press('确 定')
    await top.getByText('待支付').waitFor()
    return { page, top, press }
  }
  const [slow, quick] = await Promise.all([accept(), accept()])
  await slow.top.getByText('备注', { exact: true }).tap()
  // The slow friend must have left the order page before the quick one pays, because it is the
  // return to it that is tested.
  await slow.page.waitForURL(/order\/note/)
  await quick.press('提交订单')
  await pay(quick.page)
  await quick.top.getByText('拼单成功').waitFor()

  await slow.page.goBack()
  await slow.page.getByText('拼单名额已满').waitFor()
  await slow.page.waitForURL(/store\/goods/)
})

it('gives the money back when nobody comes in time', async () => {
  const { page, desk, top, press } = await beginGroup()
  // Moves the desk's clock instead of waiting: from 12:00, say, to 12:16. The reload then makes
  // the page ask for the state of the group again.
  await desk.setClock(addMinutes(new Date(), 16))
  await page.reload()
  await top.getByText('未拼成，已全额退款').waitFor()
  await press('查看订单')
  await top.getByRole('heading', { name: '订单已取消' }).waitFor()
  await top.getByText('退款详情').tap()
  await top.getByText('已退回余额').first().waitFor()
})

it('keeps what is bought alone or together apart from the cart of the menu', async () => {
  const { page, top, press, choose, open } = await openDish()
  const menu = `/core/pages/store/goods?sid=${sid}`
  // Exactly 1, so 10 or 11 would not pass. It is awaited once before the other purchase and once
  // after it, which shows that the cart was neither added to nor emptied.
  const inMenu = top.getByLabel('购物车').getByText('1', { exact: true })
  await open(menu)
  await top.locator('article').filter({ hasText: pasta }).first().getByLabel('增加').tap()
  await inMenu.waitFor()

  await open(`/plugin/pages/pinhaofan/searchResult?keyword=${pasta}`)
  await top.getByText('切到店铺').waitFor()
  await top.getByText(pasta).first().tap()
  await press('发起拼单')
  await top.getByLabel('增加').tap()
  // One up and one down leaves an amount of zero, which the confirmation must turn away.
  await top.getByLabel('减少').tap()
  await press('确 定')
  await page.getByText('请选择商品数量').waitFor()
  // choose begins from the dish page, so the open sheet has to go first.
  await top.getByLabel('关闭').tap()
  await choose('单独购买')
  await top.getByText('x1', { exact: true }).waitFor()
  await press('提交订单')
  await pay(page)
  await top.getByRole('heading', { name: '等待商家接单' }).waitFor()

  await open(menu)
  await inMenu.waitFor()
})

it('shows the code of one neighbourhood chat at a time', async () => {
  const { page } = await openApp('/pages/diy/index?id=group-meals')
  const chats = topPage(page).getByRole('button', { name: '福利群' })
  // Looked up anew at each use, so it follows whichever chat is unfolded. Two unfolded at once
  // would make innerText throw, as it wants a single match.
  const open = topPage(page).locator('[aria-expanded=true]')

  await chats.nth(0).tap()
  await expect.poll(() => open.innerText()).toContain('最佳匹配')
  await chats.nth(1).tap()
  await expect.poll(() => open.innerText()).not.toContain('最佳匹配')
  await expect.poll(() => topPage(page).getByText('长按识别二维码进群').count()).toBe(1)
  await chats.nth(1).tap()
  await expect.poll(() => open.count()).toBe(0)
})

it('turns to further order numbers by itself', async () => {
  const { page } = await openApp('/pages/diy/index?id=screens')
  const preparing = topPage(page).locator('section', { hasText: '制作中' }).first()
  const before = await preparing.innerText()
  // Nothing is tapped in between, so a changed text can only come from the page itself; the longer
  // timeout gives it time to turn.
  await expect.poll(() => preparing.innerText(), { timeout: 8000 }).not.toBe(before)
})
