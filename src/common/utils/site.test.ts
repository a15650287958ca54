/*
 * Checks that the server's addresses come out the same whether or not the configured root ends in
 * "/".
 */
import { expect, it, vi } from 'vitest'

it.each(['https://operator.example/site', 'https://operator.example/site/'])('finds the server at %s', async (root) => {
  // The site module reads its settings once, while loading, so each root needs a fresh import
  // after the stub.
  vi.resetModules()
  vi.stubEnv('VITE_SITE_ROOT', root)
  const { SiteInfo, asset } = await import('./site')
  vi.unstubAllEnvs()
  expect([SiteInfo.apiUrl, asset('end.png')]).toEqual([
    'https://operator.example/site/app/wxapp.php',
    'https://operator.example/site/end.png',
  ])
})
