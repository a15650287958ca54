/*
 * Declares that the server comes as a promise, after the build.
 */
import type { PreviewServer } from 'vite'

export function serveBuiltApp(outDir: string): Promise<PreviewServer>
