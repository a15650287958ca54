/*
 * Serves the sign-up of stores: the welcome page, the account step and the store's own form. The
 * account step is shared with other kinds of merchant and is merely bound to 'store' here. Later
 * steps call merchantOf first, which ends the call while there is no account, and the stage of the
 * application then decides the answer.
 */
import type { StoreQuestions } from '../../src/records/merchant-sign-up'
import { checkMobile, newPictureCode } from '../people/account/mobile-proof'
import { refuse, type Routes } from '../ask'
import { agreement } from '../information/agreements'
import { banner } from '../base/pictures'
import { channels } from '../town/channels'
import { accountStep, merchantOf } from './accounts'
import { applicationOf, applyForStore, progressOf, startAgain } from './sign-up'

/** What the app goes by: which step comes next, or how the application stands. */
const underReview = -1001
const formToFill = -1002

/**
 * Its functions are handed to the routes unbound, which works because they don't use this.
 */
const account = accountStep('store')

export default {
  'GET tovmo/store/settle/index': () => ({
    agreement: agreement('settle').agreement,
    top_background_image: banner({ title: '来栗橙开店', subtitle: '三步入驻，当天营业', thing: '🏪', tint: 'peach' }),
  }),

  'GET tovmo/store/settle': account.questions,
  'GET tovmo/store/settle/captcha': newPictureCode,
  'POST tovmo/store/settle': account.open,

  'GET tovmo/store/settle/store': (ask) => {
    // Each refuse below ends the call, so what follows it is reached in the remaining cases alone.
    const application = applicationOf(merchantOf('store', ask))
    const progress = progressOf(application)
    if (progress === 'open') return { message: `恭喜，${application!.store.title}已通过审核，可以开门营业了` }
    if (progress === 'review') refuse('资料审核中，请耐心等待', underReview)
    if (progress === 'refused') {
      // Must come before the refusal, which ends the call.
      startAgain(application!)
      refuse('审核未通过：缺少食品经营许可证，请补充后重新提交')
    }
    // The questions travel as data of a refusal, since the app chooses its next step by the code.
    refuse('请完善商家信息', formToFill, { ...storeForm() })
  },
  'POST tovmo/store/settle/store': (ask) => {
    const { title = '', address = '', location_x = '', location_y = '', telephone, qualification } = ask.data
    // Pictures and mobile are checked before anything is applied for, so bad input leaves no
    // application.
    const pictures = uploadsIn(qualification)
    applyForStore(merchantOf('store', ask), {
      title,
      address,
      location_x,
      location_y,
      telephone: checkMobile(telephone),
      pictures,
    })
    return { message: '提交成功，我们会尽快审核' }
  },
} satisfies Routes

/**
 * The key of a level is its first letter, as in A for A级（优秀）. Categories go two levels deep, from
 * those whose parent is 0 to their children.
 */
const storeForm = (): StoreQuestions => ({
  agreement: { value: agreement('settle').agreement },
  config: { qualification_verify_status: 1 },
  levels: ['A级（优秀）', 'B级（良好）', 'C级（一般）'].map((text) => ({ key: text.charAt(0), text })),
  categorys: childChannels(0).map((channel) => ({ ...channel, child: childChannels(channel.id) })),
})

const childChannels = (parent: number) =>
  channels.filter(({ parentId }) => parentId === parent).map(({ id, title }) => ({ id, title }))

/** The four slots as JSON text. Samples that were not replaced come along and don't count. */
export function uploadsIn(text = '[]'): (string | undefined)[] {
  try {
    const slots: { update?: number; filename?: string }[] = Object.values(JSON.parse(text))
    // A slot that doesn't count stays as undefined, so the others keep their places: of two slots
    // with just the second replaced, the result is undefined and its filename. Text that is no
    // JSON, or is null, ends in the refusal below.
    return slots.map((slot) => (Number(slot?.update) === 1 ? slot.filename : undefined))
  } catch {
    return refuse('图片上传有误，请重新上传')
  }
}
