// Renews the README's picture: npm run screenshots
import { rm } from 'node:fs/promises'
import { join } from 'node:path'
import { startSandbox } from '../sandbox/server.ts'
import { installChromium, launchChromium, PHONE } from './chromium.ts'
import { settle, takeClock } from './clock.ts'
import { exportClient, serveClient } from './exported.ts'
import { confirm, toConfirmation, typeOtp } from './payments.ts'
import { button, enter } from './steps.ts'

const FILE = join(import.meta.dirname, '../docs/screenshots.png')

installChromium()
const folder = await exportClient()
const bank = await startSandbox()
const client = await serveClient(folder, bank.url, 'consumer')
const browser = await launchChromium()
const page = await browser.newPage({ ...PHONE, locale: 'en-US', reducedMotion: 'reduce' })

const pictures: string[] = []
async function take(shown: string | RegExp) {
  await button(page, shown).first().waitFor()
  await settle(page)
  pictures.push((await page.screenshot()).toString('base64'))
}

await takeClock(page)
await page.goto(client.url)
await enter(page)
await button(page, 'View balance').click()
await button(page, 'Show balance').click()
await take('Hla Hla Ks 1,500.00')
await toConfirmation(page)
await take('Confirm')
await confirm(page)
await typeOtp(page)
await take('Back to home')
await button(page, 'Back to home').click()
await button(page, 'Passbook').click()
await take(/, Successful, /)

const strip = await browser.newPage({ viewport: { width: 1720, height: 1000 } })
await strip.setContent(`
  <style>
    main { display: inline-flex; gap: 32px; padding: 16px }
    img { width: ${PHONE.viewport.width}px; border-radius: 28px; box-shadow: 0 0 0 1px #8886 }
  </style>
  <main>${pictures.map((picture) => `<img src="data:image/png;base64,${picture}">`).join('')}</main>`)
await strip.locator('main').screenshot({ path: FILE, omitBackground: true })

await browser.close()
client.close()
await bank.close()
await rm(folder, { recursive: true })
console.log(`Written: ${FILE}`)
