import { readdirSync } from 'node:fs'
import { it } from 'vitest'
import { expectSoundPages } from './all-manners'
import { usePhone } from './phone'

usePhone()

it('draws every block that operators can build pages with', { timeout: 300_000 }, () => {
  const families = readdirSync('demo-server/pages/gallery').map((file) => file.replace('.ts', ''))
  return expectSoundPages(families.map((family) => `pages/diy/index?id=${family}`))
})
