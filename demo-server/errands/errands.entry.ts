/*
 * Gives the hub its errand section: a fixed row for the start page, then one row for each scene,
 * in the order of `scenes`.
 */
import type { HubSection } from '../pages/hub'
import { scenes } from './scenes'

export default {
  title: '跑腿',
  place: 10,
  rows: [
    { text: '跑腿首页', thing: '🛵', placeholder: '要帮什么忙', linkurl: '/pages/paotui/guide' },
    ...scenes.map(({ title, picture, kindTitle, link }) => ({
      text: title,
      thing: picture.thing,
      placeholder: kindTitle,
      linkurl: link,
    })),
  ],
} satisfies HubSection
