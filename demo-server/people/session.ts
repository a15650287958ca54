import { createHash, randomUUID } from 'node:crypto'
import type { MemberProfile } from '../../src/records/platform'
import type { Customer } from '../ask'
import { avatarOf, enrol, findMember, isGone, type Member } from './members'
import { addToGlobal } from '../base/global'
import { isSignedBy, signatureOf } from '../base/secret'
import { surroundings } from '../base/surroundings'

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
    avatar: avatarOf(member),
    mobile,
  }
}

const ended = new Set<string>()

const listeners: ((token: string) => void)[] = []
/** Runs when a phone has signed out. */
export const onSignOut = (run: (token: string) => void): void => void listeners.push(run)

export function endSession({ token }: Customer): void {
  if (!token) return
  ended.add(token)
  listeners.forEach((run) => run(token))
}

function memberWith(istate: string): Member | undefined {
  const [text = '', signature = ''] = istate.split('.')
  if (!isSignedBy(text, signature) || ended.has(istate)) return undefined
  const { since, ...known }: Token = JSON.parse(Buffer.from(text, 'base64url').toString())
  if (since <= surroundings().desk.signedInSince) return undefined
  return isGone(known.id) ? undefined : (findMember(known.id) ?? enrol(known))
}

const guestPrefix = 'kixsid-'

/** Who calls: the member of `istate`, else the guest of `state`, else somebody new. */
export function customerWith({ istate, state }: Record<string, string | undefined>): Customer {
  const member = istate && memberWith(istate)
  if (member) return { id: member.id, isMember: true, token: istate }
  const sessionId = state?.startsWith(guestPrefix) ? state.slice(guestPrefix.length) : ''
  return { id: `guest-${sessionId || lastingId(istate) || randomUUID()}`, isMember: false }
}

/** An app that keeps sending an expired token stays the same guest all the while. */
function lastingId(istate: string | undefined): string {
  return istate ? createHash('sha256').update(istate).digest('hex').slice(0, 32) : ''
}

addToGlobal(({ customer }) => {
  const member = customer.isMember ? findMember(customer.id) : undefined
  return {
    // What a guest's app keeps and sends back as `state`.
    sessionid: customer.isMember ? undefined : customer.id.replace(/^guest-/, ''),
    inviteid: member?.id,
    isBindMobile: member?.mobile ? 1 : 0,
    bind_mobile_type: 'sys',
    isGetUserInfo: 0,
    bind_mobile: member && !member.mobile ? { show: 1, isverifymobile: 1 } : undefined,
  }
})
