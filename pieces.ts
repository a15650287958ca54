import { fileURLToPath } from 'node:url'
import type { Entrance } from './src/page-stack/page-code'

/** The pages by which customers come in. */
const home: `${Entrance}.vue`[] = ['pages/home/index.vue']
const menu: `${Entrance}.vue`[] = ['core/pages/store/goods.vue']

const isOneOf = (files: string[]) => new RegExp(`/src/(${files.join('|')})$`)

interface Graph {
  getModuleInfo(id: string): { importedIds: string[] } | null
}

/** All that comes along with some files. One file gathers the utilities and names them all: it does not count. */
function comingWith(files: string[], graph: Graph): Set<string> {
  const found = new Set<string>()
  const visit = (id: string) => {
    if (found.has(id) || id.endsWith('/utils/util.ts')) return
    found.add(id)
    graph.getModuleInfo(id)?.importedIds.forEach(visit)
  }
  files.forEach((file) => visit(fileURLToPath(new URL(`./src/${file}`, import.meta.url))))
  return found
}

/** Where a module belongs that comes along with a first page. */
let first: { home: Set<string>; menu: Set<string> } | undefined
function placeOf(id: string, graph: Graph): 'frame' | 'home' | 'menu' | undefined {
  first ??= { home: comingWith(home, graph), menu: comingWith(menu, graph) }
  const [withHome, withMenu] = [first.home.has(id), first.menu.has(id)]
  if (withHome && withMenu) return 'frame'
  if (withHome) return 'home'
  return withMenu ? 'menu' : undefined
}

/** The app itself, what nearly every page uses, and what both first pages do. */
const everywhere = /\/src\/(start\.ts|components\/frame\/i-popup\.vue|common\/utils\/(?!phone|pictures|pay)\w+\.ts)$/
const frame = (id: string, graph: Graph) => (everywhere.test(id) || placeOf(id, graph) === 'frame' ? 'frame' : null)

/** What a first page shares with many others, which need nothing else of it. */
const parts = (id: string, graph: Graph) => {
  const place = placeOf(id, graph)
  return place ? `${place}-parts` : null
}

/**
 * Few files arrive sooner than many: the frame, home, and a store's menu. What other pages share among themselves
 * never gets into these, so that the app starts as fast with hundreds of pages.
 */
export const pieces = [
  { name: 'main', test: /\/src\/main\.ts$|preload-helper/, priority: 5 },
  { name: frame, debugName: 'frame', priority: 4 },
  { name: parts, debugName: 'parts', minShareCount: 12, priority: 3 },
  { name: 'home', test: isOneOf(home), priority: 2 },
  { name: 'controls', test: /vant\/es\/(popup|button|dialog|swipe)/, priority: 1 },
  { name: 'menu', test: isOneOf(menu), priority: 1 },
  { name: 'rich-text', test: /i-rich-text\.vue/, priority: 1 },
  { name: 'shared', test: /\/src\//, minShareCount: 12 },
]
