/*
 * Supplies the default settings for what surrounds a category's stores: newChannel starts with
 * empty config, orderbys and discounts, and takes its carousel from newHead.
 */
import type { CategoryHead, CategoryPage } from '@/records/store-search'

/** What surrounds the stores of a category. */
interface Channel extends Required<Omit<CategoryPage, 'stores'>> {
  carousel: CategoryHead
}

/** As it is where the operator has set nothing else. */
export const newChannel = (): Channel => ({ config: {}, orderbys: [], discounts: [], carousel: newHead() })

/**
 * Each call builds new nested objects, so changing one channel's slides or page colours does not
 * reach another. It may stand below newChannel, which reads it only when called.
 */
const newHead = (): CategoryHead => ({
  id: 0,
  title: '商户分类',
  slide_status: 0,
  slide: [],
  nav_status: 0,
  nav: [],
  page: {
    backgroundTopType: 'bg',
    bgGradientStart: '#FF2D4B',
    bgGradientMiddle: '#FF2D4B',
    bgGradientMiddlePosition: 10,
    bgGradientStop: '#F5F5F5',
    bgGradientStopPosition: 20,
    backgroundImageUrl: '',
    navigationbackground: 'transparent',
    navigatorCenterType: 'icon',
    navigatorCenterImage: '',
    navigatorCenterImageWidth: 36,
    navigatorCenterImageHeight: 36,
    navigatorCenterIcon: '',
    navigatorCenterText: '',
    navigatorCenterIconSize: 18,
    navigatorCenterIconColor: '#333333',
    navigatorCenterTextColor: '#FFFFFF',
    navigatorCenterTextSize: 14,
  },
})
