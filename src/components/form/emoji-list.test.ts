// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { emojiList, parseEmoji } from './emoji-list'

const shown = (text: string) => parseEmoji(text).map((piece) => (typeof piece === 'string' ? piece : piece.url))

// Brackets and parentheses cannot stand inside a name, so in "[[OK]]" only the inner pair matches.
// Unknown names stay text.
test.each([
  ['你好[微笑]！', ['你好', 'emoji_49@2x.png', '！']],
  ['[[OK]](好)', ['[', 'emoji_1@2x.png', '](好)']],
  ['[ok] (微笑) []', ['[ok]', ' (微笑) ', '[]']],
  ['[鼓掌][麦克风]', ['emoji_140@2x.png', 'emoji_138@2x.png']],
  ['<p>第一行<br>第二行</p><p>第三行</p>', ['第一行\n第二行\n第三行']],
  ['<b>猫粮</b> 5&nbsp;斤 &amp; 猫砂 &lt;全新&gt;', ['猫粮 5\u00a0斤 & 猫砂 <全新>']],
  ['半价<script>alert(1)</script><img src=x onerror=alert(1)>[微笑]', ['半价', 'emoji_49@2x.png']],
])('%s', (text, pieces) => expect(shown(text)).toEqual(pieces))

test('137 emoji on six pages, each with a picture of its own', () => {
  expect(emojiList.map((page) => page.length)).toEqual([24, 24, 24, 24, 24, 17])
  // The redrawn pictures have numbers from 137 up, beyond the last position, 136, so none collides
  // with a counted one.
  expect(new Set(emojiList.flat().map(({ url }) => url)).size).toBe(137)
})
