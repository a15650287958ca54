/*
 * Follows two orders after they were placed: one gets part of its money back, the other changes
 * its address, is delivered and rated. openOrder places the order through desk, so no journey has
 * to shop first. desk also does what a customer cannot, such as moving the clock or the order on,
 * and a page is loaded again afterwards to show it. Both journeys end on another page than the one
 * they acted on, to see that the result has arrived there.
 */
import { expect, test } from 'vitest'
import { enrolMember, type OrderWish } from './desk'
import { addPicture, expectTitle, openApp, topPage, usePhone } from './phone'

usePhone()

/** A member who looks at an order. */
async function openOrder(wish: Omit<OrderWish, 'memberId'>) {
  // Counted in hundredths: 10_000 is the 100 to which the first journey adds its refund at the
  // end.
  const member = await enrolMember({ balance: 10_000 })
  // desk comes with the phone, so some page has to be open before the order can be placed and
  // shown.
  const phone = await openApp('/core/pages/member/about', { member })
  const id = await phone.desk.orderFor({ memberId: String(member.uid), ...wish })
  await phone.open(`/core/pages/order/detail?id=${id}`)
  const top = topPage(phone.page)
  const press = (name: string | RegExp) => top.getByRole('button', { name, exact: true }).tap()
  return {
    ...phone,
    id,
    top,
    press,
    answer: (name: string) => phone.page.getByRole('dialog').getByRole('button', { name, exact: true }).tap(),
    addPhoto: () => addPicture(top.getByRole('button', { name: '添加图片' })),
  }
}

test('a dish that was missing comes back as money on the account, once', async () => {
  const { page, open, desk, top, press, answer, addPhoto, faults, id } = await openOrder({
    dishes: ['红烧牛肉粉', '拍黄瓜'],
    status: 5,
  })
  await top.getByText('打包时漏了拍黄瓜').first().waitFor()
  await press('申请售后')
  await top.getByText('商品少送').tap()
  await press('申请退款')

  // A refused step takes nothing along.
  const [calculate, apply] = ['refund_calculate', 'refund_apply'].map((name) => `POST tovmo/order/index/${name}`)
  // Belongs to the last dish, which is why the counts go from 0, 0 to 0, 1 further down.
  const more = top.locator('.van-stepper__plus').last()
  const counts = () =>
    top.getByRole('spinbutton').evaluateAll((all) => all.map((one) => (one as HTMLInputElement).value))
  await desk.refuseNext(calculate!, '系统繁忙')
  await more.tap()
  // Has to come before the look at the counts, which are 0 before the tap too and would prove
  // nothing.
  await page.getByText('系统繁忙').waitFor()
  await expect.poll(counts).toEqual(['0', '0'])

  // Who is quicker than the platform still gets what was chosen last.
  await top.getByPlaceholder('请详细描述申请退款的具体原因').fill('袋子里只有粉')
  await addPhoto()
  // With the sum held back, the refund is confirmed while the new count is still being calculated.
  const sum = await desk.holdNext(calculate!)
  await more.tap()
  await press(/^确认退款/)
  await sum.answer()
  await page.getByText('确认发起部分退款吗').waitFor()
  await expect.poll(() => counts()).toEqual(['0', '1'])

  await desk.dropNext(apply!)
  await answer('确定')
  await page.getByText('退款可能已经申请').waitFor()
  await answer('取消')
  // What was asked back can no longer be chosen, be it from here or from another phone.
  await top.getByText('已退款').waitFor()
  // Nothing is chosen any more, so the same button now asks for a choice instead of sending a
  // second application.
  await press(/^确认退款/)
  await page.getByText('请选择退货商品').waitFor()
  await open(`/core/pages/order/refund?id=${id}`)
  await top.getByText('退款处理中').waitFor()
  // The application whose answer was lost reached the platform, and did so once.
  expect(await top.getByText('提交退款申请').count()).toBe(1)
  expect(await top.getByLabel('查看大图').count()).toBe(1)
  // A text such as ￥8.50 gives 8.5, and the balance is then expected to read 108.5.
  const fee = Number(/￥\s*([\d.]+)/.exec(await top.getByText('退款金额').innerText())![1])

  await desk.order({ clockAhead: 60_000 })
  await page.reload()
  await top.getByText('退款成功').first().waitFor()
  await open('/pages/member/mine')
  await topPage(page)
    .getByText(`余额 ${100 + fee}`)
    .waitFor()
  // The answer that was lost.
  expect(faults).toHaveLength(1)
})

test('an order goes to a new address, arrives there, and is rated with a photo that stands in the store’s reviews', async () => {
  const { page, open, desk, top, press, answer, addPhoto, id } = await openOrder({ sid: 5 })
  await press('修改地址')
  await press('新增地址')
  await top.getByText('粘贴文本').tap()
  await top.getByPlaceholder('将复制的地址信息粘贴至此').fill('周小禾 13700006402 江南里')
  await press('提交')
  await top.getByText('桂花街 12 号').tap()
  await press('保存')
  // Saving leads back to the choice of addresses, where the new one still has to be tapped.
  await expectTitle(page, '修改地址')
  await top.getByText('江南里').tap()
  await press('确认修改')
  await answer('确定')
  await expect.poll(() => page.title()).toContain('订单详情#')
  await top.getByText('江南里').waitFor()
  // Looks only once, so the wait for the new address above must come first. The address can be
  // changed a single time.
  expect(await top.getByRole('button', { name: '修改地址' }).count()).toBe(0)

  await desk.moveOn(id, 4)
  await page.reload()
  await press('确认送达')
  await answer('确定')
  await expectTitle(page, '订单评价')
  // Sent too early on purpose: first the ratings are missing, then the words that a bad one needs.
  await press('提交评价')
  await page.getByText('请您对骑手进行评价').waitFor()
  for (const about of ['骑手', '商家/商品']) {
    await top.getByRole('radiogroup', { name: about }).getByRole('radio').nth(1).tap()
  }
  await press('提交评价')
  await page.getByText('请填写差评说明').waitFor()
  await top.getByPlaceholder('对口味、包装不满意').fill('面坨了，下次少放点汤')
  await addPhoto()
  // The photo can be removed once it is in the form, so the review is not sent without it.
  await top.getByLabel('删除图片').waitFor()
  await press('提交评价')
  await page.getByText('评价成功').waitFor()

  await open('/core/pages/store/comment?sid=5')
  const review = topPage(page).locator('article').filter({ hasText: '面坨了' })
  await review.getByLabel('查看大图').waitFor()
})
