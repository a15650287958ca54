import type { ScreenQueue } from '../../src/records/screens'
import { now } from '../clock'

/** The tables of a busy store, and after how many minutes one of a kind gets free. */
const tables = [
  { title: '小桌', letter: 'A', seats: [1, 2], minutes: 6 },
  { title: '中桌', letter: 'B', seats: [3, 4], minutes: 9 },
  { title: '大桌', letter: 'C', seats: [5, 8], minutes: 15 },
  { title: '包间', letter: 'D', seats: [9, 14], minutes: 40 },
] as const

/** Queues move with the clock, and are longest at noon and at six. */
export function queuesNow(): ScreenQueue[] {
  const minute = now().getHours() * 60 + now().getMinutes()
  const rush = 1.5 + Math.cos((minute * Math.PI) / 180)
  return tables.map(({ title, letter, seats: [min_num, max_num], minutes }) => ({
    title,
    min_num,
    max_num,
    number: letter + String(Math.floor(minute / minutes) + 1).padStart(2, '0'),
    wait: Math.round((rush * 30) / minutes),
  }))
}
