/*
 * Holds the looks of the queue and order number blocks: colours and sizes in phone measure,
 * without data. The display routes spread a block, scale its `style` and add the data;
 * `componentStyle` is replaced there, so what is set here for it does not show on a display.
 */
import type { Block } from '../pages/layout'
import { grey, ink, red } from '../pages/look'

/**
 * Also the background of the whole display page, not just of the order numbers.
 */
export const night = '#1f2329'
const [dusk, glow] = ['#2e343d', '#ffb020']
const screen = { margin: '0 12px 10px', padding: '12px', borderRadius: '10px' }

export const queues: Block = {
  id: 'storeAssign',
  style: {
    thPaddingTop: 10,
    thBorderRadius: 8,
    thFontSize: 14,
    thBackground: red,
    thColor: '#ffffff',
    trPaddingTop: 12,
    trMarginTop: 8,
    trBorderRadius: 8,
    trBackground: '#fef0f0',
    tableTitleFontSize: 16,
    tableTitleColor: ink,
    guestNumFontSize: 12,
    guestNumColor: grey,
    numberFontSize: 28,
    numberColor: red,
    waitFontSize: 20,
    waitColor: ink,
  },
  componentStyle: { ...screen, background: '#ffffff' },
}

export const orderNumbers: Block = {
  id: 'storeCashier',
  params: { interval: 4000 },
  style: {
    thPaddingTop: 8,
    thFontSize: 16,
    thBorderRadius: 8,
    preparingBackground: dusk,
    preparingColor: '#ffffff',
    preparedBackground: glow,
    preparedColor: night,
    swiperHeight: 194,
    snPadding: 8,
    snFontSize: 20,
    snBorderRadius: 8,
    snBackground: dusk,
    snColor: '#ffffff',
  },
  componentStyle: { ...screen, background: night },
}
