import { defineConfig, presetWind3 } from 'unocss'
import { presetIconFont } from './icons.ts'

const theme = (name: string) => `var(--${name})`

export default defineConfig({
  presets: [presetWind3({ preflight: 'on-demand' }), presetIconFont()],
  theme: {
    colors: {
      main: {
        DEFAULT: theme('main-color'),
        light: theme('main-color-light'),
        border: theme('main-color-border'),
        text: theme('main-color-text'),
      },
      ink: { DEFAULT: theme('ink'), 2: theme('ink-2'), 3: theme('ink-3') },
      line: theme('line'),
      page: theme('page'),
      gold: { DEFAULT: theme('gold'), light: theme('gold-light') },
      orange: { DEFAULT: theme('orange'), light: theme('orange-light') },
      green: theme('green'),
    },
  },
  shortcuts: {
    card: 'bg-white rounded-[var(--border-radius)] p-12px mx-12px mb-10px',
    between: 'flex items-center justify-between',
    t1: 'text-16px font-semibold text-ink',
    t2: 'text-14px text-ink',
    t3: 'text-12px text-ink-2',
    t4: 'text-11px text-ink-3',
    one: 'truncate min-w-0',
    two: 'line-clamp-2',
    press: 'active:opacity-60',
    // The way on where a page has nothing to show: it needs no control of the kit, whose code may not come.
    'way-on': 'press rounded-full px-28px text-14px leading-44px',
    // Answers a thumb beside it, too: for buttons that are small to look at.
    roomy: 'relative before:absolute before:inset--8px before:content-empty',
    'add-picture':
      'press flex flex-col items-center justify-center gap-4px border-1px border-[#cfd3d9] rounded-8px border-dashed text-11px text-ink-2',
    // Another answer is on its way. One that is there in a moment does not flicker.
    unsure: 'opacity-35 transition-opacity delay-300',
    strip: 'flex overflow-x-auto [scrollbar-width:none] [&::-webkit-scrollbar]:hidden',
  },
})
