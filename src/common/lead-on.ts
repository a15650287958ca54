import type { Refusal } from '@/controller/funcCommon'
import type { NavTarget } from '@/records/platform'
import { toast } from './utils/dialogs'
import { actsCentrally, isLost, reasonOf } from './utils/request'

/**
 * For `fail` of a load that a refusal ends: says why, then leads to another page, by its number: back to it, or in place of this one.
 * `other` is for all that have none; a lost answer can be asked for again.
 */
export const leadOn =
  (targets: Record<number, NavTarget>, other?: NavTarget) =>
  (why: Refusal): boolean => {
    const known = targets[Number(why.errno)]
    const target = known ?? other
    if (!target || isLost(why) || actsCentrally(why)) return false
    // Where the number says it all, there may be no words.
    toast(known ? why.message : reasonOf(why), { type: 'return', ...target })
    return true
  }
