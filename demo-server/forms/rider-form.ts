/*
 * Describes the rider application as plain data: personal details, then work wishes, then optional
 * extras, each inner array being one section. The label is more than a caption, since answers are
 * matched to questions by it in the form's test. Questions without is_required can be left open:
 * the test sends no starting date and is accepted. Both district questions use the same tree, the
 * second one only down to the province.
 */
import { districts } from './districts'
import type { Form } from './form'

/**
 * Turns '江南站', '湖滨站' into [{ text: '江南站' }, { text: '湖滨站' }]. The text is also the answer that
 * comes back, so rewording an option changes which answers are accepted.
 */
const options = (...texts: string[]) => texts.map((text) => ({ text }))

/** Asks for everything that a form can ask for. */
export const riderForm: Form = {
  title: '骑手报名',
  head: { title: '来栗橙做骑手', subtitle: '时间自己定，跑一天结一天', thing: '🛵', tint: 'rose' },
  sections: [
    [
      { id: 'formInput', params: { label: '姓名', is_required: 1, placeholder: '请填写真实姓名' } },
      {
        id: 'formInput',
        params: {
          label: '手机号',
          is_required: 1,
          type: 'tel',
          desc: '站长会打这个号码约您见面',
          placeholder: '请填写 11 位手机号',
        },
      },
      { id: 'formDistrict', params: { label: '老家', placeholder: '省 / 市 / 区', cascader: districts } },
    ],
    [
      {
        id: 'formSelect',
        params: { label: '想去的站点', is_required: 1, placeholder: '请选择离您近的站点' },
        data: options('江南站', '湖滨站', '栗城火车站'),
      },
      {
        id: 'formRadio',
        params: { label: '全职还是兼职', is_required: 1 },
        data: options('全职，每周休一天', '兼职，有空就跑'),
      },
      {
        id: 'formCheckbox',
        params: { label: '能跑的时段', is_required: 1, desc: '可以多选', value: [] },
        data: options('早餐 6:30–9:30', '午餐 10:30–13:30', '晚餐 16:30–19:30', '夜宵 20:30–24:00'),
      },
      { id: 'formDate', params: { label: '哪天可以开始', placeholder: '请选择日期' } },
      {
        id: 'formDateRange',
        params: {
          label: '哪段时间跑不了',
          desc: '比如回老家过年，没有就不填',
          startPlaceholder: '从哪天起',
          endPlaceholder: '到哪天为止',
        },
      },
    ],
    [
      {
        id: 'formDistrict',
        params: {
          label: '在哪个省送过外卖',
          placeholder: '没送过就不选',
          type: 'province',
          cascader: districts,
        },
      },
      {
        id: 'formImage',
        params: { label: '健康证', desc: '还没有也能报名，站长带您去办', max: 3, value: [] },
      },
      { id: 'formTextarea', params: { label: '还想说点什么', placeholder: '有没有电动车、熟悉哪几条街……' } },
    ],
  ],
  button: '提交报名',
  thanks: '报名成功，站长两天内给您打电话',
}
