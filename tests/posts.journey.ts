/*
 * Takes the posts through a whole life in the app: one member writes, pays for and publishes a
 * post, a second one finds it and comments, and the writer answers, edits and deletes. A shorter
 * journey checks the search history kept in localStorage. The two members use phones of their own
 * and meet only through the platform, so the nickname inside the post is what the reader searches
 * for. The steps build on each other: payment comes before the judging, and the judging before the
 * post can be found.
 */
import { expect, it } from 'vitest'
import { enrolMember } from './desk'
import { pay } from './ordering'
import { addPicture, openApp, topPage, usePhone } from './phone'

usePhone()

it('publishes a post that was paid and passed; others answer it, and words stay words', async () => {
  // The remainder is the last five digits of the clock in milliseconds, so 1234567 gives 34567. It
  // keeps the search below from finding posts of an earlier run.
  const nickname = `落地灯${Date.now() % 100_000}`
  // The tag would set the page title to 1 if it were ever drawn as HTML, which the check of both
  // titles further down would notice. The code in brackets is there because the list shows it as
  // something other than text, while the form must give it back unchanged.
  const words = `<img src=x onerror="document.title=1"> ${nickname} 便宜出[微笑]`
  const [writer, reader] = await Promise.all([enrolMember({ nickname }), enrolMember({ nickname: '<b>小云</b>' })])
  const writing = await openApp('/gohome/pages/tongcheng/publish/index', { member: writer })
  // A locator is looked up anew at each use, so this one constant follows the writer from the form
  // to the checkout, the list and the details.
  const mine = topPage(writing.page)

  await mine.getByText('求职招聘').tap()
  await mine.getByRole('button', { name: '确认', exact: true }).tap()
  const submit = mine.locator('button[type=submit]')
  const mobile = mine.locator('.van-field', { hasText: '联系方式' }).locator('input')
  await expect.poll(() => submit.innerText()).toBe('确认发布(￥5)')
  await submit.tap()
  await writing.page.getByText('请输入内容').waitFor()
  await mine.getByPlaceholder('请输入信息内容').fill(words)
  await addPicture(mine.getByText('添加图片').last())
  await mine.getByLabel('删除图片').waitFor()
  await mine.getByText('兼职').tap()

  // The first price comes late, and is another one by then.
  const quote = 'GET tongcheng/publish/post'
  await mobile.fill('13900001111')
  // The hold has to be in place before the tap on three days, as it takes the next request for a
  // price. The request for seven days then passes it and brings ￥15, and only after that is the
  // older answer let go.
  const price = await writing.desk.holdNext(quote)
  await mine.getByText('置顶3天').tap()
  await mine.getByRole('radio', { name: '置顶7天' }).tap()
  await expect.poll(() => submit.innerText()).toBe('确认发布(￥15)')
  await price.answer()
  // The button reads ￥15 already, so polling would succeed at once and prove nothing. The pause
  // gives the late answer time to overwrite the price or the typed number, if it could.
  await writing.page.waitForTimeout(300)
  expect(await submit.innerText()).toBe('确认发布(￥15)')
  expect(await mobile.inputValue()).toBe('13900001111')

  const sending = await writing.desk.holdNext('POST tongcheng/publish/post')
  // The answer is held back, so the second click falls while the first request is still under way.
  // That it makes no second post shows in the count of one article below.
  await submit.dblclick()
  await sending.answer()
  await mine.getByText('余额支付').waitFor()
  // The app's route and its query stand behind the #, where the address's own search part does not
  // reach, so the text after the last question mark is parsed. Without an order_id this gives
  // 'null', which becomes NaN and fails the next check.
  const id = String(new URLSearchParams(writing.page.url().split('?').pop()).get('order_id'))
  expect(Number(id)).toBeGreaterThan(7_000_000)
  await pay(writing.page)
  await mine.getByText('我的发布').waitFor()
  await mine.locator('article').getByText('审核中').waitFor()
  await mine.getByText(words.replace('[微笑]', '')).waitFor()
  expect(await mine.locator('article').count()).toBe(1)

  const result = `/gohome/pages/tongcheng/searchResult?keyword=${nickname}`
  const reading = await openApp(result, { member: reader })
  const theirs = topPage(reading.page)
  // Paid but not yet judged, the post must not be found. This search also makes sure that the
  // later hit is due to the judging.
  await theirs.getByText('未搜索到符合条件的帖子').waitFor()
  await writing.desk.order({ judgePosts: { memberId: String(writer.uid), isFit: true } })
  // The added parameter makes this address differ from the one the reader is already at, so it
  // counts as a new visit with a new search.
  await reading.open(`${result}&again=1`)
  const card = theirs.locator('article')
  await card.getByText('置顶').waitFor()
  await card.getByText('觉得好玩就说两句').tap()
  await theirs.getByPlaceholder('说点什么...').fill('还在吗<i>？')
  await theirs.getByRole('button', { name: '发表' }).tap()
  await reading.page.getByText('评论成功').waitFor()
  // The nickname is in the words of the post as well as being the writer's name, so it can match
  // more than once on the card.
  await card.getByText(nickname).last().tap()
  await theirs.getByText('还在吗<i>？').waitFor()
  // The reader's nickname has tags in it too, and they have to be shown as typed.
  expect(await theirs.getByText('<b>小云</b>').count()).toBe(1)

  await writing.open(`/gohome/pages/tongcheng/detail?trade_id=${id}`)
  await mine.getByText('还在吗<i>？').tap()
  await mine.getByPlaceholder('回复<b>小云</b>').fill('在的')
  await mine.getByRole('button', { name: '发表' }).tap()
  await mine.getByText('在的', { exact: true }).waitFor()
  await mine.getByLabel('删除').tap()
  await writing.page.getByRole('button', { name: '确定' }).tap()
  await writing.page.getByText('删除成功').waitFor()
  // Deleting takes away the answer alone; the comment it belonged to must still be there on the
  // next line.
  await expect.poll(() => mine.getByText('在的', { exact: true }).count()).toBe(0)
  await mine.getByText('还在吗<i>？').waitFor()

  // Had the tag in the post run on either phone, that title would be 1.
  expect([await writing.page.title(), await reading.page.title()]).toEqual(['帖子详情', '帖子详情'])
  expect([...writing.faults, ...reading.faults]).toEqual([])

  // Who no longer wants to be called is not asked for a number again, nor given one.
  await writing.open('/gohome/pages/tongcheng/publish/list?again=1')
  await mine.getByRole('button', { name: '编辑' }).tap()
  await expect.poll(() => mobile.inputValue()).toBe('13900001111')
  await mobile.fill('')
  await mine.getByRole('button', { name: '确认修改' }).tap()
  await mine.getByText('帖子详情').waitFor()
  await writing.open('/gohome/pages/tongcheng/publish/list?again=2')
  await mine.getByRole('button', { name: '编辑' }).tap()
  await expect.poll(() => mine.getByPlaceholder('请输入信息内容').inputValue()).toBe(words)
  // The words above have been filled in by now, so an empty number here means that none was saved,
  // not that the form is still loading.
  expect(await mobile.inputValue()).toBe('')

  await writing.open('/gohome/pages/tongcheng/publish/list?again=3')
  await mine.getByText('我的发布').waitFor()
  await mine.getByRole('button', { name: '删除' }).tap()
  await writing.page.getByRole('button', { name: '确定' }).tap()
  await mine.getByText('还没有发布任何信息').first().waitFor()
})

it('keeps the posts’ search history apart from that of a store', async () => {
  const { page } = await openApp('/gohome/pages/tongcheng/search')
  // Both histories live under one key: goods by store id, and the posts as a plain list. They are
  // planted from outside, so the page must be reloaded to start from them.
  await page.evaluate(() =>
    localStorage.setItem('isearchHistory', JSON.stringify({ goods: { 1: ['粉'] }, tongcheng: ['旧沙发'] })),
  )
  await page.reload()
  const top = topPage(page)
  await top.getByRole('button', { name: '旧沙发' }).tap()
  await expect.poll(() => top.getByPlaceholder('请输入帖子内容').inputValue()).toBe('旧沙发')
  await top.getByPlaceholder('请输入帖子内容').fill('山地车')
  await top.getByRole('button', { name: '搜索', exact: true }).tap()
  await top.locator('article', { hasText: '山地车' }).waitFor()
  await page.goBack()
  await top.getByRole('button', { name: '山地车' }).waitFor()
  await top.getByLabel('清除历史记录').tap()
  await page.getByRole('button', { name: '确定' }).tap()
  await expect.poll(() => top.getByText('历史搜索').count()).toBe(0)
  // The exact text shows two things: the posts' entry is gone altogether, not left as an empty
  // list, and the store's words are untouched.
  expect(await page.evaluate(() => localStorage.getItem('isearchHistory'))).toBe('{"goods":{"1":["粉"]}}')
})
