// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import type { HeaderStyle, ThemeConfig } from '@/records/platform'
import { newHeaderStyle, state } from '@/state'
import { applyGlobal } from './platform-settings'

test("a bar has the operator's colours, and the app's again once they are cleared", () => {
  const use = (headerStyle?: Partial<HeaderStyle>) => {
    // `themecolor` keeps the theme filled when `headerStyle` is missing; an empty theme would be
    // skipped and the old bar would stay.
    const theme = { themecolor: 'red', headerStyle } as ThemeConfig
    applyGlobal({ theme }, { page: undefined, data: {} })
    return state.v_headerStyle
  }
  // The empty `titleColor` is filtered out and leaves the default in place.
  expect(use({ background: '#123456', titleColor: '' })).toEqual({ ...newHeaderStyle(), background: '#123456' })
  expect(use()).toEqual(newHeaderStyle())
})
