/*
 * Takes a merchant from the agreement through the account to an open shop. The account step comes
 * from accountStep; both store routes then use merchantOf for the member who has such an account.
 * A shop is opened at most once by this path, since either store route answers with the welcome as
 * soon as the member owns one.
 */
import { refuse, type Routes } from '../ask'
import { banner } from '../base/pictures'
import { agreement } from '../information/agreements'
import { accountStep, merchantOf } from '../merchants/accounts'
import { uploadsIn } from '../merchants/sign-up.routes'
import { checkMobile, newPictureCode } from '../people/account/mobile-proof'
import { searchPlaces } from '../town/places'
import { townCentre } from '../town/areas'
import { openShop, shopsOf } from './shops'

const account = accountStep('errand-shop')
/** The form has to be filled in first. */
const formToFill = -1002

const welcome = (title: string) => `恭喜，${title}已通过审核，可以呼叫骑手了`

export default {
  'GET errander/storeSettle/index': () => ({
    agreement: agreement('settle').agreement,
    top_background_image: banner({ title: '', thing: '🛵', tint: 'peach' }),
  }),
  'GET errander/storeSettle/account': account.questions,
  'GET errander/storeSettle/captcha': newPictureCode,
  'POST errander/storeSettle': account.open,

  'GET errander/storeSettle/store': (ask) => {
    const [shop] = shopsOf(ask.memberId())
    if (shop) return welcome(shop.title)
    merchantOf('errand-shop', ask)
    // The form travels as the content of a refusal, and its number tells the app that there is
    // something to fill in.
    const form = { agreement: { value: agreement('settle').agreement }, config: { qualification_verify_status: 1 } }
    return refuse(form, formToFill)
  },
  /** The merchant goes on to the orders of the shop, so the platform decides at once. */
  'POST errander/storeSettle/store': (ask) => {
    const { title = '', address = '', content = '', telephone, qualification } = ask.data
    const memberId = merchantOf('errand-shop', ask)
    // Sending the form twice gets the same welcome and opens no second shop.
    const [own] = shopsOf(memberId)
    if (own) return welcome(own.title)
    if (!title.trim()) refuse('商户名称不能为空')
    if (!address.trim()) refuse('商户地址不能为空')
    if (!uploadsIn(qualification)[0]) refuse('请上传营业执照照片')
    // Takes the first place found for the address, or else the town centre, so a shop opened here
    // has a point from which distances can be measured.
    const { lat, lng } = searchPlaces(address)[0] ?? townCentre
    // The phone number is checked while this is put together, before openShop adds anything to the
    // list.
    const told = { title: title.trim(), address: address.trim(), content, telephone: checkMobile(telephone) }
    openShop({ memberId, ...told, point: { lat, lng } })
    return welcome(told.title)
  },
} satisfies Routes
