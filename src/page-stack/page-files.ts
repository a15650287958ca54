import type { Component } from 'vue'

/**
 * The file of every page, by its path. Their names alone weigh as much as a page, so this table is fetched
 * when the first page stands.
 */
const files = import.meta.glob<{ default: Component }>([
  '../{pages,core,plugin,gohome,package,tangshi}/**/*.vue',
  '!../**/components/**',
])

export const fileOf = (route: string) => files[`../${route}.vue`]
