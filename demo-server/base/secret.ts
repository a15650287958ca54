import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto'
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'

const folder = fileURLToPath(new URL('../../node_modules/.cache/demo-platform/', import.meta.url))

/**
 * Made once per checkout and kept out of it, so that a restart signs nobody out.
 * The development server hands out whatever lies in the checkout, except files named like keys.
 */
function ownSecret(): string {
  const file = `${folder}secret.pem`
  try {
    mkdirSync(folder, { recursive: true })
    writeFileSync(file, randomBytes(32).toString('hex'), { flag: 'wx', mode: 0o600 })
  } catch {
    // It stands already, or several start at once and another one was first.
  }
  return readFileSync(file, 'utf8')
}

const secret = process.env.DEMO_PLATFORM_SECRET || ownSecret()

/** A text that only this platform can have signed, for tokens and payment notices. */
export function signatureOf(text: string): string {
  return createHmac('sha256', secret).update(text).digest('base64url')
}

export function isSignedBy(text: string, signature: string): boolean {
  const [given, right] = [Buffer.from(signature), Buffer.from(signatureOf(text))]
  return given.length === right.length && timingSafeEqual(given, right)
}
