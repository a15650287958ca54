/*
 * Lets members see and empty two boards of red packets, which `./boards` defines and looks after.
 */
import { refuse, type Routes } from '../../ask'
import { wecomOf } from '../../people/wecom'
import { takeFrom, taskBoard, toBoard, wecomBoard } from './boards'

export default {
  'GET taskRedpacket/redpacket/index': ({ memberId }) => ({ activity: toBoard(taskBoard, memberId()) }),
  'POST taskRedpacket/redpacket/take': ({ memberId, data }) => takeFrom(taskBoard, memberId(), Number(data.index)),

  'GET scrmwelfare/redpacket/index': ({ memberId }) => ({
    activity: toBoard(wecomBoard, memberId()),
    memberScrm: wecomOf(memberId()),
  }),
  'POST scrmwelfare/redpacket/take': ({ memberId, data }) => {
    // `takeFrom` knows nothing of the contact, so this has to come first. A status of 1 or less
    // lets the member through.
    if (wecomOf(memberId()).status > 1) refuse('请先添加福利官为好友')
    return takeFrom(wecomBoard, memberId(), Number(data.index))
  },
} satisfies Routes
