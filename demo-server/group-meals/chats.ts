import type { GroupMealChat } from '../../src/records/group-meals'
import { picture, scanCode } from '../base/pictures'
import { metresBetween, townCentre, type Point } from '../town/areas'
import { estates } from '../town/streets'

/** Neighbours find each other in the chat of their estate. The nearest one is meant for the customer. */
export const chatsAround = (position: Point = townCentre): GroupMealChat[] =>
  [...estates]
    .sort((one, other) => metresBetween(position, one) - metresBetween(position, other))
    .slice(0, 4)
    .map(({ title }, index) => ({
      id: title,
      logo: picture({
        thing: ['🍱', '🥟', '🍲', '🧋'][index]!,
        tint: (['peach', 'honey', 'mint', 'rose'] as const)[index]!,
      }),
      title,
      is_match: index ? 0 : 1,
      qrcode: scanCode(`拼好饭福利群 ${title}`),
    }))
