/*
 * Fills in and sends a form built by operators, once with mistakes on the way and once with a lost
 * answer. `fillIn` enters what both tests need but leaves the name out: the first test uses the
 * gap to see an incomplete form refused, the second fills it at once. `desk` then holds or drops
 * the answer, so that sending twice can be observed from outside.
 */
import type { Page } from 'playwright-core'
import { expect, it } from 'vitest'
import { openApp, pixel, topPage, usePhone } from './phone'

usePhone()

const field = (page: Page, label: string) => topPage(page).getByRole('group', { name: label, exact: true })
/**
 * Limited to visible items, since pickers that are closed may still hold the same titles.
 */
const pick = (page: Page, title: string) =>
  page.locator('.van-picker-column__item').filter({ hasText: title, visible: true }).tap()
const send = (page: Page) => topPage(page).getByRole('button', { name: '提交报名' })
const picture = (name: string, buffer = pixel) => ({ name, mimeType: 'image/png', buffer })
async function fillIn(page: Page) {
  await field(page, '手机号').getByRole('textbox').fill('13912345678')
  await field(page, '想去的站点').getByRole('button').tap()
  await pick(page, '湖滨站')
  await topPage(page).getByRole('button', { name: '确认' }).tap()
  await field(page, '全职还是兼职').getByText('有空就跑').tap()
  await field(page, '能跑的时段').getByText('晚餐').tap()
}

it('keeps what was filled in until the form is complete, sends it once, and leads home', async () => {
  const { page, desk, faults } = await openApp('/pages/diy/index?id=form')
  await fillIn(page)
  // Tapping toggles: '晚餐' was chosen by `fillIn` and is taken out again, which leaves '午餐' and
  // '夜宵' for the sent form.
  for (const meal of ['午餐', '夜宵', '晚餐']) await field(page, '能跑的时段').getByText(meal).tap()

  // Shanghai has no cities between itself and its districts.
  const hometown = field(page, '老家')
  await hometown.getByRole('button').tap()
  // A province with cities comes first, so that the change to Shanghai has to replace columns
  // already drawn.
  await pick(page, '安徽省')
  await pick(page, '黄山市')
  await pick(page, '上海市')
  await pick(page, '徐汇区')
  await topPage(page).getByRole('button', { name: '确认' }).tap()
  await hometown.getByText('上海市徐汇区').waitFor()

  // The button is named by its hint while empty and by the date once chosen; the pattern finds it
  // in both states.
  const lastDay = field(page, '哪段时间跑不了').getByRole('button', { name: /到哪天为止|^\d/ })
  for (const day of ['14', '15']) {
    await lastDay.tap()
    await topPage(page).getByRole('gridcell', { name: day, exact: true }).tap()
    await expect.poll(() => lastDay.innerText()).toMatch(new RegExp(`^\\d{4}-\\d\\d-${day}$`))
    // Nobody has to name one.
    if (day === '14') await field(page, '哪段时间跑不了').getByLabel('清空').tap()
  }

  const choose = async (...pictures: ReturnType<typeof picture>[]) => {
    const chooser = page.waitForEvent('filechooser')
    await field(page, '健康证').getByText('上传图片').tap()
    await (await chooser).setFiles(pictures)
  }
  // Nine zero bytes are no image. The count of two further down shows that this file was not kept.
  await choose(picture('torn.png', Buffer.alloc(9)))
  await page.getByText('无法识别这张图片').waitFor()
  await choose(picture('front.png'), picture('back.png'))
  const pictures = field(page, '健康证').getByLabel('删除图片')
  await expect.poll(() => pictures.count()).toBe(2)
  await pictures.first().tap()

  await send(page).tap()
  await page.getByText('请填写姓名').waitFor()
  await page.getByRole('button', { name: '确定' }).tap()
  await hometown.getByText('上海市徐汇区').waitFor()
  // Two pictures less the deleted one: the refusal has cost none of the entries.
  expect(await pictures.count()).toBe(1)
  await field(page, '姓名').getByRole('textbox').fill('李强')

  const route = 'POST diyform/form/submit'
  // Holding the answer keeps the first sending open during the second tap, which must not cause
  // another request.
  const sending = await desk.holdNext(route)
  const sent: URLSearchParams[] = []
  page.on('request', (request) => {
    if (request.url().includes('op=submit')) sent.push(new URLSearchParams(request.postData()!))
  })
  await send(page).tap()
  await send(page).tap()
  await sending.answer()
  await page.getByRole('heading', { name: '报名成功' }).last().waitFor()
  expect(sent.length).toBe(1)
  const form = sent[0]!.get('page')!
  expect(form).toContain('"value":["午餐 10:30–13:30","夜宵 20:30–24:00"]')
  // Settings of layout and pickers have no place in what is sent.
  expect(form).not.toMatch(/cascader|componentStyle|labelColor|navigatorStatus/)

  await topPage(page).getByRole('button', { name: '确定' }).tap()
  await expect.poll(() => page.url()).toContain('/pages/home/index')
  expect(faults).toEqual([])
})

it('lets a form be sent again whose answer was lost', async () => {
  const { page, desk } = await openApp('/pages/diy/index?id=form')
  await fillIn(page)
  await field(page, '姓名').getByRole('textbox').fill('李强')
  // The form arrives though its answer does not, which is why the second sending is reported as an
  // update and not as a new entry.
  await desk.dropNext('POST diyform/form/submit')
  await send(page).tap()
  await page.getByText('网络不给力').waitFor()
  await page.getByRole('button', { name: '确定' }).tap()
  await send(page).tap()
  await page.getByRole('heading', { name: '报名资料已更新' }).last().waitFor()
})
