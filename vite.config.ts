import { existsSync, readdirSync } from 'node:fs'
import { basename } from 'node:path'
import { fileURLToPath } from 'node:url'
import { VantResolver } from '@vant/auto-import-resolver'
import vue from '@vitejs/plugin-vue'
import unocss from 'unocss/vite'
import components from 'unplugin-vue-components/vite'
import type { Plugin } from 'vite'
import { defineConfig } from 'vitest/config'
import { demoPlatform } from './demo-server/plugin.ts'
import { pieces } from './pieces.ts'
import { LongestFirst } from './tests/longest-first.ts'

const here = (path: string) => fileURLToPath(new URL(path, import.meta.url))
const targets = ['chrome87', 'safari14.1']

const controlStyles = readdirSync(here('./node_modules/vant/es'))
  .filter((name) => existsSync(here(`./node_modules/vant/es/${name}/style/index.mjs`)))
  .map((name) => `vant/es/${name}/style/index`)

/** Settings that name a server without its "https://" would only fail at the customer's. */
const wholeAddresses = (): Plugin => ({
  name: 'whole-addresses',
  apply: 'build',
  configResolved({ env }) {
    for (const [name, value] of Object.entries(env)) {
      if (/_(ROOT|URL|TILES|LINK)$/.test(name) && value && !/^(https?:\/|\.{0,2})\//.test(value)) {
        throw new Error(`The app would look for ${name} "${value}" below its own address: write it with https://`)
      }
    }
  },
})

/** Icon fonts come inside the styles. As files of their own they hold nobody up who wants to read. */
const iconFontsAsFiles = (): Plugin => ({
  name: 'icon-fonts-as-files',
  apply: 'build',
  generateBundle: {
    order: 'post',
    handler(_, bundle) {
      for (const file of Object.values(bundle)) {
        if (file.type !== 'asset' || !file.fileName.endsWith('.css')) continue
        file.source = String(file.source).replace(/src:url\("?data:font[^,]+,([^)"]+)[^;}]+/g, (_, font: string) => {
          const icons = this.emitFile({ type: 'asset', name: 'icons.woff2', source: Buffer.from(font, 'base64') })
          return `src:url(./${basename(this.getFileName(icons))}) format("woff2")`
        })
      }
    },
  },
})

/** All of what a first page consists of runs at once. Browsers that are told so get it ready while it still arrives. */
const readAhead = (): Plugin => ({
  name: 'read-ahead',
  apply: 'build',
  generateBundle: {
    order: 'post',
    handler(_, bundle) {
      for (const file of Object.values(bundle)) {
        if (file.type === 'chunk' && /^(main|frame|(home|menu)(-parts)?)$/.test(file.name)) {
          file.code = `//# allFunctionsCalledOnLoad\n${file.code}`
        }
      }
    },
  },
})

/** The app's code and styles are on their way while the page still reads its first script. */
const preloadApp = (): Plugin => ({
  name: 'preload-app',
  apply: 'build',
  transformIndexHtml: {
    order: 'post',
    handler(_, { bundle = {} }) {
      const app = Object.values(bundle).find((file) => file.type === 'chunk' && file.name === 'frame')
      if (app?.type !== 'chunk') return
      const link = (attrs: Record<string, string>) => ({ tag: 'link', attrs, injectTo: 'head' as const })
      return [
        ...[app.fileName, ...app.imports].map((file) =>
          link({ rel: 'modulepreload', crossorigin: '', href: `./${file}` }),
        ),
        ...[...(app.viteMetadata?.importedCss ?? [])].map((file) =>
          link({ rel: 'preload', as: 'style', crossorigin: '', href: `./${file}` }),
        ),
      ]
    },
  },
})

/** Rules of the demo platform that are tried in shops made for them, instead of the town's. */
const townless = ['demo-server/cart/cart.test.ts', 'demo-server/checkout/quote.test.ts']

export default defineConfig({
  base: './',
  // Tests know the demo town only, whatever operator's settings lie here.
  envPrefix: process.env.VITEST ? [] : 'VITE_',
  resolve: { alias: { '@': here('./src') } },
  // No component of ours or of the kit is written in the older way.
  define: { __VUE_OPTIONS_API__: false },
  plugins: [
    vue(),
    unocss({ inspector: false }),
    components({
      globs: ['src/components/*/{{i,diy}-*,emoji*}.vue'],
      resolvers: [VantResolver()],
      // Tests run side by side, and would write over each other's.
      dts: !process.env.VITEST && 'components.d.ts',
    }),
    iconFontsAsFiles(),
    readAhead(),
    preloadApp(),
    demoPlatform(),
    wholeAddresses(),
  ],
  // Known before the first page asks for them, or the development server reloads the app for each.
  optimizeDeps: {
    include: [
      'vant/es',
      'vant/es/composables/use-global-z-index',
      ...controlStyles,
      'date-fns',
      'dompurify',
      'leaflet',
      'uqr',
    ],
  },
  build: {
    target: targets,
    cssTarget: targets,
    assetsInlineLimit: 2048,
    // Packages ask for their notices to go along. Phone projects leave out folders that begin with a dot, Vite's own place.
    license: { fileName: 'licenses.md' },
    rolldownOptions: { output: { codeSplitting: { groups: pieces } } },
  },
  test: {
    // A busy machine takes its time: these only end what would never come.
    testTimeout: 300_000,
    hookTimeout: 120_000,
    sequence: { sequencer: LongestFirst },
    projects: [
      {
        extends: true,
        test: { name: 'rules', include: ['src/**/*.test.ts', ...townless], environment: 'node' },
      },
      {
        extends: true,
        test: {
          name: 'town',
          include: ['demo-server/**/*.test.ts'],
          exclude: townless,
          environment: 'node',
          setupFiles: 'demo-server/desk/morning.fixture.ts',
          // Opening the town takes longer than most of its tests: each has a member of its own, and they share it.
          isolate: false,
        },
      },
      {
        extends: true,
        test: {
          name: 'journeys',
          include: ['tests/**/*.journey.ts'],
          globalSetup: 'tests/setup.ts',
          expect: { poll: { timeout: 60_000 } },
          maxConcurrency: 2,
        },
      },
    ],
  },
})
