/** The faces that customers write as names in brackets, in the order of their numbers. */
const faces = [
  ...'🙅👌🌧😘🏓💩✉🤭😤👋😰🥀👏💀🤙😶🥶🥺😊😒🥋🚄🤮😱',
  ...'🤬☕🍺🤫🔙😪😏⛅🪖😭🌞💪🍼😟😳😅💨☯🚂🤏👎👍🎊🪅',
  ...'😌🙂💔🥹😡😠😨😲😄😁🥱😫😖👃🤗🙏👊🖐🤝😕😓🔨😵🌙',
  ...'🍭🚗🛋😥😢🤩💡💣🐼💢🤟❤💕🐷🐱💋🌹🐞🤔🙄⚽😴🙇🥰',
  ...'🛍🎁🏀🍚🫣💒🏮🧻✌😍💊🎤🎂🕯🕺😩🍉😜♟🤸🐇🚃🌀😑',
  ...'😎💵💍⚡🤐⏰😈🙁🌂🐸🍜🧨🪁😚✈🤤🍌',
]

/** Four pictures were redrawn once and got numbers of their own. */
const redrawn: Record<number, number> = { 140: 12, 137: 13, 141: 57, 138: 107 }

/** The face of a file name such as "emoji_25@2x.png". */
export function faceOf(file: string): string | undefined {
  const number = Number(/^emoji_(\d+)@2x\.png$/.exec(file)?.[1])
  return faces[redrawn[number] ?? number]
}
