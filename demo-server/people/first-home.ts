import { estates } from '../town/streets'
import { addressesOf, saveAddress } from './addresses'
import type { Member } from './members'

/** Whoever has no address yet gets one in the middle of the town. */
export function giveHome({ id, nickname: name, mobile }: Member): void {
  if (addressesOf(id).length) return
  const { title: place, lat, lng } = estates[0]!
  saveAddress(id, { place, number: '3 幢 1201', name, sex: '先生', tag: '家', mobile, lat, lng })
}
