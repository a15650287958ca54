/*
 * Holds the two verification forms and decides the applications sent with them. The outcome is
 * fixed when an application is stored, but auditResult tells it only once the waiting time is
 * over, computing the state from the clock at each call. A refused application stays until
 * reopenAudits clears it or a new one replaces it. The high level opens only after the basic one
 * has succeeded.
 */
import { addSeconds } from 'date-fns'
import type { NavTarget } from '../../src/records/platform'
import type { ResultMessage } from '../../src/records/result'
import { refuse } from '../ask'
import { now } from '../base/clock'
import { onMerge } from '../people/members'
import { districts } from './districts'
import type { Form } from './form'

export type AuditLevel = 'basic' | 'high'

/** What members tell of themselves to be trusted more. */
export const auditForms: Record<AuditLevel, Form> = {
  basic: {
    title: '基础认证',
    head: { title: '实名认证', subtitle: '认证后可以发布信息、申请成为骑手', thing: '🪪', tint: 'sky' },
    sections: [
      [
        { id: 'formInput', params: { label: '真实姓名', is_required: 1, placeholder: '与身份证一致' } },
        { id: 'formInput', params: { label: '身份证号', is_required: 1, placeholder: '18 位，末位可以是 X' } },
      ],
    ],
    button: '提交认证',
    thanks: '资料已提交',
  },
  high: {
    title: '高级认证',
    head: { title: '高级认证', subtitle: '提现额度更高，到账更快', thing: '🛡️', tint: 'honey' },
    sections: [
      [
        {
          id: 'formImage',
          params: { label: '手持身份证照片', is_required: 1, desc: '人脸和证件都要清晰', max: 1, value: [] },
        },
        {
          id: 'formDistrict',
          params: { label: '常住地区', is_required: 1, placeholder: '省 / 市 / 区', cascader: districts },
        },
        {
          id: 'formInput',
          params: { label: '紧急联系人电话', is_required: 1, type: 'tel', placeholder: '请填写 11 位手机号' },
        },
      ],
    ],
    button: '提交认证',
    thanks: '资料已提交',
  },
}

interface Application {
  /**
   * The wait is counted from here, so applying again at the same level starts it anew.
   */
  sentAt: Date
  /** Why it will be refused. */
  fault: string
}

/**
 * Keyed by member id, with at most one application for each level. It lives in memory and is gone
 * after a restart.
 */
const applications = new Map<string, Partial<Record<AuditLevel, Application>>>()
/**
 * The empty object is not stored, so changes have to be written back with applications.set.
 */
const applicationsOf = (memberId: string) => applications.get(memberId) ?? {}

/** Somebody looks at it within a few seconds. */
const isDecided = ({ sentAt }: Application) => addSeconds(sentAt, 15) <= now()

export function applyForAudit(memberId: string, level: AuditLevel, answers: Record<string, string[]>): void {
  const [number] = answers['身份证号'] ?? []
  // The high form does not ask for an identity number, so number is undefined there and the
  // application has no fault. An empty text is not undefined and fails the check.
  const fault = number === undefined || isIdNumber(number) ? '' : '身份证号与姓名不符，请核对后重新提交'
  applications.set(memberId, { ...applicationsOf(memberId), [level]: { sentAt: now(), fault } })
}

/** How the member's application stands; nothing before there is one. */
export function auditResult(memberId: string, level: AuditLevel): ResultMessage | undefined {
  const application = applicationsOf(memberId)[level]
  if (!application) return undefined
  const { title } = auditForms[level]
  const profile = { btnText: '查看个人信息', redirect: goTo('/core/pages/member/profile') }
  // This has to come before the look at fault, which is already known at sending and would
  // otherwise show at once.
  if (!isDecided(application)) {
    return { type: 'primary', message: '资料审核中', description: '很快就好，请稍后再来看看', ...profile }
  }
  return application.fault
    ? {
        type: 'error',
        message: `${title}未通过`,
        description: application.fault,
        redirect: 'reAudit',
        btnText: '重新提交',
      }
    : { type: 'success', message: `已通过${title}`, ...profile }
}

/** Nobody is verified twice who has not been verified once. */
export function checkAuditOrder(memberId: string, level: AuditLevel): void {
  // An application that is still being decided does not count as success, so the high level stays
  // shut during the wait as well as after a refusal.
  if (level === 'basic' || auditResult(memberId, 'basic')?.type === 'success') return
  const redirect = goTo('/core/pages/member/audit/basic')
  refuse({ type: 'warning', message: '请先完成基础认证', btnText: '去认证', redirect }, -6000)
}

const goTo = (path: string): NavTarget => ({ path, type: 'redirect' })

/** Opens the forms of refused applications again. */
export function reopenAudits(memberId: string): void {
  const { basic, high } = applicationsOf(memberId)
  // Drops an application only if it is both decided and faulty. One still waiting keeps its
  // sentAt, and one that succeeded stays valid.
  const keep = (application?: Application) =>
    application && isDecided(application) && application.fault ? undefined : application
  applications.set(memberId, { basic: keep(basic), high: keep(high) })
}

/** The last character of an identity number proves the others. */
function isIdNumber(text: string): boolean {
  const weights = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2]
  // Other characters make the total NaN, which does no harm, because the pattern below is tested
  // first. It also guarantees that text[17] exists. A remainder of 0 asks for 1, a remainder of 2
  // for X, in either case of the letter.
  const total = weights.reduce((total, weight, index) => total + weight * Number(text[index]), 0)
  return /^\d{17}[\dX]$/i.test(text) && '10X98765432'[total % 11] === text[17]!.toUpperCase()
}

onMerge((goneId, memberId) => {
  // Where both have applied at the same level, the application of the remaining member wins,
  // because it is spread last.
  applications.set(memberId, { ...applicationsOf(goneId), ...applicationsOf(memberId) })
  applications.delete(goneId)
})
