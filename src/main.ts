import 'virtual:uno.css'
import './styles/base.css'
import './styles/vant.css'
import { createApp } from 'vue'
import { restoreKept } from './device/keep'

// What the app kept must be back before anything reads it; the start picture stays until the first page can draw.
restoreKept()
  .then(() => Promise.all([import('./App.vue'), import('./state'), import('./launch')]))
  .then(async ([{ default: App }, { pinia }, { launch }]) => {
    await launch()
    createApp(App).use(pinia).mount('#app')
  })
