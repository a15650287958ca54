import { createHash, randomUUID } from 'node:crypto'
import type { MemberProfile } from '../src/records/platform'
import type { Customer } from './ask'
import { enrol, findMember, type Member } from './members'
import { picture } from './pictures'
import { isSignedBy, signatureOf } from './secret'
import { surroundings } from './surroundings'

/** Enough to know the member again after a restart, when the platform has forgotten everything else. */
interface Token extends Pick<Member, 'id' | 'mobile' | 'nickname'> {
  since: number
}

export function profileOf(member: Member): MemberProfile {
  const { id, mobile, nickname } = member
  const token: Token = { id, mobile, nickname, since: Date.now() }
  const text = Buffer.from(JSON.stringify(token)).toString('base64url')
  return {
    token: `${text}.${signatureOf(text)}`,
    uid: id,
    realname: nickname,
    nickname,
    avatar: picture(member.portrait),
    mobile,
  }
}

const startedAt = Date.now()

function memberWith(istate: string): Member | undefined {
  const [text = '', signature = ''] = istate.split('.')
  if (!isSignedBy(text, signature)) return undefined
  const { since, ...known }: Token = JSON.parse(Buffer.from(text, 'base64url').toString())
  if (since <= surroundings().desk.signedInSince) return undefined
  // Who signed in since the start and is gone now has been merged into another account.
  return findMember(known.id) ?? (since < startedAt ? enrol(known) : undefined)
}

const guestPrefix = 'kixsid-'

/** Who calls: the member of `istate`, else the guest of `state`, else somebody new. */
export function customerWith({ istate, state }: Record<string, string | undefined>): Customer {
  const member = istate && memberWith(istate)
  if (member) return { id: member.id, isMember: true }
  const sessionId = state?.startsWith(guestPrefix) ? state.slice(guestPrefix.length) : ''
  return { id: `guest-${sessionId || lastingId(istate) || randomUUID()}`, isMember: false }
}

/** An app that keeps sending an expired token stays the same guest all the while. */
function lastingId(istate: string | undefined): string {
  return istate ? createHash('sha256').update(istate).digest('hex').slice(0, 32) : ''
}

/** What a guest's app keeps and sends back as `state`. */
export function sessionIdOf(customer: Customer): string | undefined {
  return customer.isMember ? undefined : customer.id.replace(/^guest-/, '')
}
