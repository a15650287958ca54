/*
 * Plays the rider form through the two routes the app uses: a GET hands out the form, the test
 * writes answers into its items, and a POST sends the whole page back as JSON. Answers are matched
 * to questions by label, so relabelling a question in the form breaks them here. The other cases
 * send wrong answers, ask for an unknown form and submit pages that hold no form.
 */
import { expect, it } from 'vitest'
import type { DiyPageReply } from '../../src/records/decorated-page'
import { call } from '../desk/caller'

type Params = Record<string, unknown>

const complete: Record<string, Params> = {
  姓名: { value: '李强' },
  手机号: { value: '13912345678' },
  老家: { value: '上海市黄浦区' },
  想去的站点: { value: '江南站' },
  全职还是兼职: { value: '兼职，有空就跑' },
  能跑的时段: { value: ['午餐 10:30–13:30'] },
  哪段时间跑不了: { startValue: '2027-02-01', endValue: '' },
  健康证: { value: [{ url: 'http://town/a.jpg', filename: 'a.jpg' }] },
}

/** Fills in the form as the app was sent it, and sends it back. */
async function send(state: string, changes: Record<string, Params> = {}): Promise<unknown> {
  // Both calls share this state, which is how a second sending is recognised as a correction of
  // the first.
  const session = { state }
  const { message } = await call<DiyPageReply>('GET diyform/form', { id: 'rider' }, { session })
  const { diy } = message.message
  for (const { params } of Object.values(diy.data.items)) {
    const label = String(params.label)
    // Later arguments win, so a change replaces single fields and leaves the rest of the complete
    // answer in place.
    Object.assign(params, complete[label], changes[label])
  }
  return (await call('POST diyform/form/submit', { page: JSON.stringify(diy) }, { session })).message.message
}

it('takes a form that is filled in, and later a corrected one in its place', async () => {
  expect(await send('kixsid-rider-1')).toContain('报名成功')
  expect(await send('kixsid-rider-1', { 姓名: { value: '李小强' } })).toContain('更新')
  expect(await send('kixsid-rider-2')).toContain('报名成功')
})

// The first row also sends is_required: 0 and is still refused, so the flags in a submitted page
// do not count. The last row changes only endValue: with the startValue 2027-02-01 from the
// complete answers, the range ends a day before it begins.
it.each<[string, Params, string]>([
  ['姓名', { value: ' ', is_required: 0 }, '请填写姓名'],
  ['能跑的时段', { value: [] }, '请选择能跑的时段'],
  ['手机号', { value: '12345' }, '手机号格式错误'],
  ['想去的站点', { value: '月球站' }, '想去的站点有误，请重新选择'],
  ['老家', { value: '浙江省黄浦区' }, '老家有误，请重新选择'],
  ['哪天可以开始', { value: '2027-02-30' }, '哪天可以开始有误，请重新选择'],
  ['哪段时间跑不了', { endValue: '2027-01-31' }, '哪段时间跑不了有误，请重新选择'],
])('goes by its own questions: %s %o', async (label, answer, refusal) => {
  expect(await send('kixsid-rider-3', { [label]: answer })).toBe(refusal)
})

it('says on a page of its own that a form is closed, and refuses what is no form', async () => {
  // Plain objects inherit a property of this name, so looking up a form by id must not find it.
  expect((await call('GET diyform/form', { id: 'constructor' })).message).toMatchObject({
    errno: -6000,
    message: { redirect: '/pages/home/index' },
  })
  for (const page of ['', 'null', '{"data":{"items":{}}}', '{"data":{"items":[null]}}']) {
    expect((await call('POST diyform/form/submit', { page })).message.errno).toBe(-1)
  }
})
