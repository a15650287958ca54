import type { PictureCode } from './account'
import type { Figure, PageAsk } from './platform'

/** Whoever brings a new customer gets a red packet, and so does the friend. In yuan. */
export interface ShareRedpacketCampaign {
  /** The most that a friend can get. */
  follow_redpacket_max: Figure
  /** The most that the inviter can get for one friend. */
  share_redpacket_max: Figure
  /** Above 0 = the inviter's comes once the friend's order is done, else when it is placed. */
  member_limit: Figure
  /** HTML. */
  agreement: string
}

export const newShareRedpacketCampaign = (): ShareRedpacketCampaign => ({
  follow_redpacket_max: '',
  share_redpacket_max: '',
  member_limit: 0,
  agreement: '',
})

export interface InvitedFriend {
  id: Figure
  avatar: string
  nickname: string
  /** 1 = has ordered. */
  status: Figure
  addtime_cn: string
  share_redpacket_discount: Figure
}

export interface Inviter {
  id: Figure
  avatar: string
  nickname: string
  /** Friends. */
  total: Figure
}

/** What somebody sees who was invited. */
export interface InvitationPage extends PictureCode {
  /** The inviter. */
  member?: { avatar?: string }
  /** The platform's name. */
  mall_title: string
  redPacket?: Partial<ShareRedpacketCampaign>
  /** How long the inviter has been here. */
  days_format: string
}

export interface ClaimedInvitation {
  record?: { follow_redpacket_discount: Figure; follow_redpacket_days_limit: Figure }
  redPacket?: Partial<ShareRedpacketCampaign>
  mall_title?: string
}

declare global {
  interface PlatformRoutes {
    'GET shareRedpacket/index/invite': {
      ask: PageAsk
      reply: {
        total?: Figure
        redPacket?: Partial<ShareRedpacketCampaign>
        redPacket_num?: Figure
        invited_info?: InvitedFriend[]
      }
    }
    'GET shareRedpacket/index/ranking': { ask: PageAsk; reply: { rankings?: Inviter[] } }
    /** `errno` -1000 = the customer is not new. */
    'GET shareRedpacket/share/invite': { ask: { oAuth: 1 }; reply: InvitationPage }
    'GET shareRedpacket/share/captcha': { reply: PictureCode }
    /** Answers what the page after it asks with. `errno` -1000 = not new, -1001 = oneself. */
    'POST shareRedpacket/share/invite': {
      ask: { mobile: string; captcha: string; code: string; uid: string }
      reply: Figure
    }
    'GET shareRedpacket/share/success': { ask: { uid: Figure }; reply: ClaimedInvitation }
  }
}
