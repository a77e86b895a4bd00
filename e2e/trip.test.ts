import { expect, test } from 'vitest'
import { openInside, openKit, startSandbox } from './client.ts'
import { letPass, LOCK, pause, settle } from './clock.ts'
import { button, push } from './steps.ts'

const TOP_UP = { screenName: 'FormScreenNew', params: { page_id: 'TOPUP' } }

test('a trip is planned for the last day of each month, also in Burmese', async () => {
  const { page } = await openKit('FLD07')
  const press = (role: 'radio' | 'checkbox', name: string) => page.getByRole(role, { name, exact: true }).click()
  const hours = (name: string) => page.getByRole('radiogroup', { name }).first()
  const dayAfter = (days: number) =>
    page.evaluate((ms) => new Date(Date.now() + ms).toISOString().slice(0, 10), days * 86_400_000)
  const [start, end] = [await dayAfter(1), await dayAfter(40)]

  await button(page, 'Seats, One more').click()
  await pause(page)
  await button(page, 'Seats, One more').click()
  await page.getByText('55,500.30').first().waitFor()
  expect(await page.getByTestId('tvQuantity').innerText()).toBe('3')

  await page.getByRole('combobox', { name: 'Stops' }).click()
  for (const name of ['Select all', 'Bago']) await press('checkbox', name)
  await page.getByText('4 Selected').waitFor()
  await button(page, 'Submit').click()

  await press('radio', 'Monthly')
  await press('radio', 'Last Day Of The Month')
  await page.getByLabel('Start Date').fill(start)
  await page.getByLabel('End Date').fill(end)
  await button(page, 'Book').click()
  await page.getByText('This field is required').waitFor()
  expect(await page.getByText('This field is required').count()).toBe(1)

  await push(page, 'kit')
  await button(page, 'Burmese').click()
  await page.goBack()
  await hours('အချိန် ရွေးပါ').getByRole('radio', { name: '5', exact: true }).click()
  await press('radio', 'PM')
  await letPass(page, LOCK)
  await button(page, 'ကြိုတင်မှာယူမည်').click()
  const received = JSON.parse(await page.getByTestId('tvReceived').innerText()) as Record<string, unknown>
  expect(received).toMatchObject({
    seats: '3',
    price: '55500.3',
    stops: ['taungoo', 'naypyitaw', 'meiktila', 'kyaukse'],
    schedule: { type: '3', month: 31, times: 5, periods: 'PM' },
    total: '55,500.30',
    deviceId: expect.stringMatching(/./),
  })
  const { startDate, endDate } = received.schedule as Record<string, string>
  const written = (date: string) => expect.stringMatching(`^${date.slice(8)} [A-Z][a-z]{2} ${date.slice(0, 4)}$`)
  expect([startDate, endDate]).toEqual([written(start), written(end)])
})

test("a top-up shows the user's points, or a dash if they can't be loaded", async () => {
  const { page } = await openInside({ screen: TOP_UP })
  const points = page.getByTestId('tvPoints')
  await expect.poll(() => points.innerText()).toBe('120')

  const bank = await startSandbox()
  bank.faults.play({ path: 'adapter/v1/loyaltyPoints', kind: 'refuse' })
  const other = await openInside({ bank, screen: TOP_UP })
  await settle(other.page)
  expect(await other.page.getByTestId('tvPoints').innerText()).toBe('-')
  await other.page.getByLabel('Mobile number').fill('09250000002')
})
