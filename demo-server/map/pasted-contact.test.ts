/*
 * Feeds readContact pasted texts in different arrangements and compares the whole result.
 */
import { expect, it } from 'vitest'
import { readContact } from './pasted-contact'

/**
 * Three differently written texts must all come out as this, with the number in plain digits and
 * the address parts joined by a space.
 */
const xiaoman = { name: '林小满', mobile: '13800002233', address: '江南区梧桐路66号滨江花园 3幢1201' }

it.each([
  ['in one line', '林小满 13800002233 江南区梧桐路66号滨江花园 3幢1201', xiaoman],
  ['with the place in front', '江南区梧桐路66号滨江花园 3幢1201，林小满，138-0000-2233', xiaoman],
  [
    'with labels',
    '收货人: 林小满\n手机号码：+86 138 0000 2233\n所在地区：江南区梧桐路66号滨江花园\n详细地址: 3幢1201',
    xiaoman,
  ],
  ['without a number', '王阿姨 南山别苑', { name: '王阿姨', mobile: '', address: '南山别苑' }],
  ['that is only a place', '栗城大学图书馆门口', { name: '', mobile: '', address: '栗城大学图书馆门口' }],
])('reads a contact %s', (_, text, contact) => expect(readContact(text)).toEqual(contact))
