import type { Block } from './layout'

/** A white card on the grey page. */
export const card = { margin: '0 12px 10px', borderRadius: '10px', background: '#ffffff' }
/** The same distance from the edges, for blocks that bring grounds of their own. */
export const inset = { margin: '0 12px 10px' }

export const [ink, grey, red, orange, blue, green] = ['#1f2329', '#9aa0a8', '#ff2d4b', '#f56105', '#2563eb', '#16a34a']

/** Pages that begin in the main colour and fade into the grey, with slots in place of a title. */
export const lit = {
  background: '#f5f5f5',
  bgGradientStart: red,
  bgGradientMiddle: '#ff6a6f',
  bgGradientMiddlePosition: 42,
  bgGradientStop: '#f5f5f5',
  bgGradientStopPosition: 80,
  navigatorStatus: 1,
  immersive: 1,
  navigationtextcolor: '#ffffff',
  navigationbackground: 'transparent',
  navigationScrollBackground: red,
}

/** The same for pages with a title, whose colour ends sooner. */
export const litTitled = {
  background: '#f5f5f5',
  bgGradientStart: red,
  bgGradientMiddle: red,
  bgGradientMiddlePosition: 20,
  bgGradientStop: '#f5f5f5',
  bgGradientStopPosition: 60,
  navigatorStatus: 1,
  navigationtextcolor: '#ffffff',
  navigationbackground: 'transparent',
  navigationScrollBackground: red,
}

/** The same at every corner, for blocks that name each: `corners('border')`. */
export const corners = (name: string, radius = 10) =>
  Object.fromEntries(
    ['TopLeft', 'TopRight', 'BottomRight', 'BottomLeft'].map((corner) => [`${name}${corner}Radius`, radius]),
  )

/** Says what comes next on a page that shows blocks. */
export const caption = (title: string): Block => ({
  id: 'title',
  params: { title },
  style: { color: grey, fontsize: 12 },
  componentStyle: { padding: '12px 12px 6px' },
})
