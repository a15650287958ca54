import type { PageBackground } from '@/records/decorated-page'
import type { PlanStyle } from '@/records/packet-membership'

/** How the frame of the membership's pages looks: `v-bind` it. */
export const planLook = { headerBackground: '#353130', headerTitleColor: '#fbe8d8', headerIconColor: '#fbe8d8' }

/** Members see another background than who is about to join. */
export const backgroundOf = (style: PlanStyle, isMember: boolean): PageBackground =>
  isMember
    ? {
        backgroundTopType: style.afterBackgroundTopType,
        bgGradientStart: style.afterBgGradientStart,
        bgGradientMiddle: style.afterBgGradientMiddle,
        bgGradientMiddlePosition: style.afterBgGradientMiddlePosition,
        bgGradientStop: style.afterBgGradientStop,
        bgGradientStopPosition: style.afterBgGradientStopPosition,
      }
    : style
