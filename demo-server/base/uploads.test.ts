/*
 * Sends files through the platform's own `answer`, without a server, and checks that a picture
 * comes back byte for byte while unfit content gets an error.
 */
import { expect, test } from 'vitest'
import { answer } from '../platform'

/**
 * The request is never sent: it only encodes the form. Body and content type must come from the
 * same one, because the header names the boundary that separates the parts.
 */
async function upload(content: BlobPart, type = 'image/png') {
  const form = new FormData()
  form.set('file', new File([content], 'picture.png', { type }))
  const request = new Request('http://app.test', { method: 'POST', body: form })
  return answer({
    method: 'POST',
    url: 'http://127.0.0.1:5173/app/wxapp.php?i=2&c=utility&a=file&do=upload&type=image&thumb=1&device=wxapp',
    body: new Uint8Array(await request.arrayBuffer()),
    headers: { 'content-type': request.headers.get('content-type')! },
  }).then((response) => response.json())
}

/**
 * The eight bytes that begin a PNG, then three arbitrary ones; `upload` looks only at the
 * beginning.
 */
const png = Uint8Array.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a, 1, 2, 3])

test('keeps a picture and shows it again', async () => {
  const { url, filename } = await upload(png)
  expect(url).toBe(`http://127.0.0.1:5173/demo/uploads/${filename}`)
  const shown = await answer({ method: 'GET', url })
  expect(shown.headers.get('content-type')).toBe('image/png')
  expect(new Uint8Array(await shown.arrayBuffer())).toEqual(png)
})

// The last case begins as a real PNG, so that only its size, over 9 MB against a limit of 8, can
// have it refused.
test.each([
  ['a page that calls itself a picture', '<script>alert(1)</script>'],
  ['a drawing that could run a script', '<svg xmlns="http://www.w3.org/2000/svg" onload="alert(1)"/>'],
  ['a picture beyond the limit', Buffer.concat([png, Buffer.alloc(9 * 1024 * 1024)])],
])('refuses %s', async (_, content) => {
  expect((await upload(content)).error.code).toBe(1)
})
