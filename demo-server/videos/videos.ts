import { readFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import { absolute } from '../base/surroundings'

/** Six seconds each, by the thing that moves in them. */
const files: Record<string, string> = { '🍜': 'noodles.mp4', '🧋': 'tea.mp4', '🍔': 'burger.mp4' }
const folder = '/demo/videos/'

/** The address of a thing's video; empty for things that have none. */
export const videoOf = (thing: string): string => (files[thing] ? absolute(folder + files[thing]) : '')

export function videoAt(path: string): Blob | undefined {
  const name = Object.values(files).find((file) => path === folder + file)
  if (!name) return undefined
  return new Blob([readFileSync(fileURLToPath(new URL(name, import.meta.url)))], { type: 'video/mp4' })
}
