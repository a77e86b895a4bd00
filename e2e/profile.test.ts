import { expect, test } from 'vitest'
import { openInside, openKit, startSandbox } from './client.ts'
import type { Bank } from './client.ts'
import { letPass, LOCK } from './clock.ts'
import { choose, field, link, photograph, press, send, sendCode, takePhoto } from './pages.ts'
import { closeAlert } from './payments.ts'
import { button } from './steps.ts'

const userOf = ({ users }: Bank, number: string) => users.find(({ phone }) => phone === number)!

test("a user who corrects the street changes nothing else, even if the regions can't be loaded", async () => {
  const { bank, page } = await openInside()
  const user = userOf(bank, '09250000001')
  const known = structuredClone(user.details)
  await button(page, 'Menu').first().click()
  await button(page, /^AYE CHAN/).click()
  await page.getByText('12 Inya Road').waitFor()
  const needs = ['cms/v1/default_onBoardingFieldDetails', 'adapter/v1/getUserAccount']
  const before = bank.requests.length
  const answers = needs.map((path) => bank.faults.hold(path))
  await press(page, 'Show all')
  // Both requests are sent before either is answered.
  await expect.poll(() => bank.requests.length - before).toBe(2)
  answers.forEach((answer) => answer())
  await page.getByRole('tab', { name: 'Address' }).click()
  await page.getByText('Yangon').waitFor()

  bank.faults.play({ path: 'adapter/v1/regions', kind: 'refuse' })
  await letPass(page, LOCK)
  await press(page, 'EDIT')
  await field(page, 'Full name').waitFor()
  await send(page, {})
  await send(page, { Street: '5 Pansodan Road' })
  bank.faults.play({ path: 'adapter/v1/getUserAccount', kind: 'refuse' })
  await send(page, {}, 'Update')
  await closeAlert(page, 'The changes have been saved')
  // The details have to be loaded again, since a form with the old ones would undo the correction.
  await press(page, 'Try Again')
  await link(page, '5 Pansodan Road').waitFor()
  const corrected = { ...known, ADDRESS: { ...known.ADDRESS, STREET: '5 Pansodan Road' } }
  expect(user.details).toEqual(corrected)

  // With all lists loaded, nothing changes either if the user changes no field.
  await letPass(page, LOCK)
  await press(page, 'EDIT')
  await field(page, 'Full name').waitFor()
  await send(page, {})
  await field(page, 'Street').waitFor()
  await page.getByRole('combobox', { name: 'Township' }).getByText('Kamayut').waitFor()
  await send(page, {})
  await send(page, {}, 'Update')
  await closeAlert(page, 'The changes have been saved')
  expect(user.details).toEqual(corrected)
  expect(page.errors).toEqual([])
})

test('a customer requests full KYC once, and only a failed photo is uploaded again', async () => {
  const bank = await startSandbox()
  const user = userOf(bank, '09250000002')
  user.language = 'en'
  const { page, paths } = await openInside({ bank, phone: user.phone, permissions: ['camera'] })
  await button(page, 'Menu').first().click()
  await press(page, 'Basic')
  await closeAlert(page, 'We have your details already, and are checking them.')

  // The bank has rejected the request.
  user.accountStatus = 1
  await letPass(page, LOCK)
  await press(page, 'Basic')
  await field(page, 'Date of birth').first().fill('1995-05-07')
  await send(page, {})
  await choose(page, 'Region', 'Mandalay')
  await choose(page, 'Township', 'Amarapura')
  await send(page, { Street: '1 Strand Road' })
  await photograph(page, 'Photo of the face')
  bank.faults.play({ path: 'adapter/v1/fileUpload', kind: 'refuse' })
  await takePhoto(page, 'Document, front')
  await page.getByText('These files could not be sent:').waitFor()
  await press(page, 'Try Again')
  await button(page, 'View, Document, front').waitFor()
  expect(paths().filter((path) => path === 'fileUpload')).toHaveLength(3)
  await page.getByRole('radio', { name: 'Passport' }).click()
  await send(page, { 'Passport number': 'MB7654321' })
  await page.getByRole('radio', { name: 'No', exact: true }).click()
  await send(page, {}, 'Submit')
  await closeAlert(page, /^We have received the details/)
  const pending = page.getByText('Your KYC approval is pending').filter({ visible: true })
  await pending.first().waitFor()
  expect(user).toMatchObject({
    accountStatus: 2,
    details: { ADDRESS: { REGION: 'MDY' }, BANK: { HAVE_BANK_ACCOUNT: 'NO' } },
  })

  bank.switches.approvesKyc = true
  await button(page, 'Menu').first().click()
  await button(page, /^MIN THU/).click()
  await link(page, '1 Strand Road').waitFor()
  await press(page, 'back')
  await pending.first().waitFor({ state: 'detached' })
  expect(page.errors).toEqual([])
})

test("an agent completes a temporary customer, whose address stays, and doesn't change their own details", async () => {
  const { bank, page } = await openInside({ phone: '09250000004', flavour: 'partner', permissions: ['camera'] })
  const [customer, agent] = [userOf(bank, '09250000014'), userOf(bank, '09250000004')]
  const [address, own] = structuredClone([customer.details.ADDRESS, agent])
  await button(page, 'Menu').first().click()
  await press(page, 'Update KYC')
  await send(page, { 'Mobile number': customer.phone })
  await sendCode(page)
  await send(page, {}, 'Confirm')
  await field(page, 'Date of birth').first().fill('1995-05-07')
  await send(page, { 'Full name': 'Hnin Wai Wai' })
  await photograph(page, 'Document, front')
  await page.getByRole('radio', { name: 'Passport' }).click()
  await send(page, { 'Passport number': 'MB7654321' })
  await page.getByRole('radio', { name: 'Yes' }).click()
  await send(page, { 'Account number': '123' }, 'Submit')
  await closeAlert(page, /^We have received the details/)
  expect(customer).toMatchObject({ name: 'Hnin Wai Wai', kycLevel: 'HKYC', details: { ADDRESS: address } })
  expect(agent).toEqual(own)
  expect(page.errors).toEqual([])
})

test("an agent can view a customer's details and payments, but not change them", async () => {
  const { page } = await openKit('', { phone: '09250000004', flavour: 'partner' })
  await press(page, 'Profile of a managed user')
  await link(page, 'MIN THU').waitFor()
  await link(page, 'Level').waitFor()
  await link(page, 'Ks 20,000.00').waitFor()
  expect(await button(page, 'EDIT').count()).toBe(0)
  await press(page, 'Reports')
  await link(page, '+ 15,000.00 Ks').waitFor()
  await page.getByRole('heading', { name: 'Min Thu' }).waitFor()
})
