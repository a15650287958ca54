/*
 * Shows forms to customers and takes them back filled in, both the ordinary ones and those by
 * which a member applies for an audit level. Either kind is drawn by formPage, which writes the
 * form's id into the submit button. The submit route reads that id back, checks each question with
 * readAnswer and passes the answers to applyForAudit or keeps them in entries, which lasts as long
 * as the process.
 */
import type { DiyPageReply, MemberAudit } from '../../src/records/decorated-page'
import { refuse, type Ask, type Routes } from '../ask'
import { composePage } from '../pages/compose'
import { readAnswer, type Filled } from './answers'
import { formPage, type Form } from './form'
import { applyForAudit, auditForms, auditResult, checkAuditOrder, reopenAudits, type AuditLevel } from './member-audit'
import { riderForm } from './rider-form'

const forms = new Map<string, Form>([['rider', riderForm]])

function auditPage(level: AuditLevel, ask: Ask): MemberAudit {
  // Runs before the page is composed, so a level whose turn has not come can be refused without
  // one.
  checkAuditOrder(ask.memberId(), level)
  return { ...composePage(formPage(level, auditForms[level]), ask), message: auditResult(ask.memberId(), level) }
}
/**
 * Own keys only, because the result is used as an index into auditForms.
 */
const isAuditLevel = (id: string): id is AuditLevel => Object.hasOwn(auditForms, id)

/** What customers have sent, by form and customer; who sends a form again corrects it. */
const entries = new Map<string, Record<string, string[]>>()

/** Shown in place of a form that can no longer be filled in. */
const closed = {
  type: 'warning',
  message: '报名已经结束',
  description: '下次早点来，我们等您',
  btnText: '去首页看看',
  redirect: '/pages/home/index',
}

export default {
  'GET diyform/form': (ask): DiyPageReply => {
    const { id = '' } = ask.data
    const form = forms.get(id) ?? refuse(closed, -6000)
    return composePage(formPage(id, form), ask)
  },

  'GET tovmo/member/audit/basic': (ask) => auditPage('basic', ask),
  'GET tovmo/member/audit/high': (ask) => auditPage('high', ask),
  'POST tovmo/member/audit/reaudit': ({ memberId }) => {
    reopenAudits(memberId())
    return '请重新填写'
  },

  'POST diyform/form/submit': ({ data, customer, memberId }) => {
    const fields = fieldsIn(data)
    // Without a submit button this becomes the text "undefined", which names no form and so ends
    // in the refusal below.
    const id = String(fields.find((field) => field.id === 'formSubmit')?.params?.form)
    const form = isAuditLevel(id) ? auditForms[id] : (forms.get(id) ?? refuse('报名已经结束'))
    // Goes by the form's own questions, not by what was sent: added fields are ignored, and a
    // field left out reaches readAnswer as undefined and is refused if required. Questions are
    // matched and stored by label, so labels have to be unique within a form.
    const answers = form.sections.flat().map((question): [string, string[]] => {
      const { label } = question.params
      return [label, readAnswer(question, fields.find(({ params }) => params?.label === label)?.params)]
    })

    if (isAuditLevel(id)) {
      applyForAudit(memberId(), id, Object.fromEntries(answers))
      return form.thanks
    }
    const key = `${id} ${customer.id}`
    // Has to be asked before the set below, or the first entry would already count as a
    // correction.
    const isCorrection = entries.has(key)
    entries.set(key, Object.fromEntries(answers))
    return isCorrection ? '报名资料已更新' : form.thanks
  },
} satisfies Routes

interface SentField {
  id?: string
  params?: Filled & { label?: string; form?: string }
}

/** The page comes back as JSON text, with the customer's answers in it. */
function fieldsIn({ page = '' }: Ask['data']): SentField[] {
  // The try also covers JSON that lacks data or items, where reading on throws. Empty items are
  // dropped because the submit route reads properties of each field.
  try {
    return Object.values<SentField>(JSON.parse(page).data.items).filter(Boolean)
  } catch {
    return refuse('表单没有收到，请重新打开页面')
  }
}
