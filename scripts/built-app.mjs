import { build, preview } from 'vite'

/** The built app with the demo town beside it, as customers get it. Whatever operator's settings lie here, it knows none. */
export async function serveBuiltApp(outDir) {
  await build({ logLevel: 'warn', envPrefix: [], build: { outDir, emptyOutDir: true } })
  return preview({ logLevel: 'warn', build: { outDir }, preview: { port: 0, host: '127.0.0.1' } })
}
