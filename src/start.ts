import 'virtual:uno.css'
import './styles/base.css'
import './styles/vant.css'
import { createApp } from 'vue'
import App from './App.vue'
import { launch, settleIn } from './launch'
import { restoreState } from './state'

export async function start() {
  restoreState()
  // The start picture stays until the first page can draw.
  await launch()
  createApp(App).mount('#app')
  void settleIn()
}
