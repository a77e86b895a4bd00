import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { BANK, move } from '../sandbox/ledger.ts'
import { openInside, openKit, startSandbox } from './client.ts'
import { resizeWindow, settle } from './clock.ts'
import { fill, next, tile, toConfirmation, toMinThu } from './payments.ts'
import { button, push } from './steps.ts'

const boxOf = async (shown: Locator) => (await shown.boundingBox())!

const countCut = (texts: Locator) =>
  texts.evaluateAll(
    (all) =>
      all.filter((text) => text.scrollWidth > text.clientWidth || text.scrollHeight > text.clientHeight + 1).length,
  )

/** Opens the page with every field, after the bank has changed it. */
async function openFields(page: Page, change: (configured: string) => string) {
  await page.route('**/default_layout_FLD01*', async (route) => {
    const response = await route.fetch()
    await route.fulfill({ response, body: change(await response.text()) })
  })
  await push(page, 'FLD01')
  await page.getByText('Fill in what you like').waitFor()
}

test("in the narrowest window, a record's icon doesn't cover its amount", async () => {
  const { page } = await openInside({ window: { width: 277, height: 600 } })
  await button(page, 'Menu').click()
  await button(page, 'My tickets').click()
  const amount = await boxOf(page.getByText(/^Ks 18,500/).first())
  const icon = await boxOf(page.getByRole('img', { name: 'Used' }).first())
  expect(icon.x + icon.width).toBeLessThanOrEqual(amount.x)
})

test("the bottom menu doesn't cover a tile of home that has the focus", async () => {
  const { page } = await openInside({ window: { width: 320, height: 440 } })
  const bar = await boxOf(page.getByRole('navigation'))
  await tile(page, 'Voucher').focus()
  await settle(page)
  const { y, height } = await boxOf(tile(page, 'Voucher'))
  expect(y + height).toBeLessThanOrEqual(bar.y)
})

test('in the passbook, long words and large balances leave each amount whole', async () => {
  const bank = await startSandbox()
  const width = 277
  const legs = move(BANK, '09250000001', 'EMONEY', 987_654_321_50)
  bank.ledger.post({ id: '1', at: new Date(), service: 'AGENT_ASSISTED_CASH_IN', remarks: '', legs })
  const { page } = await openInside({ bank, window: { width, height: 600 } })
  await tile(page, 'Passbook').click()
  const amount = await boxOf(page.getByText('+ 987,654,321.50 Ks'))
  expect(amount.x + amount.width).toBeLessThanOrEqual(width)
  const balance = page.getByText('Balance Ks 987,904,321.50')
  expect(await balance.evaluate((text) => text.scrollWidth - text.clientWidth)).toBe(0)
})

test("a long label doesn't break the total of a payment into two lines", async () => {
  const { bank, page } = await openInside({ window: { width: 320, height: 568 } })
  const legs = move(BANK, '09250000001', 'EMONEY', 5_000_000_00)
  bank.ledger.post({ id: '1', at: new Date(), service: 'CASH_IN', remarks: '', legs })
  await page.route('**/default_layout_OUOBX', async (route) => {
    const response = await route.fetch()
    await route.fulfill({
      response,
      body: (await response.text()).replaceAll('"Total (Ks)"', '"Total amount to be paid"'),
    })
  })
  await toConfirmation(page, { ...toMinThu, 'Amount (Ks)': '1234567' })
  const total = await boxOf(page.getByText('1,234,587.00', { exact: true }))
  const number = await boxOf(page.getByText('09250000002', { exact: true }).last())
  expect(total.height).toBeLessThan(40)
  expect(Math.round(total.x + total.width)).toBe(Math.round(number.x + number.width))
})

test('the total in the side menu is whole, also if it has ten digits', async () => {
  const bank = await startSandbox()
  const legs = move(BANK, '09250000001', 'EMONEY', 1_234_567_890_50)
  bank.ledger.post({ id: '1', at: new Date(), service: 'CASH_IN', remarks: '', legs })
  const { page } = await openInside({ bank, window: { width: 360, height: 640 } })
  await button(page, 'Menu').click()
  const total = page.getByText('Ks 1,234,830,390.50')
  await total.waitFor()
  for (const width of [360, 320, 277, 195]) {
    await resizeWindow(page, { width, height: 568 })
    expect([width, await countCut(total)]).toEqual([width, 0])
  }
})

test('on a phone with a zoom of 200 %, home shows the whole balance and all buttons of its bars', async () => {
  const width = 195
  const { page } = await openInside({ window: { width, height: 422 } })
  await button(page, 'View balance').click()
  await button(page, 'Show balance').click()
  const shown = [page.getByText('250,000.00', { exact: true }), button(page, 'My QR code').first()]
  for (const one of [...shown, button(page, 'Send').first(), button(page, 'Menu')]) {
    const box = await boxOf(one)
    expect(box.x + box.width).toBeLessThanOrEqual(width)
  }
})

test("a large balance fits into its column beside another wallet's", async () => {
  const bank = await startSandbox()
  const legs = move(BANK, '09250000001', 'EMONEY', 987_654_321_50)
  bank.ledger.post({ id: '1', at: new Date(), service: 'CASH_IN', remarks: '', legs })
  const { page } = await openKit('FLD01', { bank, window: { width: 320, height: 568 } })
  const balance = page.getByTestId('tvBalance').getByText('Ks 987,904,321.50')
  await balance.scrollIntoViewIfNeeded()
  await settle(page)
  // The currency may stand above the number.
  expect((await boxOf(balance)).height).toBeLessThan(50)
})

test('long offers show their price to the end, in lists, on buttons and once they are chosen', async () => {
  const offer = 'Calls and messages to all networks in the whole country for one month for Ks 12,345,678.90'
  const { page } = await openInside({ window: { width: 320, height: 568 } })
  await openFields(page, (configured) =>
    configured
      .replaceAll(/"(Silver|At the branch|Food|E-mail)"/g, JSON.stringify(offer))
      .replace(
        '"checkbox","options":{"name":"extras"',
        '"multiselect","options":{"defaultValue":["mail"],"name":"extras"',
      ),
  )
  await button(page, `Remove ${offer}`).waitFor()
  await page.getByRole('combobox', { name: 'Kind of card' }).click()
  const choice = page.getByRole('dialog').getByRole('radio', { name: offer })
  await choice.waitFor()
  expect(await countCut(page.getByText(offer))).toBe(0)
  await choice.click()
  await expect.poll(() => page.getByRole('combobox', { name: 'Kind of card' }).innerText()).toBe(offer)
  expect(await countCut(page.getByText(offer))).toBe(0)
})

test('of five choices as tabs, the user sees all', async () => {
  const width = 320
  const { page } = await openInside({ window: { width, height: 568 } })
  const more = ['Bus', 'Train', 'Boat'].map((name) => JSON.stringify({ value: name, label: name }))
  await openFields(page, (configured) => configured.replace('"type":"tabs","options":[', `$&${more.join(',')},`))
  for (const name of ['Bus', 'Train', 'Boat', 'Delivery', 'At the branch']) {
    const tab = await boxOf(page.getByRole('tab', { name }))
    expect(tab.x).toBeGreaterThanOrEqual(0)
    expect(tab.x + tab.width).toBeLessThanOrEqual(width)
  }
})

test('two amounts beside each other are whole', async () => {
  const { page } = await openInside({ window: { width: 320, height: 568 } })
  const label = (name: string, defaultValue: string) =>
    JSON.stringify({ input_type: 'label', options: { name, label: name, defaultValue } })
  await openFields(page, (configured) =>
    configured.replace('{"row":[', `{"row":[${label('Limit', '125,000,000.00')},${label('Left', '1,000,000.00')}]},$&`),
  )
  for (const amount of ['125,000,000.00', '1,000,000.00']) {
    expect((await boxOf(page.getByText(amount))).height).toBeLessThan(30)
  }
})

test('a date beside another field shows its year', async () => {
  const { page } = await openInside({ window: { width: 320, height: 568 } })
  await openFields(page, (configured) =>
    configured.replace(']},{"row":[{"input_type":"timepicker"', ',{"input_type":"timepicker"'),
  )
  await page.getByLabel('Day', { exact: true }).fill('2026-12-28')
  await page.getByLabel('Name', { exact: true }).focus()
  expect(await countCut(page.getByText('28 Dec 2026'))).toBe(0)
})

test("the error of the last field isn't hidden behind the button", async () => {
  const { page } = await openInside({ window: { width: 320, height: 520 } })
  await tile(page, 'Send money').click()
  await fill(page, { 'Mobile number': '09250000002', 'Amount (Ks)': '5000' })
  await next(page)
  const error = page.getByText('This field is required')
  await error.waitFor()
  await settle(page)
  const { y, height } = await boxOf(error)
  expect(y + height).toBeLessThanOrEqual((await boxOf(button(page, 'Next'))).y)
})

test('a list of two long offers opens high enough for both', async () => {
  const { page } = await openInside({ window: { width: 320, height: 568 } })
  await page.route('**/default_layout_FLD08*', async (route) => {
    const response = await route.fetch()
    const long = 'Calls and messages to all networks in the whole country for one month for Ks 12,345,678.90'
    await route.fulfill({
      response,
      body: (await response.text()).replaceAll(/"A (week|month)"/g, JSON.stringify(long)),
    })
  })
  await push(page, 'FLD08')
  await page.getByRole('combobox', { name: 'Pack' }).click()
  const list = page.getByRole('radiogroup')
  await list.waitFor()
  await expect.poll(() => list.evaluate((all) => all.scrollHeight - all.clientHeight)).toBe(0)
})

test('saved payments and accounts show whole names', async () => {
  const name = 'Daw Khin Myo Thant Sin Aung Myat Noe Win Kyaw Zeyar and her daughters in Mandalay'
  const account = { bankKey: '1', bankName: 'Golden Bank', account: '1234567890123456', name }
  const { page } = await openInside({ window: { width: 320, height: 568 } })
  const change = (path: string, old: string, changed: string) =>
    page.route(path, async (route) => {
      const response = await route.fetch()
      await route.fulfill({ response, body: (await response.text()).replace(old, changed) })
    })
  await change('**/front_report_getFavouriteTransaction*', 'Hla Hla', name)
  await change('**/bankaccounts', '"accounts":{}', `"accounts":${JSON.stringify({ golden: [account] })}`)
  await button(page, 'Menu').click()
  for (const [list, label] of [
    ['Favourites', 'Send money To'],
    ['Bank accounts', 'Nickname:'],
  ] as const) {
    await button(page, list).click()
    const shown = page.getByText(`${label} ${name}`).filter({ visible: true })
    await shown.first().waitFor()
    expect(await countCut(shown)).toBe(0)
    await page.goBack()
  }
})

test('a long name of the payee is whole on the page that pays', async () => {
  const name = 'ဒေါ်ခင်မျိုးသန့်စင်အောင်မြတ်နိုးဝင်းကျော်ဇေယျာ'
  const { bank, page } = await openInside({ window: { width: 320, height: 568 } })
  const payee = bank.users.find(({ phone }) => phone === '09250000002')!
  payee.name = name
  await button(page, 'Scan').click()
  await button(page, /^Enter details manually/).click()
  await fill(page, { 'Mobile number': payee.phone, 'Amount (Ks)': '5000' })
  const shown = page.getByLabel('Name', { exact: true })
  await expect.poll(() => shown.inputValue()).toBe(name)
  expect(await countCut(shown)).toBe(0)
})

test("a long name above the user's own QR code is whole, and leaves the code in sight", async () => {
  const name = 'Aye Chan Khin Myo Thant Sin Aung Myat Noe Win'
  const bank = await startSandbox()
  bank.users.find(({ phone }) => phone === '09250000001')!.details.PERSONAL_INFORMATION!.FULL_NAME_IN_ENGLISH = name
  const { page } = await openInside({ bank, window: { width: 320, height: 568 } })
  await button(page, 'Menu').click()
  await button(page, 'Receive money').click()
  const shown = page.getByRole('heading', { name })
  await shown.waitFor()
  expect(await countCut(shown)).toBe(0)
  const code = await boxOf(page.getByRole('img', { name: 'QR Code' }).last())
  expect(code.y + code.height).toBeLessThanOrEqual((await boxOf(button(page, 'Download').last())).y)
})
