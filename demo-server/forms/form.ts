import type { FormFieldKind, FormFieldParams, FormOption } from '../../src/records/form'
import type { Block, Layout } from '../pages/layout'
import { grey, ink, red } from '../pages/look'
import { banner, type Banner } from '../base/pictures'

/** A form as the operator has written it. */
export interface Form {
  title: string
  head: Banner
  /** Each stands on a card of its own. */
  sections: Question[][]
  button: string
  /** What customers read once they have sent it. */
  thanks: string
}

export interface Question {
  id: FormFieldKind
  params: FormFieldParams & { label: string }
  data?: FormOption[]
}

/** The page on which customers fill in a form. Its button knows which one it sends. */
export const formPage = (id: string, form: Form): Layout => ({
  settings: {
    title: form.title,
    background: '#f5f5f5',
    navigatorStatus: 1,
    navigationtextcolor: ink,
    navigationbackground: '#ffffff',
    navigationScrollBackground: '#ffffff',
  },
  blocks: () => [
    { id: 'img_card', params: { imgurl: banner(form.head) }, componentStyle: { margin: '10px 12px' } },
    ...form.sections.flatMap((section) => section.map((question, index) => toBlock(question, index, section.length))),
    {
      id: 'formSubmit',
      params: { btnText: form.button, form: id },
      style: { btnColor: '#ffffff', btnBackground: red },
      componentStyle: { margin: '20px 12px' },
    },
  ],
})

/** The questions of a section look like one card. */
function toBlock({ id, params, data }: Question, index: number, count: number): Block {
  const [top, bottom] = [index === 0, index === count - 1].map((isEdge) => (isEdge ? '10px' : '0'))
  return {
    id,
    params: { ...params },
    style: { labelColor: ink, descColor: grey, placeholderColor: grey },
    componentStyle: {
      margin: `0 12px ${bottom}`,
      padding: `14px 12px ${index === count - 1 ? 14 : 4}px`,
      background: '#ffffff',
      borderRadius: `${top} ${top} ${bottom} ${bottom}`,
    },
    data,
  }
}
