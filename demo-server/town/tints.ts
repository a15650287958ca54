/*
 * Finds the background tint for an emoji by searching one string of emoji per tint.
 */
import type { Picture, Tint } from '../base/pictures'

/** Each thing stands on the ground that lets it shine. */
const thingsOn: Record<Tint, string> = {
  peach: '🍜🍲🥘🍛🍝🫕🍢🌭🍖🍗🥩🥓🍤🦐🦞🦀🐙🦑🦪🐚🍕🥫🍅🥕🌶️🍠🎃🍎🍊🍑🍪🥨🧺🧱🏺🩸♨️🧥🎨',
  honey: '🥟🍞🥐🥖🥯🥪🥞🧇🌮🌯🫓🍔🍟🧀🥚🍳🧈🍮🥮🥧🥡🍌🥭🍋🍍🍈🍐🌽🥔🧅🍯🥜🌰🫘🍘🍿🌻🌾🍺🍻🥃🍹🔋💡📦🛒🛶🥢⚖️🎒🦠',
  mint: '🥗🥬🥒🥦🫛🫑🥑🥝🍏🌿🍵🍃🌱🪴🌳🌵🫒🥤🧃🍡🍄🍆🎍🧹🪣🦟🐾🧩🛍️',
  rose: '🧋🍓🍒🍉🍇🍰🎂🧁🍭🍬🍩🍦🍧🍫🍱🍣🍷🥂🌹🌷💐🌸🌺🎀🎁🎈🧧💄👄❤️🩹🧸🧶🪒🩴🃏',
  sky: '🍚🍙🥣🥛🍶🍼🧊💧🌊🐟🐠🐈🐕🍥🍨☕🫖🧄🫐🥥🧂🥄🌼🏪🏥💊🩺🌡️🧪😷🤧😴👃👁️🦷🦴👶🧒🦯🦽💆🦶🛁🧖🧻🧼🧴🪥🧽🫧🧦🧤🕯️☂️🔌🖊️📒📐',
}

export function pictured(thing: string): Picture {
  const tints = Object.keys(thingsOn) as Tint[]
  // Tints are tried in the order written above, so an emoji listed twice gets the earlier one, and
  // one in no list gets honey.
  return { thing, tint: tints.find((tint) => thingsOn[tint].includes(thing)) ?? 'honey' }
}
