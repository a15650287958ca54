import { createServer } from 'node:http'
import { gzipSync } from 'node:zlib'
import { chromium } from 'playwright-core'
import { findBrowser } from '../browser.mjs'

/** Hands on another server's answers compressed, and its code for good, as every host in front of a website does. */
export async function compressed(target) {
  const server = createServer(async (request, response) => {
    // A stream never ends, and nothing is measured on it.
    if (request.url.startsWith('/demo/pushes')) return response.writeHead(204).end()
    const parts = []
    for await (const part of request) parts.push(part)
    const answer = await fetch(new URL(request.url, target), {
      method: request.method,
      headers: { 'content-type': request.headers['content-type'] ?? '' },
      body: parts.length ? Buffer.concat(parts) : undefined,
    })
    const type = answer.headers.get('content-type') ?? ''
    const body = Buffer.from(await answer.arrayBuffer())
    const isText = /text|javascript|json|svg/.test(type)
    response.writeHead(answer.status, {
      'content-type': type,
      ...(isText && { 'content-encoding': 'gzip' }),
      ...(request.url.startsWith('/assets/') && { 'cache-control': 'max-age=31536000, immutable' }),
    })
    response.end(isText ? gzipSync(body) : body)
  })
  await new Promise((resolve) => server.listen(0, '127.0.0.1', resolve))
  return { address: `http://127.0.0.1:${server.address().port}/`, close: () => server.close() }
}

/** A cheap phone on a middling line: a quarter of this processor, 1.6 Mbit/s, 150 ms to the server. */
export async function slowPhone() {
  const browser = await chromium.launch({
    executablePath: findBrowser(),
    args: ['--disable-gpu', '--no-first-run', '--disable-background-networking', '--enable-precise-memory-info'],
  })
  const newContext = (storageState) =>
    browser.newContext({
      viewport: { width: 375, height: 812 },
      isMobile: true,
      hasTouch: true,
      geolocation: { latitude: 30.2074, longitude: 120.2053 },
      permissions: ['geolocation'],
      storageState,
    })
  return {
    close: () => browser.close(),
    /** With the context of an earlier page, the app starts again there: its code and the customer's place are known. */
    async open(address, { isSlow = true, member, awaited, context } = {}) {
      context ??= await newContext(member && signedInAs(member, address))
      const page = await context.newPage()
      const devtools = await context.newCDPSession(page)
      await devtools.send('Network.enable')
      if (isSlow) {
        await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
        await devtools.send('Network.emulateNetworkConditions', {
          offline: false,
          latency: 150,
          downloadThroughput: 200_000,
          uploadThroughput: 94_000,
        })
      }
      const loaded = []
      const types = new Map()
      devtools.on('Network.responseReceived', ({ requestId, response }) => types.set(requestId, response))
      devtools.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
        const { url, mimeType } = types.get(requestId) ?? { url: '', mimeType: '' }
        loaded.push({ url, isCode: /javascript|css/.test(mimeType), bytes: encodedDataLength })
      })
      await page.addInitScript(watchPaints)
      if (awaited) await page.addInitScript(watchFor, awaited)
      const isTold = (message) => message.text().startsWith('shown')
      const shown = awaited && page.waitForEvent('console', isTold)
      await page.goto(address)
      return { page, context, devtools, loaded, shown, close: () => context.close() }
    },
  }
}

const signedInAs = (member, address) => ({
  cookies: [],
  origins: [
    {
      origin: new URL(address).origin,
      localStorage: [{ name: 'userInfo', value: JSON.stringify({ member }) }],
    },
  ],
})

function watchPaints() {
  window.measured = { longTasks: [], shift: 0 }
  const watch = (type, run) =>
    new PerformanceObserver((list) => list.getEntries().forEach(run)).observe({ type, buffered: true })
  watch('longtask', ({ duration }) => window.measured.longTasks.push(duration))
  watch('layout-shift', ({ value, hadRecentInput }) => hadRecentInput || (window.measured.shift += value))
}

/** Tells when an element was shown: on the screen, with nothing above it, a picture with its contents. */
function watchFor(selector) {
  const isThere = (element) => {
    if (!element || (element.tagName === 'IMG' && !element.naturalWidth)) return false
    const { left, top, width, height } = element.getBoundingClientRect()
    const onTop = document.elementFromPoint(left + Math.min(width, 40) / 2, top + Math.min(height, 20) / 2)
    return element.parentElement.contains(onTop)
  }
  const tell = (time) => console.debug('shown', time)
  const look = () => {
    const element = document.querySelector(selector)
    if (!isThere(element)) requestAnimationFrame(look)
    else if (element.tagName === 'IMG') requestAnimationFrame(tell)
    else {
      // Of a text the browser knows, however busy the page is with what comes after.
      new PerformanceObserver((list) => tell(list.getEntries()[0].startTime)).observe({ type: 'element' })
      element.setAttribute('elementtiming', selector)
    }
  }
  requestAnimationFrame(look)
}

/** When what was awaited could be read. The page tells it by itself: a question would keep it busy meanwhile. */
export async function timeOf({ shown }) {
  const message = await shown
  return Number(message.text().split(' ')[1])
}

/** Memory in use once everything that is free has been freed. */
export async function heapOf({ devtools, page }) {
  await devtools.send('HeapProfiler.enable')
  for (let i = 0; i < 3; i++) {
    await devtools.send('HeapProfiler.collectGarbage')
    await page.waitForTimeout(100)
  }
  const { usedSize } = await devtools.send('Runtime.getHeapUsage')
  return usedSize / 1024 / 1024
}
