import { computed, getCurrentScope, reactive, watch } from 'vue'
import { getData, setData } from '@/controller/funcCommon'
import { onShow, type Host } from '@/page-stack/page'
import type { PictureCode } from '@/records/account'
import type { CallFlags, UrlOf } from '@/records/routes'
import { state } from '@/state'
import { useCountDown } from './count-down'
import { toast } from './utils/dialogs'
import { isValidMobile } from './utils/mobile'

export interface MobileProof {
  mobile: string
  /** Dialling code of the phone's country, without "+". */
  country: string
  /** Address of the picture code, and what the customer reads in it. */
  picture: string
  captcha: string
  /** The code that came by SMS. */
  code: string
  /** The platform wants mobiles proved; without it the number alone will do. */
  isNeeded: boolean
  /** The platform serves phones of several countries. */
  asksCountry: boolean
  /** A code is only sent to who reads a picture first. */
  readonly asksPicture: boolean
  readonly isWaiting: boolean
  readonly buttonText: string
  renewPicture(): void
  sendCode(): void
  /** What still keeps the form from being sent; nothing when all is there. */
  fault(): string
}

interface ProofOptions {
  /** The route that draws a new picture code. Forms for members can do without one. */
  pictureUrl?: UrlOf<'GET', PictureCode>
  /** Goes along with it. */
  pictureAsk?: CallFlags
  /** The form's own words where they differ. */
  noMobile?: string
  waiting?: string
  /** The first number of seconds that its button shows. */
  countsFrom?: 60 | 59
  codeMethod?: 'get' | 'post'
  /** The picture code is sent along with the form, too. */
  sendsPicture?: boolean
  /** A refused request for a code leaves the picture as it is. */
  keepsPicture?: boolean
  /** The form asks for no country: what was chosen for another one does not count. */
  withoutCountry?: boolean
}

/** Proves that a mobile is the customer's own: a picture code against robots, then a code by SMS. */
export function useMobileProof(host: Host, options: ProofOptions): MobileProof {
  const {
    noMobile = '请输入手机号',
    waiting = '秒后重新获取',
    countsFrom = 60,
    codeMethod = 'post',
    pictureUrl,
  } = options
  const { left, start } = useCountDown()
  let isSending = false
  let isDrawing = false
  const form = getCurrentScope()

  const proof: MobileProof = reactive({
    mobile: '',
    country: '',
    picture: '',
    captcha: '',
    code: '',
    isNeeded: true,
    asksCountry: false,
    asksPicture: !!pictureUrl,
    isWaiting: computed(() => left.value > 0),
    buttonText: computed(() => (left.value && left.value <= countsFrom ? `${left.value}${waiting}` : '获取验证码')),
    renewPicture() {
      // A late answer to a form that was built anew must not void the picture that the customer reads.
      // Nor must a second one: only the newest picture counts.
      if (!pictureUrl || !form?.active || isDrawing) return
      isDrawing = true
      void getData(host, {
        url: pictureUrl,
        data: options.pictureAsk,
        easy: 1,
        success: ({ captcha }) => (proof.picture = captcha),
      }).finally(() => (isDrawing = false))
    },
    sendCode() {
      if (proof.isWaiting || isSending) return
      const isCountryMissing = proof.asksCountry && !proof.country
      const fault = isCountryMissing ? '请选择手机号归属地' : numberFault(proof.mobile, noMobile) || pictureFault()
      if (fault) return toast(fault)
      isSending = true
      const wish = {
        url: 'system/common/code' as const,
        isQuestion: true,
        data: {
          mobile: proof.mobile,
          ...(pictureUrl ? { captcha: proof.captcha } : { check_captcha: 0 as const }),
          country_code: options.withoutCountry ? undefined : proof.country,
        },
        success() {
          start(60)
          toast('验证码发送成功, 请注意查收')
        },
        fail() {
          if (!options.keepsPicture) proof.renewPicture()
          return false
        },
      }
      void (codeMethod === 'get' ? getData(host, wish) : setData(host, wish)).finally(() => (isSending = false))
    },
    fault: () =>
      numberFault(proof.mobile, '手机号不能为空') ||
      (options.sendsPicture ? pictureFault() : '') ||
      (proof.isNeeded && !proof.code ? '请输入短信验证码' : ''),
  })

  // What was read in the picture before does not count any more.
  watch(
    () => proof.picture,
    () => (proof.captcha = ''),
  )

  const pictureFault = () => (proof.captcha || !pictureUrl ? '' : '请输入图形验证码')

  // Chosen on a page of its own.
  onShow(() => {
    if (state.v_country.code && !options.withoutCountry) proof.country = String(state.v_country.code)
  })
  return proof
}

const numberFault = (mobile: string, missing: string) =>
  mobile ? (isValidMobile(mobile) ? '' : '手机号格式错误') : missing
