import { build, preview } from 'vite'

/** Takes the place of the usual prefix, where an empty list would only be added to it. */
const noSettings = 'NO_SETTINGS_'

/** The built app with the demo town beside it, as customers get it. Whatever operator's settings lie here, it knows none. */
export async function serveBuiltApp(outDir) {
  await build({ logLevel: 'warn', envPrefix: noSettings, build: { outDir, emptyOutDir: true } })
  return preview({ logLevel: 'warn', build: { outDir }, preview: { port: 0, host: '127.0.0.1' } })
}
