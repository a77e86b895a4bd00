import { execFileSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'
import { chromium } from 'playwright-core'

const NAMES = ['chromium', 'chromium-browser', 'google-chrome']
const MAC = ['Chromium', 'Google Chrome'].map((name) => `/Applications/${name}.app/Contents/MacOS/${name}`)

function findChromium() {
  const folders = (process.env.PATH ?? '').split(delimiter)
  const places = [...folders.flatMap((folder) => NAMES.map((name) => join(folder, name))), ...MAC]
  return process.env.CHROMIUM || places.find((place) => existsSync(place))
}

export function installChromium() {
  if (findChromium()) return
  if (!existsSync('/etc/debian_version') || process.getuid?.() !== 0) {
    throw new Error('Browser tests need Chromium or Chrome. Install one, or set CHROMIUM to the path of yours.')
  }
  const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' }
  execFileSync('apt-get', ['update', '-q'], { env, stdio: 'inherit' })
  execFileSync('apt-get', ['install', '-qy', 'chromium'], { env, stdio: 'inherit' })
}

const UNWANTED_FEATURES = [
  // Chromium draws these pages of its own for each new window, which takes longer than the client's whole start.
  ['WebUIOmniboxPopup', 'WebUIOmniboxAimPopup', 'SpareRendererForSitePerProcess'],
  // With this, Chromium 150 calls itself online again after a reload without a network.
  ['RenderDocument'],
  // This list replaces Playwright's, so it repeats the important parts of that.
  ['AvoidUnnecessaryBeforeUnloadCheckSync', 'DestroyProfileOnBrowserClose', 'PaintHolding', 'HttpsUpgrades'],
  ['AimEnabled', 'LensOverlay', 'MediaRouter', 'NetworkTimeServiceQuerying', 'OptimizationHints', 'PreconnectToSearch'],
].flat()

/** A browser that loads nothing by itself. */
export const launchChromium = (...more: string[]) =>
  chromium.launch({
    executablePath: findChromium(),
    args: [
      '--disable-background-networking',
      '--disable-component-update',
      '--disable-sync',
      '--no-first-run',
      '--disable-quic',
      `--disable-features=${UNWANTED_FEATURES.join(',')}`,
      ...more,
    ],
  })

export const PHONE = { viewport: { width: 390, height: 844 }, deviceScaleFactor: 2, hasTouch: true }
