import type { Menu } from '../../menu'
import { chilled } from './chilled'
import { drinks } from './drinks'
import { family } from './family'
import { household } from './household'
import { kitchen } from './kitchen'
import { snacks } from './snacks'

/** A thousand goods, for a menu that has to stay quick. */
export const supermarket: Menu = {
  酒水饮料: drinks,
  休闲零食: snacks,
  冷藏生鲜: chilled,
  粮油速食: kitchen,
  家居日用: household,
  母婴宠物: family,
}
