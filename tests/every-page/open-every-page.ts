import { describe, test } from 'vitest'
import { pages } from '../../src/page-table'
import { expectSoundPages } from '../all-manners'
import { usePhone } from '../phone'

/** What pages need to have something to show, by subject. */
const options: Record<string, string> = Object.assign(
  {},
  ...Object.values(import.meta.glob('../page-options/*.ts', { eager: true, import: 'default' })),
)
const storePages = 'sid=1&id=1'

const subjectOf = (route: string) => /^\w+\/pages\/\w+|^pages/.exec(route)![0]

/** Opens the pages whose routes begin so. Files share them out, since files run side by side. */
export function openEveryPage(beginning: RegExp) {
  usePhone()
  const routes = Object.keys(pages).filter((route) => beginning.test(route))
  describe.concurrent('every page shows something and breaks nothing, however the platform answers', () => {
    test.for([...new Set(routes.map(subjectOf))])('%s', (subject) =>
      expectSoundPages(
        routes
          .filter((route) => subjectOf(route) === subject)
          .map((route) => `${route}?${options[route] ?? storePages}`),
      ),
    )
  })
}
