import type { IncomingMessage, ServerResponse } from 'node:http'
import { Readable } from 'node:stream'
import type { ReadableStream } from 'node:stream/web'
import { pipeline } from 'node:stream/promises'
import {
  createServer,
  createServerModuleRunner,
  type Connect,
  type Plugin,
  type PreviewServer,
  type ViteDevServer,
} from 'vite'

type Platform = typeof import('./platform')

/** Runs the demo platform beside the app, in the development server as well as in the preview. */
export function demoPlatform(): Plugin {
  let town: Town | undefined
  return {
    name: 'demo-platform',
    configureServer(server) {
      town = new Town(server)
      open(town, server)
    },
    hotUpdate: {
      order: 'post',
      handler({ modules }) {
        if (this.environment.name === 'ssr' && modules.length) town?.startAnew()
      },
    },
    async configurePreviewServer(server) {
      const { root, resolve } = server.config
      const workshop = await createServer({
        root,
        configFile: false,
        cacheDir: 'node_modules/.cache/platform',
        resolve: { alias: resolve.alias },
        server: { middlewareMode: true, watch: null, hmr: false, ws: false },
        optimizeDeps: { noDiscovery: true },
      })
      open(new Town(workshop), server)
      server.httpServer.once('close', () => void workshop.close())
    },
  }
}

function open(
  town: Town,
  { middlewares, httpServer }: Pick<ViteDevServer | PreviewServer, 'middlewares' | 'httpServer'>,
) {
  middlewares.use(answerWith(town))
  if (!httpServer) return
  // Whole order drafts travel in the address of a GET, far beyond Node's usual 16 KB.
  Object.assign(httpServer, { maxHeaderSize: 128 * 1024 })
  // The first customer need not wait for the town to be built.
  httpServer.once('listening', () => void town.platform().catch(console.error))
}

/** The platform's modules hold the town in memory, so they are loaded together or not at all. */
class Town {
  private loading?: Promise<Platform>

  constructor(private readonly workshop: ViteDevServer) {}

  platform(): Promise<Platform> {
    return (this.loading ??= this.load())
  }

  startAnew() {
    this.loading = undefined
  }

  private async load(): Promise<Platform> {
    const runner = createServerModuleRunner(this.workshop.environments.ssr, { hmr: false })
    try {
      return await runner.import('/demo-server/platform.ts')
    } catch (reason) {
      this.startAnew()
      throw reason
    } finally {
      void runner.close()
    }
  }
}

const ours = /^\/(app|demo|desk|emoji|kix_tovmo)(\/|$|\?)/
const mostBytes = 12 * 1024 * 1024

function answerWith(town: Town): Connect.NextHandleFunction {
  return async (request, response, next) => {
    if (!ours.test(request.url ?? '')) return next()
    try {
      const { answer } = await town.platform()
      const { method = 'GET', url, headers } = request
      const body = await bodyOf(request)
      if (body === 'too large') {
        response.writeHead(413, { 'access-control-allow-origin': '*' }).end()
        return
      }
      const answered = await answer({
        method,
        url: `http://${headers.host}${url}`,
        body,
        headers: Object.fromEntries(Object.entries(headers).map(([name, value]) => [name, String(value)])),
      })
      if (answered.type === 'error') return hangUp(response)
      response.writeHead(answered.status, Object.fromEntries(answered.headers))
      await (answered.body ? pipeline(Readable.fromWeb(answered.body as ReadableStream), response) : response.end())
    } catch (reason) {
      // A browser that has gone, from a stream or in the middle of an answer, is no fault.
      if (!response.destroyed) next(reason)
    }
  }
}

/** In the middle of the answer: browsers ask again by themselves when not even its head arrives. */
function hangUp(response: ServerResponse) {
  response.writeHead(200, { 'content-length': 1 })
  response.flushHeaders()
  setTimeout(() => response.destroy(), 300)
}

/** Read to its end even when it is too large: browsers hear no answer while they are still sending. */
async function bodyOf(request: IncomingMessage): Promise<Buffer<ArrayBuffer> | 'too large' | undefined> {
  const parts: Buffer[] = []
  let bytes = 0
  for await (const part of request) {
    bytes += part.length
    if (bytes <= mostBytes) parts.push(part)
  }
  if (bytes > mostBytes) return 'too large'
  return bytes ? Buffer.concat(parts) : undefined
}
