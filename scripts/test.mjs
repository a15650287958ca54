/* Everything that must hold, from the quickest to the longest; ends with the tests that needed a second try, and the number of all. */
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
  const tests = testResults.flatMap(({ assertionResults }) => assertionResults)
  const shaky = tests.filter(({ status, failureMessages }) => status === 'passed' && failureMessages.length)
  if (shaky.length) console.log('\nPassed only at the second try:')
  for (const { fullName, failureMessages } of shaky) console.log(`- ${fullName}: ${failureMessages[0].split('\n')[0]}`)
  // A file that does not even load has no tests to count.
  const unread = testResults.filter(({ status, assertionResults }) => status === 'failed' && !assertionResults.length)
  console.log(`\n${numPassedTests} passed, ${numFailedTests + unread.length} failed, ${numPendingTests} skipped`)
} catch {
  console.log('\n0 passed, 1 failed')
}
rmSync(folder, { recursive: true })
process.exitCode = isSound && isWorking ? 0 : 1
