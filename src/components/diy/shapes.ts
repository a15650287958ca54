import type { Figure } from '@/records/platform'
import { px } from './styles'

/** How operators name the corners of pictures and fields; anything else is square. */
const corners: Record<string, string> = { circle: '50%', round: '99px', radius: 'var(--border-radius)' }
export const cornersOf = (shape: string | undefined) => corners[shape ?? ''] ?? '0'

const sides = ['top', 'right', 'bottom', 'left'] as const
/** Settings such as `margintop`, `marginright` …, one for each side. */
export type Sides<Name extends string> = { [Side in `${Name}${(typeof sides)[number]}`]?: Figure }
export const sidesOf = <Name extends string>(style: Sides<Name>, name: Name) =>
  sides.map((side) => px(style[`${name}${side}`]) ?? '0').join(' ')

const cornerNames = ['TopLeft', 'TopRight', 'BottomRight', 'BottomLeft'] as const
/** Settings such as `borderTopLeftRadius`, one for each corner. */
export type Radii<Name extends string> = { [Corner in `${Name}${(typeof cornerNames)[number]}Radius`]?: Figure }
export const radiiOf = <Name extends string>(style: Radii<Name>, name: Name) =>
  cornerNames.map((corner) => px(style[`${name}${corner}Radius`]) ?? '0').join(' ')

const marginNames = ['Top', 'Right', 'Bottom', 'Left'] as const
/** Settings such as `tabsMarginTop`, one for each side. */
export type Margins<Name extends string> = { [Side in `${Name}${(typeof marginNames)[number]}`]?: Figure }
export const marginsOf = <Name extends string>(style: Margins<Name>, name: Name, usual = 0) =>
  marginNames.map((side) => px(style[`${name}${side}`], usual)).join(' ')
