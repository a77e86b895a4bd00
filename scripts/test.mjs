import './install.mjs'
import { spawnSync } from 'node:child_process'
import { existsSync, mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'

const succeeds = (command, ...options) => spawnSync(command, options, { stdio: 'inherit' }).status === 0

const checks = {
  'types (tsc)': () => succeeds('tsc', '--noEmit'),
  'lint (oxlint)': () => succeeds('oxlint'),
  'unused files, exports and packages (knip)': () => succeeds('knip', '--no-progress'),
  'format (npm run format corrects it)': () => succeeds('oxfmt', '--check'),
  'package-lock.json names addresses ("resolved")': () =>
    !readFileSync('package-lock.json', 'utf8').includes('"resolved"'),
}

/** With a path, such as in "npm test -- src/core", only the tests below it run. */
const part = process.argv.slice(2)
const failedChecks = part.length > 0 ? [] : Object.keys(checks).filter((name) => !checks[name]())

const folder = mkdtempSync(join(tmpdir(), 'tests-'))
const file = join(folder, 'result.json')
const reporters = ['--reporter=default', '--reporter=json', `--outputFile.json=${file}`]
const isPassed = succeeds('vitest', 'run', ...reporters, ...part)
const { numPassedTests = 0, numFailedTests = 0 } = existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')) : {}
rmSync(folder, { recursive: true })

for (const name of failedChecks) console.error(`Failed: ${name}`)
// Vitest can also fail without a failed test, such as for a file that it can't load.
const failed = failedChecks.length + (numFailedTests || (isPassed ? 0 : 1))
console.log(`${numPassedTests} passed, ${failed} failed`)
process.exitCode = failed > 0 ? 1 : 0
