import type { Component } from 'vue'
import { ownMember } from '@/common/utils/values'

/**
 * Where customers come in. These pages open without a look into the table of all files, `first-questions.ts` asks for
 * what they show while their code arrives, and `pieces.ts` packs that code together.
 */
const entrances = {
  'pages/home/index': () => import('@/pages/home/index.vue'),
  'pages/store/goods': () => import('@/pages/store/goods.vue'),
  'core/pages/store/goods': () => import('@/core/pages/store/goods.vue'),
}
export type Entrance = keyof typeof entrances

const fileOf = async (route: string): Promise<(() => Promise<{ default: Component }>) | undefined> =>
  ownMember(entrances, route) ?? (await import('./page-files')).fileOf(route)

/** A page's code, which is loaded when it opens; nothing where there is no such page. */
export async function codeOf(route: string): Promise<Component | undefined> {
  const load = await fileOf(route)
  return (await load?.())?.default
}

export const hasCode = async (route: string): Promise<boolean> => !!(await fileOf(route))
