/*
 * Plays scenes in which a link or a draw connects several people or pages. Where two people take
 * part, each has an app of their own from `openApp`, and the link copied in one is what opens the
 * other. What the app does not offer, such as finishing an order or filling up a draw, goes
 * through `desk`. The faults of both apps are checked together at the end.
 */
import type { Page } from 'playwright-core'
import { expect, it } from 'vitest'
import { enrolMember } from './desk'
import { pay } from './ordering'
import { expectTitle, openApp, topPage, usePhone } from './phone'

usePhone()

/** The link that goes out to a friend, to this page. */
async function copySharedLink(page: Page, path: string): Promise<string> {
  await page.getByRole('button', { name: '微信好友' }).tap()
  await page.getByRole('button', { name: '复制链接' }).tap()
  const link = () => page.evaluate(() => navigator.clipboard.readText())
  // The clipboard is written some time after the tap, so it is polled until it holds this page's
  // link.
  await expect.poll(link).toContain(`#/package/pages/${path}`)
  // Keeps the route after the '#', the form that `openApp` and `open` take.
  return (await link()).split('#')[1]!
}

it('a friend without an account takes the invitation, registers and orders; then the inviter is rewarded', async () => {
  const inviter = await openApp('/package/pages/shareRedpacket/index', { member: await enrolMember() })
  const centre = topPage(inviter.page)
  await centre.getByText('共有0人接受了我的邀请').waitFor()
  await centre.getByRole('button', { name: '发红包' }).tap()
  const link = await copySharedLink(inviter.page, 'shareRedpacket/invite')

  // Opened without a member: this friend has no account yet.
  const friend = await openApp(link)
  const top = topPage(friend.page)
  const press = (name: string) => top.getByRole('button', { name, exact: true }).tap()
  // The last eight digits of the time make a number that is new to the platform: 1700000012345
  // gives 18600012345.
  const mobile = `186${String(Date.now()).slice(-8)}`
  /** Reads the picture, as a customer would, and the SMS. */
  async function proveMobile() {
    const picture = top.getByAltText('换一张')
    const drawing = decodeURIComponent((await picture.getAttribute('src'))!)
    await top.getByPlaceholder('请输入手机号').fill(mobile)
    await top
      .getByPlaceholder('请输入图形验证码')
      .fill([...drawing.matchAll(/>(\d)</g)].map(([, digit]) => digit).join(''))
    await press('获取验证码')
    await friend.page.getByText('验证码发送成功').waitFor()
  }
  // Without a number, the page has to complain before it asks for anything else.
  await press('立即领取')
  await friend.page.getByText('手机号不能为空').waitFor()
  await proveMobile()
  await top.getByPlaceholder('请输入验证码').fill('666666')
  // An answer that says nothing: who may have it by now does not hear that it is for others.
  for (const errno of [0, -1000]) {
    await friend.desk.refuseNext('POST shareRedpacket/share/invite', '', errno)
    await press('立即领取')
    await friend.page.getByText('红包可能已经领取').waitFor()
    await friend.page.getByRole('dialog').getByRole('button', { name: '取消' }).tap()
  }
  // Nothing stands in the way this time, and the code typed above still counts.
  await press('立即领取')
  await top.getByText('恭喜你，成功领取了新用户红包').waitFor()

  // The same link now meets somebody who is known, and leads to the sharing page.
  await friend.open(link)
  await expectTitle(friend.page, '分享有礼')
  await top.getByText('您已经是平台的老朋友啦').waitFor()

  // The number was proved a moment ago, but a new SMS takes a minute.
  await friend.desk.setClock(new Date(Date.now() + 61_000))
  await friend.open('/core/pages/auth/register')
  await proveMobile()
  await top.getByPlaceholder('请输入6位短信验证码').fill('666666')
  // `all()` does not wait for elements; the fields filled before it make sure that the form is
  // there.
  for (const field of await top.locator('input[type=password]').all()) await field.fill('xiaoman88')
  await top.getByText('已认真阅读并同意').tap()
  await press('立即注册')
  await friend.page.waitForURL(/pages\/home\/index/)
  await friend.open('/core/pages/member/redPacket/index')
  await top.getByText('新用户专享红包').waitFor()

  // The friend registered through the app, so the uid is known only from what the app stored.
  const uid = await friend.page.evaluate(() => JSON.parse(localStorage.getItem('userInfo')!).member.uid)
  await inviter.page.reload()
  // Offered once the friend has registered but not ordered; the order placed next turns it into
  // '已经下单了'.
  await centre.getByRole('button', { name: '提醒下单' }).waitFor()
  await inviter.desk.orderFor({ memberId: String(uid), draft: { order_type: 2 }, status: 5 })
  await inviter.page.reload()
  await centre.getByText('已经下单了').waitFor()
  await inviter.open('/core/pages/member/redPacket/index')
  await centre.getByText('邀请奖励红包').waitFor()
  expect([...inviter.faults, ...friend.faults]).toEqual([])
})

it('red packets of an order reach a friend who only types a number', async () => {
  const member = await enrolMember()
  const owner = await openApp('/pages/order/index', { member })
  const dishes = ['叫花童子鸡', '白米饭']
  const id = await owner.desk.orderFor({ memberId: String(member.uid), sid: 14, dishes, status: 5 })
  await owner.open(`/core/pages/order/detail?id=${id}`)
  await topPage(owner.page).getByRole('button', { name: '发红包' }).tap()
  await owner.page.getByText('发红包', { exact: true }).tap()

  const friend = await openApp(await copySharedLink(owner.page, 'superRedpacket/share'))
  const top = topPage(friend.page)
  await top.getByPlaceholder('请输入您的手机号').fill('18612345678')
  const grants: string[] = []
  // Counts the requests themselves, since a second one caused by the double tap might leave no
  // trace on the page.
  friend.page.on('request', (call) => call.url().includes('op=grant') && grants.push(call.url()))
  await top.getByRole('button', { name: '立即领取' }).dblclick()
  await friend.page.getByText('红包领取成功').waitFor()
  await top.getByText('看看大家手气').waitFor()
  // The number appears masked: 18612345678 becomes 186****5678.
  await top.getByText('186****5678').first().waitFor()
  expect(grants).toHaveLength(1)
  expect([...owner.faults, ...friend.faults]).toEqual([])
})

it('the last place of the draw ends its period: number, winner and prize agree everywhere', async () => {
  const { page, desk, open, faults } = await openApp('/pages/home/index', { member: await enrolMember() })
  const top = topPage(page)
  const press = (name: string) => top.getByRole('button', { name, exact: true }).tap()
  // Fills the current period but for one place and returns its number, so that the next order
  // closes it.
  const serial = (await desk.order({ leaveOnePlace: 'common' })).leaveOnePlace!
  await open('/package/pages/freelunch/index')
  await top.getByText(`第${serial}期`).waitFor()

  // The other draw has not answered yet: nothing can be ordered there.
  const other = await desk.holdNext('GET freeLunch/freeLunch/home', { type: 'plus' })
  await top.getByRole('tab', { name: '霸王餐Plus' }).tap()
  await expect.poll(() => top.getByRole('button', { name: '立即参与' }).isDisabled()).toBe(true)
  await other.answer()
  await top.getByText('第32期').waitFor()
  // Without `exact`, '霸王餐Plus' would match as well.
  await top.getByRole('tab', { name: '霸王餐', exact: true }).tap()

  await press('立即参与')
  await pay(page)
  await top.getByText('您是本期第20位参与者').waitFor()
  // White space is removed first, because the label and the number may stand on separate lines.
  const number = /奖券号(\d+)/.exec((await top.innerText()).replace(/\s/g, ''))![1]!
  await press('查看本期开奖进度')
  await top.getByText('中奖号码').waitFor()
  await top.getByText(number, { exact: true }).last().waitFor()
  // Either result is accepted. It is read once here, and the coupon and the red packets below have
  // to agree with it.
  const hasWon = await top.getByText('恭喜您 中奖了').isVisible()

  await open('/package/pages/freelunch/mealCoupon')
  await top.getByText(hasWon ? '已中奖' : '未中奖').waitFor()
  await open('/core/pages/member/redPacket/index')
  await top.getByText('霸王餐返还红包').waitFor()
  // `count()` does not wait, so the packet that comes in both cases is awaited first.
  expect(await top.getByText('霸王餐大奖').count()).toBe(hasWon ? 1 : 0)
  await open('/package/pages/freelunch/index')
  await top.getByText(`第${serial + 1}期`).waitFor()
  expect(faults).toEqual([])
})
