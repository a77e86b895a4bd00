// Measures how fast the client starts, and prints a table of it: npm start
import { execFileSync } from 'node:child_process'
import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join, resolve } from 'node:path'
import type { Locator, Page } from 'playwright-core'
import { installChromium, launchChromium, PHONE } from '../../e2e/chromium.ts'
import { exportClient } from '../../e2e/exported.ts'
import { tile } from '../../e2e/payments.ts'
import { button, passwordField, sendPassword } from '../../e2e/steps.ts'
import { startSandbox } from '../../sandbox/server.ts'
import { serveCompressed } from './serve.ts'

const RUNS = Number(process.argv[2] ?? 3)
/** In milliseconds, and in bytes per second. */
const NETWORK = { offline: false, latency: 300, downloadThroughput: 200_000, uploadThroughput: 90_000 }
/** A button ignores presses until a user could have read it, in milliseconds. */
const READING = 1000

async function exportEmptyPage() {
  const folder = await mkdtemp(join(tmpdir(), 'empty-page-'))
  const options = [resolve('node_modules/expo/bin/cli'), 'export', '--platform', 'web', '--output-dir', folder]
  const env = { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' }
  execFileSync(process.execPath, options, { cwd: import.meta.dirname, env, stdio: 'ignore' })
  return folder
}

/** Returns the seconds until something is visible. */
async function time(act: () => Promise<unknown>, shown: Locator) {
  const start = performance.now()
  await act()
  await shown.waitFor()
  return (performance.now() - start) / 1000
}

/** The kilobytes of the scripts that the page begins with. The first screen doesn't wait for others. */
const scriptSize = (page: Page) =>
  page
    .locator('script[defer]')
    .evaluateAll((scripts) =>
      scripts
        .flatMap((script) => performance.getEntriesByName((script as HTMLScriptElement).src))
        .reduce((sum, file) => sum + (file as PerformanceResourceTiming).encodedBodySize / 1000, 0),
    )

/** Starts a page for the first time, with a slow processor and a weak network. */
async function start(address: string) {
  const page = await browser.newPage({ ...PHONE, locale: 'en-US' })
  const protocol = await page.context().newCDPSession(page)
  await protocol.send('Network.enable')
  await protocol.send('Network.emulateNetworkConditions', NETWORK)
  await protocol.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  const load = () => page.goto(address, { waitUntil: 'commit' })
  const first = await time(load, button(page, 'Next'))
  return { page, load, figures: [await scriptSize(page), first] }
}

async function measureEmptyPage() {
  const { page, load, figures } = await start(emptyPage.url)
  const later = await time(load, button(page, 'Next'))
  await page.close()
  return [...figures, later]
}

async function measureClient() {
  const { page, load, figures } = await start(client.url)
  for (const name of ['Next', 'Next', 'Get Started']) {
    await page.waitForTimeout(READING)
    await button(page, name).click()
  }
  await passwordField(page).waitFor()
  await page.waitForTimeout(READING)

  const skip = page.getByTestId('btnSkip')
  const later = await time(load, skip)
  await page.waitForTimeout(READING)
  const login = await time(() => skip.click(), passwordField(page))
  await page.waitForTimeout(READING)
  await sendPassword(page)
  await page.getByLabel('OTP').first().click()
  await page.keyboard.type('123456')
  await page.waitForTimeout(READING)
  const services = await time(() => button(page, 'Submit').click(), tile(page, 'Send money'))
  await page.close()
  return [...figures, later, login, services]
}

installChromium()
const folders = [await exportEmptyPage(), await exportClient()] as const
const bank = await startSandbox()
const emptyPage = await serveCompressed(folders[0], bank.url)
const client = await serveCompressed(folders[1], bank.url)
const browser = await launchChromium()

const runs: (readonly [emptyPage: number[], client: number[]])[] = []
while (runs.length < RUNS) runs.push([await measureEmptyPage(), await measureClient()])

await browser.close()
emptyPage.close()
client.close()
await bank.close()
for (const folder of folders) await rm(folder, { recursive: true })

/** The median of all runs. The empty page has no figure in the last rows. */
function figureOf(column: 0 | 1, row: number) {
  const values = runs.flatMap((run) => run[column][row] ?? [])
  const median = values.toSorted((one, other) => one - other)[values.length >> 1]
  if (median === undefined) return ''
  return row === 0 ? `${median.toFixed()} kB ` : `${median.toFixed(1)} s `
}

console.log('| | Empty page | Client |\n|---|--:|--:|')
const rows = [
  'Script before the first screen, compressed',
  'First start',
  'Later start, until the advertisement',
  'From the advertisement to the login page',
  "From the login's OTP to the services",
]
for (const [row, name] of rows.entries()) console.log(`| ${name} | ${figureOf(0, row)}| ${figureOf(1, row)}|`)
