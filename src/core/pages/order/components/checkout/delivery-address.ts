/*
 * Joins an address and its number with a hyphen, or gives the address alone when there is no
 * number.
 */
import type { AddressInfo } from '@/records/address'

export const placeText = ({ address = '', number }: Partial<AddressInfo>): string =>
  number ? `${address}-${number}` : address
