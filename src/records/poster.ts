import type { Figure } from './platform'

declare global {
  interface PlatformRoutes {
    /** A picture to pass on: of a goods (`type` 1), of a store (2), or of the platform. */
    'GET poster/index': { ask: { id: Figure; type: Figure }; reply: { url: string } }
  }
}
