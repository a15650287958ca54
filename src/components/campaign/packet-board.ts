import { reactive } from 'vue'
import { extend, toast } from '@/common/utils/util'
import { getData, setData } from '@/controller/funcCommon'
import type { Page } from '@/page-stack/page'
import { newBoardActivity, type MemberScrm } from '@/records/packet-boards'

const boards = {
  taskRedpacket: '任务红包',
  scrmwelfare: '企微红包',
}

/** The red packets of a campaign, which customers take from its board. */
export function usePacketBoard(page: Page, campaign: keyof typeof boards) {
  const board = reactive({
    activity: newBoardActivity(boards[campaign]),
    memberScrm: { status: 0, url: '' } as MemberScrm,
  })

  const load = () =>
    getData(page, {
      url: `${campaign}/redpacket/index` as const,
      data: { forceLocation: 1, oauth: 1, oauth_type: 2 },
      success(reply) {
        board.activity = extend(newBoardActivity(boards[campaign]), reply.activity)
        board.memberScrm = { status: 0, ...('memberScrm' in reply && reply.memberScrm) }
      },
    })

  /** A packet has no id: it is named by its place in the last answer. */
  const take = (index: number) =>
    setData(page, {
      url: `${campaign}/redpacket/take` as const,
      data: { index, forceLocation: 1 },
      confirm: '确定领取吗',
      success(text) {
        toast(text)
        void load()
      },
    })

  return { board, load, take }
}
