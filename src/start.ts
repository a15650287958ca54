import 'vant/es/style/base.css'
import 'virtual:uno.css'
import './styles/base.css'
import './styles/vant.css'
import { createApp } from 'vue'
import App from './App.vue'
import { launch } from './launch'
import { restoreState } from './state'

export async function start() {
  restoreState()
  // Web views set a font up when it is first drawn: too late for the first icons.
  document.fonts.load('16px icons').catch(() => undefined)
  // The start picture stays until the first page can draw.
  await launch()
  createApp(App).mount('#app')
}
