/*
 * Supplies the steps of a registration: a new number proved by picture and SMS, a password typed
 * twice, and the consent. None of them sends the form; the caller presses that button last.
 */
import { randomInt } from 'node:crypto'
import type { Page } from 'playwright-core'
import { topPage } from './phone'

/**
 * The upper bound is excluded, yet eight digits always follow the 139, which makes eleven.
 */
export const newMobile = () => `139${randomInt(10_000_000, 99_999_999)}`

/** Reads the code off the picture as a customer would, has an SMS sent and types what it says. */
export async function prove(page: Page, mobile: string) {
  const top = topPage(page)
  await top.getByPlaceholder('请输入手机号').fill(mobile)
  const picture = await top.getByAltText('换一张').getAttribute('src')
  // The picture's address holds its own markup, percent-encoded. Decoded, each digit standing
  // alone between tags, as in >4<, is taken in order.
  const digits = [...decodeURIComponent(picture!).matchAll(/>(\d)</g)].map(([, digit]) => digit)
  await top.getByPlaceholder('请输入图形验证码').fill(digits.join(''))
  await top.getByRole('button', { name: '获取验证码' }).tap()
  await top.getByText('秒后重新获取').waitFor()
  await top.getByPlaceholder(/短信验证码/).fill('666666')
}

export async function choosePassword(page: Page, password = 'abcd1234') {
  const fields = topPage(page).locator('input[autocomplete="new-password"]')
  await fields.first().fill(password)
  await fields.last().fill(password)
}

export const agree = (page: Page) => topPage(page).getByText('已认真阅读并同意').tap()
