/*
 * Writes a Vue page with a single paragraph into a folder, builds it and serves the result, as a
 * yardstick for the app's own times.
 */
import { mkdirSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { build, preview } from 'vite'

/** What any Vue page costs on this phone: a paragraph. */
export async function serveEmptyPage(root) {
  mkdirSync(root, { recursive: true })
  writeFileSync(
    join(root, 'index.html'),
    '<!doctype html><meta name="viewport" content="width=device-width"><div id="app"></div><script type="module" src="./main.js"></script>',
  )
  writeFileSync(
    join(root, 'main.js'),
    `import { createApp, h } from 'vue'\ncreateApp({ render: () => h('p', { style: 'font-size: 40px' }, '你好，这是一个空页面') }).mount('#app')`,
  )
  // Without `configFile: false` Vite could pick up a config file from the folder.
  const config = { root, configFile: false, logLevel: 'error' }
  await build(config)
  // Port 0 takes any free one; callers read the address from the server.
  return preview({ ...config, preview: { port: 0, host: '127.0.0.1' } })
}
