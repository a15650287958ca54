/*
 * Gives the path of a Chromium: it tries known names in the folders of PATH, then fixed places,
 * and as root on a system with apt-get it installs one and searches again.
 */
import { execFileSync } from 'node:child_process'
import { accessSync, constants, existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'

// First the one without windows, which needs half the time.
const names = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
  'chrome',
  'msedge',
]
const places = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
  'C:\\Program Files\\Google\\Chrome\\Application\\chrome.exe',
]

const isProgram = (path) => {
  try {
    accessSync(path, constants.X_OK)
    return true
  } catch {
    return false
  }
}

function find() {
  const { CHROMIUM_PATH, PATH = '' } = process.env
  // Taken as it stands, without a look at whether it can be run.
  if (CHROMIUM_PATH) return CHROMIUM_PATH
  const onPath = PATH.split(delimiter).flatMap((folder) => names.map((name) => join(folder, name)))
  // Folders come before names: `chrome` in the first folder of PATH wins over `chromium` in the
  // second.
  return [...onPath, ...places].find(isProgram)
}

/** The Chromium to test in: the machine's own, or one that is installed now where the system can. */
export function findBrowser() {
  const found = find()
  if (found) return found
  // Windows has no `getuid`, so the call is optional and the condition simply fails there.
  if (existsSync('/usr/bin/apt-get') && process.getuid?.() === 0) {
    // Waits for the command and throws if it fails, so a failed update never reaches the install.
    const apt = (...words) => execFileSync('apt-get', words, { stdio: ['ignore', 'ignore', 'inherit'] })
    apt('update')
    apt('install', '--yes', '--no-install-recommends', 'chromium-headless-shell', 'fonts-noto-cjk')
    const installed = find()
    if (installed) return installed
  }
  throw new Error('No Chromium found: install one, or name it in CHROMIUM_PATH.')
}
