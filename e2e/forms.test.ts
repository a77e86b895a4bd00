import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openKit } from './client.ts'
import { pause, settle } from './clock.ts'
import { findFaults } from './faults.ts'
import { button, push, type } from './steps.ts'

/** What the bank received, in the order of arrival. */
const received = async (page: Page) =>
  (await page.getByTestId('tvReceived').allInnerTexts()).map((text) => JSON.parse(text) as Record<string, unknown>)
/** What a screen reader reads at the cursor: the label, and the error below. */
const focused = (page: Page) =>
  page.evaluate(() => {
    const { activeElement: field } = document
    const error = document.getElementById(field?.getAttribute('aria-describedby') ?? '')
    return [field?.ariaLabel ?? '', ...(error ? [error.textContent] : [])].join(', ')
  })

async function tabTo(page: Page, name: string) {
  for (let steps = 0; steps < 20 && !(await focused(page)).startsWith(name); steps++) await page.keyboard.press('Tab')
  expect(await focused(page)).toMatch(name)
}

test('a card is ordered by keyboard alone, and once', async () => {
  const { page } = await openKit('FLD02')
  const { keyboard } = page
  const pick = async (list: string, letters: string) => {
    await expect.poll(() => page.getByRole('combobox', { name: list }).isEnabled()).toBe(true) // once its list is there
    await keyboard.press('Tab')
    expect(await focused(page)).toMatch(list)
    await pause(page)
    await keyboard.press('Enter')
    await page.getByRole('dialog').waitFor()
    await keyboard.type(letters)
    await keyboard.press(letters ? 'ArrowDown' : 'Space')
    if (letters) await keyboard.press('Space')
    await page.getByRole('dialog').waitFor({ state: 'detached' })
  }
  const owner = page.getByLabel('Owner')

  // The empty form is submitted: each field shows an error, and the cursor is in the first one.
  await expect.poll(() => focused(page)).toBe('Mobile number')
  await tabTo(page, 'Order')
  await keyboard.press('Enter')
  await expect.poll(() => page.getByText('This field is required').count()).toBe(10)
  await expect.poll(() => focused(page)).toBe('Mobile number, This field is required')

  await keyboard.type('09250000002')
  await expect.poll(() => owner.inputValue()).toBe('Min Thu')
  await keyboard.press('Backspace')
  await keyboard.type('9')
  await expect.poll(() => owner.inputValue()).toBe('')
  await keyboard.press('Enter')
  await keyboard.type('Min')
  await keyboard.press('Enter')
  await keyboard.type('Thu')
  await pick('Region', '')
  await pick('Township', '')
  await pick('Branch', 'hle')
  await keyboard.press('Tab')
  await keyboard.type('03051990')
  await tabTo(page, 'Password')
  await keyboard.type('258025')
  await keyboard.press('Enter')
  await keyboard.type('2580')
  await keyboard.press('Tab')
  await keyboard.press('Space')
  await tabTo(page, 'Order')
  await pause(page)
  await keyboard.press('Enter')

  // The errors are shown, and all other values stay.
  await page.getByText('Both entries must be the same').waitFor()
  await expect.poll(() => focused(page)).toMatch(/^Mobile number, ./)
  expect(await page.getByLabel('Last name').inputValue()).toBe('Thu')
  expect(await page.getByLabel('Password', { exact: true }).getAttribute('type')).toBe('password')

  await keyboard.press('Backspace')
  await keyboard.type('2')
  await expect.poll(() => owner.inputValue()).toBe('Min Thu')
  await tabTo(page, 'Confirm password')
  await keyboard.press('End')
  await keyboard.type('25')
  await tabTo(page, 'Order')
  await pause(page)
  await keyboard.press('Enter')
  await button(page, 'Order').click()
  await expect.poll(async () => (await received(page)).length).toBe(1)
  await settle(page)
  expect(await received(page)).toMatchObject([{ mobile: '09250000002', branchLabel: 'Hledan', birthday: '05/03/1990' }])
})

test('a day outside the limits is shown as it was typed, and refused', async () => {
  const { page } = await openKit('FLD02')
  const birthday = page.getByLabel('Birthday')
  await type(birthday, '1990-03-05')
  // The user types the year again, since the cursor is still in it.
  await birthday.press('2')
  for (const key of '999') await page.keyboard.press(key)
  await button(page, 'Order').click()
  await page.getByText('You must be 18 or older').waitFor()
  await page.getByText('05 Mar 2999').waitFor()
  expect(await received(page)).toEqual([])
})

test('a double tap on "Approve" sends one approval', async () => {
  const { page } = await openKit('FLD03')
  await page.getByLabel('Note').fill('Welcome')
  await button(page, 'Approve').dblclick()
  await expect.poll(async () => (await received(page)).length).toBe(1)
  await settle(page)
  expect(await received(page)).toMatchObject([{ decision: 'approve', remarks: 'Welcome' }])
})

test('a pack is ordered with its own price, and not before the user could read it', async () => {
  const { bank, page } = await openKit('FLD08')
  const prices = 'adapter/v1/packPrices'
  const pick = async (pack: string) => {
    await page.getByRole('combobox', { name: 'Pack' }).click()
    await page.getByRole('radio', { name: pack }).click()
  }
  const isBusy = () => page.getByRole('combobox', { name: 'Pack' }).isDisabled()

  bank.faults.play({ path: prices, kind: 'lost' })
  await pick('A month')
  await button(page, 'Try Again').waitFor()
  const answer = bank.faults.hold(prices)
  await button(page, 'Try Again').click()
  await expect.poll(isBusy).toBe(true)
  await button(page, 'Buy').click()
  answer()
  await page.getByText('Something has changed here. Check it before you go on.').first().waitFor()
  expect(await page.getByLabel('Price').inputValue()).toMatch(/^5,?000/)
  await settle(page)
  expect(await received(page)).toEqual([])

  await button(page, 'Buy').click()
  await expect.poll(async () => (await received(page)).length).toBe(1)
  expect(await received(page)).toMatchObject([{ pack: 'month', amount: '5000' }])
})

test('a pasted OTP fills its cells and is sent once, and an incomplete one is refused', async () => {
  const { page } = await openKit('FLD05')
  await expect.poll(() => focused(page)).toBe('Code')
  await page.keyboard.type('12345')
  await button(page, 'Confirm').click()
  await page.getByText('This field is required').waitFor()
  expect(await page.getByTestId('etotp').inputValue()).toBe('12345')

  await page.getByTestId('etotp').fill('')
  await page.keyboard.insertText('123456')
  await expect.poll(async () => (await received(page)).length).toBe(1)
  await settle(page)
  expect(await received(page)).toMatchObject([{ otp: '123456' }])
})

test('typed values stay if the language changes', async () => {
  const { page } = await openKit('FLD03')
  await page.getByLabel('Note').fill('Min')
  await push(page, 'kit')
  await button(page, 'Burmese').click()
  await page.goBack()
  await expect.poll(() => page.getByLabel('မှတ်ချက်').inputValue()).toBe('Min')
})

test('every field has a name and enough space, in each language, theme and direction', async () => {
  const { page } = await openKit('kit')
  const faults: Record<string, string[]> = {}
  const look = async (choice: string) => {
    faults[choice] = []
    for (const [title, amount] of Object.entries({ 'Every field': 'Ks 12,500.00', 'Plan a trip': '55,500.30' })) {
      await button(page, title).click()
      await page.getByText(amount).first().waitFor()
      await settle(page)
      faults[choice].push(...(await findFaults(page)))
      await button(page, /^(back|နောက်သို့)$/)
        .last()
        .click()
    }
  }
  for (const choice of ['Night', 'Burmese', 'Light', 'English']) {
    await button(page, choice).click()
    await look(choice)
  }
  // A change of direction restarts the app, which opens home.
  await Promise.all([page.waitForEvent('load'), button(page, 'Right to left').click()])
  await button(page, 'Menu').waitFor()
  await push(page, 'mirrored')
  await look('mirrored')
  expect(faults).toEqual({ Night: [], Burmese: [], Light: [], English: [], mirrored: [] })
})
