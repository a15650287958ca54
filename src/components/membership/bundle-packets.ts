import { num } from '@/common/utils/values'
import type { MealRedpacket } from '@/records/offers'

/** Why a red packet of a bundle cannot be made a larger one. */
export function flawOf({ scene, status, sid }: MealRedpacket): string | undefined {
  if (scene === 'paotui') return '无法使用跑腿红包进行升级'
  if (num(status) !== 1) return '请选择有效的红包进行升级'
  return num(sid) > 0 ? '无法使用已兑换的红包进行升级' : undefined
}
