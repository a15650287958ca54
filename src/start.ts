import 'virtual:uno.css'
import './styles/base.css'
import './styles/vant.css'
import { createApp } from 'vue'
import App from './App.vue'
import { restoreKept } from './device/keep'
import { launch } from './launch'
import { restoreState } from './state'

async function start() {
  await restoreKept()
  restoreState()
  // The start picture stays until the first page can draw.
  await launch()
  createApp(App).mount('#app')
}

void start()
