/*
 * Exercises the pages of local shops and posts: filtering and sorting the shops, liking and
 * commenting, and looking at pictures. shopsToTheEnd gives the first test its evidence, walking
 * down the list until the closing line and returning the titles it met. The tests on posts instead
 * compare the counters in a post's footer before and after an action.
 */
import type { Page } from 'playwright-core'
import { expect, it } from 'vitest'
import { openApp, signIn, topPage, usePhone } from './phone'

usePhone()

/** Titles of the shops from the top of the page to its end. */
async function shopsToTheEnd(page: Page) {
  // Steps overlap, so the same title is read several times; the set keeps it once and in the order
  // of first sight. Two shops of the same title would count as one.
  const titles = new Set<string>()
  const scroller = topPage(page).locator('.page-scroller')
  let isAtEnd = false
  for (let top = 0; !isAtEnd; top += 400) {
    await scroller.evaluate((element, top) => element.scrollTo(0, top), top)
    await page.waitForTimeout(100)
    // Collected at every step rather than once at the end, so a title counts even if its row is
    // gone by then.
    for (const title of await topPage(page).locator('article h3').allInnerTexts()) titles.add(title)
    // Both conditions are needed: the bottom is also reached while more shops are still loading,
    // and the closing line alone does not prove that the last rows were passed. The 2 pixels allow
    // for fractions: 1199.5 + 800 is 1999.5, enough for a height of 2000.
    isAtEnd = await scroller.evaluate(
      (element) =>
        element.scrollTop + element.clientHeight > element.scrollHeight - 2 &&
        element.textContent!.includes('我是有底线的'),
    )
  }
  return [...titles]
}

it('goes on with the shops of the chosen category, whatever was marked and left', async () => {
  const { page, faults } = await openApp('/pages/diy/index?id=good-shops')
  const top = topPage(page)
  const panel = top.getByRole('dialog')
  // Taps the names in the given order. The last one has to close the panel, or the wait below
  // fails.
  const choose = async (...names: string[]) => {
    await top.getByRole('button', { name: '筛选' }).first().tap()
    for (const name of names) await panel.getByRole('button', { name, exact: true }).tap()
    await panel.waitFor({ state: 'hidden' })
  }

  await choose('美食', '确定')
  // Cancelling leaves the list on the food category, though other categories were marked.
  await choose('宠物', '洗护寄养', '取消')
  const food = await shopsToTheEnd(page)
  expect(food.length).toBeGreaterThan(15)
  expect(food).toContain('听雨茶舍')
  expect(food).not.toContain('喵星旅馆')

  // Nothing is marked anew here: the marks left by the cancelled visit are still there, and
  // confirming applies them.
  await choose('确定')
  // Each attempt walks the whole list again, as the old shops may still be showing during the
  // first.
  await expect.poll(() => shopsToTheEnd(page)).toEqual(['喵星旅馆', '汪小姐洗护'])
  // Sorting by rating also drops the category, hence the far longer list.
  await top.getByRole('button', { name: '评分优先' }).tap()
  await expect.poll(async () => (await shopsToTheEnd(page)).length).toBeGreaterThan(45)
  // The bar is at hand at the end, too, and leads back to the first shop.
  await top.getByRole('button', { name: '最新入驻' }).tap()
  await expect.poll(async () => (await top.locator('article').first().boundingBox())?.y).toBeGreaterThan(0)
  await choose('咖啡茶馆', '确定')
  // Sorted on both sides, since only the membership of the category matters here and not the
  // order.
  await expect.poll(async () => (await shopsToTheEnd(page)).sort()).toEqual(['听雨茶舍', '早安咖啡车', '转角咖啡'])
  expect(faults).toEqual([])
})

it('takes one like and one comment from a member, and shows words as words', async () => {
  const { page, desk, faults, open } = await openApp('/pages/diy/index?id=posts')
  const post = topPage(page).locator('article', { hasText: '东门社区小刘' }).first()
  const like = post.locator('footer button')
  // A guest's tap leads to signing in, which ends on the home page. The posts are therefore opened
  // again, and the count is read only after that.
  await like.tap()
  await signIn(page)
  await expect.poll(() => page.url()).toContain('/pages/home/index')
  await open('/pages/diy/index?id=posts')

  const likes = Number(await like.innerText())
  await like.tap()
  await page.getByText('点赞成功').waitFor()
  await like.tap()
  await page.getByText('您已经点过赞了').waitFor()
  expect(Number(await like.innerText())).toBe(likes + 1)

  // Taken as markup, this would add a picture whose failure sets the title to 1. Taken as words,
  // it appears as typed.
  const words = '<img src=x onerror="document.title=1"> 加油'
  await post.getByText('觉得好玩就说两句').tap()
  const dialog = topPage(page).getByRole('dialog')
  const send = dialog.getByRole('button', { name: '发表' })
  await send.tap()
  await page.getByText('你好像什么也没说').waitFor()
  await dialog.getByPlaceholder('说点什么...').fill(words)
  await dialog.getByLabel('表情').tap()
  await dialog.getByAltText('[OK]').tap()

  const route = 'POST tongcheng/index/comment'
  await desk.refuseNext(route, '您说得太快了')
  await send.tap()
  await page.getByText('您说得太快了').waitFor()
  // A refused comment stays in the field, with the emoticon written as [OK] at its end.
  expect(await dialog.getByPlaceholder('说点什么...').inputValue()).toBe(`${words}[OK]`)
  // Holds back the answer so that the second tap falls while the first is still under way; it must
  // not send another comment.
  const sending = await desk.holdNext(route)
  await send.tap()
  await dialog.locator('.van-button--danger').tap()
  await sending.answer()
  await page.getByText('评论成功').waitFor()
  await dialog.waitFor({ state: 'hidden' })

  await page.reload()
  const comment = post.locator('li', { hasText: words })
  await comment.waitFor()
  // One comment in spite of two taps, and one picture, which is the emoticon. Markup taken
  // literally as HTML would have added a second.
  expect([await comment.count(), await comment.locator('img').count()]).toEqual([1, 1])
  expect(await page.title()).not.toBe('1')
  expect(faults).toEqual([])
})

it('opens pictures and long texts in their place, and counts who looks', async () => {
  const { page } = await openApp('/pages/diy/index?id=posts')
  const address = page.url()
  const post = topPage(page).locator('article', { hasText: '馒头的姐姐' }).first()
  const looks = async () => Number((await post.locator('footer span').last().innerText()).trim())
  await post.getByText('查看全文').tap()
  await post.getByText('收起').tap()
  // Read after the text was unfolded and folded, so the increase of one belongs to opening the
  // picture.
  const before = await looks()
  await post.getByLabel('查看图片').nth(1).tap()
  await page.getByText('2 / 3').waitFor()
  await page.locator('.van-image-preview').tap()
  await expect.poll(looks).toBe(before + 1)
  expect(page.url()).toBe(address)
})
