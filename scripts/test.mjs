/* Everything that must hold, from the quickest to the longest; ends with the number of tests. */
import { spawn } from 'node:child_process'
import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'

const folder = mkdtempSync(join(tmpdir(), 'tests-'))
const report = join(folder, 'report.json')

/** Answers whether it went well. */
const run = (...words) => {
  console.log(`> ${words.join(' ')}`)
  const program = spawn('npx', words, { stdio: 'inherit', shell: process.platform === 'win32' })
  return new Promise((resolve) => program.on('close', (code) => resolve(code === 0)))
}

const checks = [run('vue-tsc', '--noEmit'), run('eslint', '.'), run('prettier', '--check', '.')]
const isSound = (await Promise.all(checks)).every(Boolean)
const isWorking = await run('vitest', 'run', '--reporter=default', '--reporter=json', `--outputFile.json=${report}`)

try {
  const { numPassedTests, numFailedTests, numPendingTests, testResults } = JSON.parse(readFileSync(report, 'utf8'))
  // A file that does not even load has no tests to count.
  const unread = testResults.filter(({ status, assertionResults }) => status === 'failed' && !assertionResults.length)
  console.log(`\n${numPassedTests} passed, ${numFailedTests + unread.length} failed, ${numPendingTests} skipped`)
} catch {
  console.log('\n0 passed, 1 failed')
}
rmSync(folder, { recursive: true })
process.exitCode = isSound && isWorking ? 0 : 1
