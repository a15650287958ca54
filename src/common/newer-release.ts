import { onMounted, type Component } from 'vue'
import { stack } from '@/page-stack/stack'
import { isConfirmed } from './utils/dialogs'
import { fetchWhole } from './utils/line'

/*
 * Code that does not arrive is lost on the line, or a newer release lies in the place of this one. Then it never comes:
 * the app has to load itself anew.
 */

/** Releases name their files anew, the first script included. */
const releaseOf = (page: Document) => page.querySelector('script[type=module]')?.getAttribute('src') ?? ''

/**
 * The release for which this run was started. If it is another one, a further start may not bring that either.
 * Rules are tested without a browser and its history.
 */
const awaited = (globalThis.history?.state as { awaited?: string } | null)?.awaited
let newest = ''

/** On a lost line there is none. */
async function isThereNewer(): Promise<boolean> {
  const own = releaseOf(document)
  if (awaited && awaited !== own) return false
  try {
    const { text } = await fetchWhole(location.href, { cache: 'no-store' })
    newest = releaseOf(new DOMParser().parseFromString(text, 'text/html'))
    return newest !== '' && newest !== own
  } catch {
    return false
  }
}

function loadAnew() {
  history.replaceState({ ...history.state, awaited: newest }, '')
  location.reload()
}

const question = '应用已更新，重新加载后才能继续，但填写的内容会丢失。现在重新加载吗？'

/** The app's own dialog may be among what is gone; browsers have one as well. */
const isLetGo = () =>
  import('@/components/frame/notice-layer.vue').then(
    () => isConfirmed({ message: question, confirmText: '重新加载' }),
    () => confirm(question),
  )

type Way = 'ask again' | 'load anew' | 'stay'

async function findWay(): Promise<Way> {
  if (!(await isThereNewer())) return 'ask again'
  return !stack.some(({ page }) => page.hasTyped) || (await isLetGo()) ? 'load anew' : 'stay'
}

/** Much may be lost at once: the customer is asked once. */
let finding: Promise<Way> | undefined
const wayOn = () => (finding ??= findWay().finally(() => (finding = undefined)))

/** Stands in the place of a page that only the newer release has, and loads that, which opens the page there. */
const newerPage: Component = {
  setup() {
    onMounted(loadAnew)
    return () => undefined
  },
}

/** What opens instead of a page whose code did not arrive: nothing when the customer would rather stay. */
export async function insteadOfPage(fault: unknown): Promise<Component | undefined> {
  const way = await wayOn()
  if (way === 'ask again') throw fault
  return way === 'load anew' ? newerPage : undefined
}

/** For anything else that did not arrive. Without a newer release the answer is false, and it may still come. */
export async function followNewerRelease(): Promise<boolean> {
  const way = await wayOn()
  if (way === 'load anew') loadAnew()
  return way !== 'ask again'
}
