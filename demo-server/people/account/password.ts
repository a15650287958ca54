/*
 * Hashes passwords with scrypt and compares attempts with what is kept. The kept text is
 * `salt:hash` in hex, with a fresh salt each time, so `fits` can take the salt from it and hash
 * the attempt the same way.
 */
import { randomBytes, scryptSync, timingSafeEqual } from 'node:crypto'
import { refuse } from '../../ask'

const hash = (password: string, salt: string) => scryptSync(password, salt, 32)

export function hashed(password: string): string {
  const salt = randomBytes(16).toString('hex')
  return `${salt}:${hash(password, salt).toString('hex')}`
}

export function fits(password: string, kept: string): boolean {
  const [salt, wanted] = kept.split(':')
  // A text without both halves fits nothing. `timingSafeEqual` throws on unequal lengths, but
  // hashes made by `hashed` are 32 bytes, as is the attempt's.
  return !!salt && !!wanted && timingSafeEqual(hash(password, salt), Buffer.from(wanted, 'hex'))
}

interface NewPassword {
  password?: string
  repassword?: string
  /** 1 = the form asks for it only once. */
  notCheckRepassword?: string
}

/** The new password of a form, hashed. */
export function newPassword({ password = '', repassword, notCheckRepassword }: NewPassword): string {
  if (password.length < 8 || password.length > 20) refuse('请输入8-20位密码')
  if (!/[a-z]\d|\d[a-z]/i.test(password)) refuse('密码必须由数字和字母组合')
  if (notCheckRepassword !== '1' && repassword !== password) refuse('两次密码输入不一致')
  return hashed(password)
}
