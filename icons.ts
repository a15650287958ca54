import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import subsetFont from 'subset-font'
import { symbols, type Preset } from 'unocss'

const file = (name: string) => readFileSync(createRequire(import.meta.url).resolve(`remixicon/fonts/${name}`))

/** The letter that stands for each icon in the font. */
const letters = new Map(
  [
    ...file('remixicon.css')
      .toString()
      .matchAll(/\.ri-([\w-]+):before \{ content: "\\(\w+)"/g),
  ].map(([, name, code]) => [name!, code!]),
)

/** Who is still typing goes on; nothing is built that would draw a hole. */
function report(fault: string) {
  if (process.env.NODE_ENV !== 'development') throw new Error(fault)
  console.warn(fault)
}

/**
 * Icons as classes, such as `i-ri-search-line`, drawn by a font that holds just the ones in use. Web views take
 * milliseconds to set up a picture for each icon, and nothing for a letter.
 */
export function presetIconFont(): Preset {
  const used = new Set<string>()
  return {
    name: 'icon-font',
    layers: { icons: -30 },
    rules: [
      [
        /^i-ri-([\w-]+)$/,
        ([, name = '']) => {
          const letter = letters.get(name)
          if (!letter) {
            report(`There is no icon "i-ri-${name}"`)
            return
          }
          used.add(letter)
          return [
            {
              display: 'inline-block',
              flex: 'none',
              width: '1em',
              height: '1em',
              'font-family': 'icons',
              'font-style': 'normal',
              'font-weight': 400,
              'line-height': 1,
              'vertical-align': '-0.12em',
            },
            // Said to be silent, where web views know how: it is no letter to read out.
            [
              [symbols.selector, (icon: string) => `${icon}::before`],
              ['content', `"\\${letter}"`],
              ['content', `"\\${letter}" / ""`],
            ],
          ]
        },
        { layer: 'icons' },
      ],
    ],
    preflights: [
      {
        layer: 'icons',
        async getCSS() {
          // The development server sends its first styles before it has read any page.
          if (!used.size) return
          const text = String.fromCodePoint(...[...used].map((letter) => parseInt(letter, 16)))
          const font = await subsetFont(file('remixicon.ttf'), text, { targetFormat: 'woff2' })
          return `@font-face{font-family:icons;src:url(data:font/woff2;base64,${font.toString('base64')}) format("woff2")}`
        },
      },
    ],
  }
}
