import { existsSync, readdirSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import { VantResolver } from '@vant/auto-import-resolver'
import vue from '@vitejs/plugin-vue'
import unocss from 'unocss/vite'
import components from 'unplugin-vue-components/vite'
import { defineConfig } from 'vitest/config'
import { demoPlatform } from './demo-server/plugin.ts'

const here = (path: string) => fileURLToPath(new URL(path, import.meta.url))
const targets = ['chrome87', 'safari14.1']

const controlStyles = readdirSync(here('./node_modules/vant/es'))
  .filter((name) => existsSync(here(`./node_modules/vant/es/${name}/style/index.mjs`)))
  .map((name) => `vant/es/${name}/style/index`)

export default defineConfig({
  base: './',
  resolve: { alias: { '@': here('./src') } },
  plugins: [
    vue(),
    unocss(),
    components({ globs: ['src/components/*.vue'], resolvers: [VantResolver()], dts: 'components.d.ts' }),
    demoPlatform(),
  ],
  // Known before the first page asks for them, or the development server reloads the app for each.
  optimizeDeps: { include: ['vant/es', ...controlStyles, 'date-fns', 'dompurify', 'leaflet', 'uqr'] },
  build: { target: targets, cssTarget: targets, assetsInlineLimit: 2048 },
  test: {
    projects: [
      {
        extends: true,
        test: { name: 'rules', include: ['{src,demo-server}/**/*.test.ts'], environment: 'node' },
      },
      {
        extends: true,
        test: {
          name: 'journeys',
          include: ['tests/**/*.journey.ts'],
          globalSetup: 'tests/setup.ts',
          testTimeout: 60_000,
          hookTimeout: 60_000,
        },
      },
    ],
  },
})
