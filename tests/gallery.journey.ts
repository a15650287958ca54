/*
 * Turns the demo server's gallery files into page addresses and checks them for soundness and
 * usual sizes.
 */
import { readdirSync } from 'node:fs'
import { it } from 'vitest'
import { expectSoundPages, expectUsualSizes } from './all-manners'
import { usePhone } from './phone'

usePhone()

/**
 * A file 'form.ts' becomes 'pages/diy/index?id=form', so a new gallery file is covered without a
 * change here.
 */
const families = readdirSync('demo-server/pages/gallery').map((file) => `pages/diy/index?id=${file.replace('.ts', '')}`)

it('draws every block that operators can build pages with', { timeout: 300_000 }, () => expectSoundPages(families))

it('draws blocks in their usual sizes where operators set none', { timeout: 300_000 }, () => expectUsualSizes(families))
