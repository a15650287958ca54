import { rmSync } from 'node:fs'
import { build, preview } from 'vite'
import type { TestProject } from 'vitest/node'
import { findBrowser } from '../scripts/browser.mjs'

declare module 'vitest' {
  export interface ProvidedContext {
    address: string
    browserPath: string
  }
}

/** The built app with the demo platform beside it, as customers get it. */
export default async function setup(project: TestProject) {
  // Of its own, so that a single journey can be tried while others run.
  const outDir = `node_modules/.cache/journeys-${process.pid}`
  await build({ logLevel: 'warn', build: { outDir, emptyOutDir: true } })
  const server = await preview({ logLevel: 'warn', build: { outDir }, preview: { port: 0, host: '127.0.0.1' } })
  project.provide('address', server.resolvedUrls!.local[0]!)
  project.provide('browserPath', findBrowser())
  return async () => {
    await server.close()
    rmSync(outDir, { recursive: true, force: true })
  }
}
