import { ref, shallowRef } from 'vue'
import { extend, num, toast } from '@/common/utils/util'
import type { Refusal } from '@/controller/funcCommon'
import { openForm } from '@/controller/guard'
import type { Page } from '@/page-stack/page'
import type { ResultMessage } from '@/records/result'

interface Application<Questions> {
  newQuestions(): Questions
  /** The page that makes the merchant's account, which comes first. */
  account: string
  /** Where the merchant goes from a result. */
  home: string
  /** What the fee is to the cashier, where there is one. */
  orderType?: string
}

/** The last page of every merchant sign-up: what the platform asks of the store, and how the application stands. */
export function useApplication<Questions extends object>(
  page: Page,
  { newQuestions, account, home, orderType }: Application<Questions>,
) {
  /** None until there is something to fill in. */
  const questions = shallowRef<Questions>()
  const result = ref<ResultMessage>({})

  const tell = (type: ResultMessage['type'], message: string, btnText = '确定', redirect = home) => {
    result.value = { type, message, btnText, redirect }
  }

  function showForm({ record, ...why }: Refusal, shown: Questions) {
    questions.value = extend({ ...shown }, { ...why, ...record })
    result.value = {}
    openForm(page)
  }

  /** The platform's numbers say which step comes next. */
  function onRefused(why: Refusal) {
    const { errno, message, record } = why
    switch (num(errno)) {
      case -1000:
        return toast(message, { path: account, type: 'redirect' })
      case -1001:
      case -1004:
      case -1005:
        return tell('primary', String(record?.message ?? message))
      case -1002:
        if (questions.value) toast(message)
        return showForm(why, questions.value ?? newQuestions())
      case -1006: {
        const cashier = `/core/pages/public/pay?order_type=${orderType}&order_id=${record?.order_id ?? message}`
        return tell('primary', String(record?.message ?? '商户入驻申请待支付,请先进行支付'), '前去支付', cashier)
      }
      default:
        toast(message)
    }
  }

  /**
   * The same for the question how the application stands. It must not end on an empty page, nor is there anything to say
   * about a form that is being filled in.
   */
  function onLoadRefused(why: Refusal) {
    if (num(why.errno) === -1) tell('error', why.message, '返回')
    else if (num(why.errno) === -1002) showForm(why, newQuestions())
    else onRefused(why)
  }

  return { questions, result, tell, onLoadRefused, onRefused }
}
