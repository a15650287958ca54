import { rmSync } from 'node:fs'
import type { TestProject } from 'vitest/node'
import { findBrowser } from '../scripts/browser.mjs'
import { serveBuiltApp } from '../scripts/built-app.mjs'

declare module 'vitest' {
  export interface ProvidedContext {
    address: string
    browserPath: string
  }
}

export default async function setup(project: TestProject) {
  // Of its own, so that a single journey can be tried while others run.
  const outDir = `node_modules/.cache/journeys-${process.pid}`
  const server = await serveBuiltApp(outDir)
  project.provide('address', server.resolvedUrls!.local[0]!)
  project.provide('browserPath', findBrowser())
  return async () => {
    await server.close()
    rmSync(outDir, { recursive: true, force: true })
  }
}
