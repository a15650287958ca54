/*
 * Runs `checkForUpdate` against a stubbed release and counts how often the customer is asked to
 * confirm.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { version } from '../../package.json'
import { checkForUpdate } from './app'

/**
 * `vi.mock` is lifted above the imports, so the mocks its factory hands out must exist by then.
 */
const { confirm, toast } = vi.hoisted(() => ({ confirm: vi.fn(), toast: vi.fn() }))
vi.mock('@/common/utils/dialogs', () => ({ confirm, toast }))
vi.mock('./system', () => ({ systemInfo: { platform: 'android', isPhone: true } }))
vi.stubEnv('VITE_RELEASE_URL', 'https://town.test/release.json')

beforeEach(() => void vi.clearAllMocks())

const url = 'https://town.test/app.apk'

// An equal version compares as 0 and offers nothing. The script address throws, and since nobody
// asked on demand, that stays silent.
it.each([
  ['offers a newer app', { version: '99.1', url }, 1],
  ['knows its own number, whatever the phone project says', { version, url }, 0],
  ['opens no script in the place of a page', { version: '99.1', url: 'javascript:alert(1)' }, 0],
])('%s', async (_, release, times) => {
  vi.stubGlobal('fetch', async () => ({ json: async () => release }))
  await checkForUpdate()
  expect(confirm).toHaveBeenCalledTimes(times)
})
