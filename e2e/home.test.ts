import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { BANK, move } from '../sandbox/ledger.ts'
import { countRequests, openInside, openPage, restartInside, startSandbox } from './client.ts'
import type { Bank } from './client.ts'
import { letPass, pause, settle } from './clock.ts'
import { button, kitPage, logIn, loginButton, passBanners, push, reopen, untilToast } from './steps.ts'

const SETTINGS = 'cms/v1/default_sitesetting'
const LAYOUT = 'cms/v1/default_layout_ZDKWE'
const ACCOUNT = 'adapter/v1/getUserAccount'
const BALANCE_LAYOUT = 'cms/v1/default_layout_getLayoutByfilter'
const OFFERS = 'cms/v1/default_adsBanner'
const RECENT_LAYOUT = 'cms/v1/default_layout_0UC86'
const RECENT = 'adapter/v1/recenttransactions'
const BALANCE = 'adapter/v1/getBalance'

const balance = (page: Page) => page.getByTestId('tvBalance')
const tile = (page: Page) => button(page, 'Cash out')
const transaction = (page: Page) => button(page, 'Hla Hla Ks 1,500.00')

/** Aye Chan gets Ks 7,000. */
function receive({ ledger }: Bank, id: string) {
  const legs = move(BANK, '09250000001', 'EMONEY', 7_000_00)
  ledger.post({ id, at: new Date(), service: 'CASH_IN', remarks: '', legs })
}

test('one touch shows the balance, also by keyboard', async () => {
  const { page } = await openInside()
  await page.getByText(/^Good .* Aye Chan$/).waitFor()
  await button(page, 'View balance').focus()
  await page.keyboard.press('Enter')
  expect(await balance(page).innerText()).toBe('*****')
  for (const shown of ['250,000.00', '**********', '250,000.00']) {
    await pause(page)
    await page.keyboard.press('Enter')
    await balance(page).getByText(shown).waitFor()
  }
})

test.each([
  [LAYOUT, tile, (page: Page) => button(page, 'Search')],
  [BALANCE_LAYOUT, (page: Page) => button(page, 'View balance'), transaction],
  [RECENT_LAYOUT, transaction, tile],
  [RECENT, transaction, tile],
])('if %s is refused, its section can be loaded again, and the others work', async (path, broken, other) => {
  const bank = await startSandbox()
  bank.faults.play({ path, kind: 'refuse' })
  const { page } = await restartInside({ bank })
  await page.getByText('Sorry, something went wrong. Please try again').waitFor()
  await other(page).waitFor()
  expect(await broken(page).count()).toBe(0)

  await button(page, 'Try Again').click()
  await broken(page).waitFor()
  expect(await button(page, 'Try Again').count()).toBe(0)
})

test('an amount of millions fits on the narrowest phone, with large text', async () => {
  const bank = await startSandbox()
  const legs = move(BANK, '09250000001', 'EMONEY', 12_000_000_00)
  bank.ledger.post({ id: 'salary', at: new Date(), service: 'CASH_IN', remarks: '', legs })
  const { page } = await openInside({ bank, window: { width: 277, height: 600 } })
  await button(page, 'View balance').click()
  await button(page, 'Show balance').click()
  await balance(page).getByText('12,250,000.00').waitFor()
  await settle(page)
  expect(await balance(page).evaluate((shown) => shown.scrollWidth > shown.clientWidth)).toBe(false)
})

test.each([ACCOUNT, BALANCE_LAYOUT])("a late answer to %s doesn't move the services", async (path) => {
  const bank = await startSandbox()
  const answer = bank.faults.hold(path)
  const { page } = await restartInside({ bank })
  await tile(page).waitFor()
  if (path === ACCOUNT) await button(page, 'View balance').waitFor()
  const before = await tile(page).boundingBox()
  answer()
  await button(page, 'View balance').waitFor()
  await page.getByText(/^Good .* Aye Chan$/).waitFor()
  expect(await tile(page).boundingBox()).toEqual(before)
})

test('if the balance is refused, the user can ask for it again', async () => {
  const { bank, page } = await openInside()
  bank.faults.play({ path: BALANCE, kind: 'refuse' })
  await button(page, 'View balance').click()
  await button(page, 'Show balance').click()
  await button(page, 'Try Again').click()
  await balance(page).getByText('250,000.00').waitFor()
  expect(await button(page, 'Try Again').count()).toBe(0)
})

test("offers are drawn in the app's language", async () => {
  const { bank } = await restartInside({ locale: 'my' })
  await expect.poll(() => countRequests(bank, '/pictures/Top_Up_mm.png')).toBeGreaterThan(0)
  expect(countRequests(bank, '/pictures/Top_Up.png')).toBe(0)
})

test('if the offers are refused, home shows no error', async () => {
  const bank = await startSandbox()
  bank.faults.play({ path: OFFERS, kind: 'refuse' })
  const { page } = await openInside({ bank })
  await transaction(page).waitFor()
  expect(await page.getByText(/went wrong|10%/).count()).toBe(0)
})

test("a shop doesn't see the services of an agent", async () => {
  const { bank, page } = await openPage({ flavour: 'partner' })
  await passBanners(page)
  bank.faults.play({ path: SETTINGS, kind: 'refuse' })
  await logIn(page, '09250000005')
  await button(page, 'Try Again').waitFor()
  expect(await button(page, 'Pay bill').count()).toBe(0)
  await button(page, 'Try Again').click()
  await button(page, 'Ask for an amount').waitFor()
})

test("home loads its data in parallel, and doesn't load the services again after the start", async () => {
  const { bank, page } = await openPage()
  await passBanners(page)
  const first = [LAYOUT, BALANCE_LAYOUT, SETTINGS]
  for (const path of first) bank.faults.hold(path)
  await logIn(page)
  await expect.poll(() => first.map((path) => countRequests(bank, path))).toEqual([1, 1, 1])
  // The start has already loaded the services.
  await button(page, 'Passbook').waitFor()
})

test('after a payment, home loads the balance and the recent payments again, once', async () => {
  const { bank, page } = await openInside()
  await button(page, 'View balance').click()
  await button(page, 'Show balance').click()
  await balance(page).getByText('250,000.00').waitFor()
  await transaction(page).waitFor()
  const count = () => [countRequests(bank, BALANCE), countRequests(bank, RECENT), countRequests(bank, LAYOUT)]
  const [balances = 0, recents = 0, layouts] = count()

  await push(page, 'P1')
  await kitPage(page, 'P1').waitFor()
  receive(bank, 'new')
  await button(page, 'Money has moved').click()
  expect(count()).toEqual([balances, recents, layouts])

  await page.goBack()
  await balance(page).getByText('257,000.00').waitFor()
  await button(page, 'Cash in Ks 7,000.00').waitFor()
  await settle(page)
  expect(count()).toEqual([balances + 1, recents + 1, layouts])
})

test('home also shows the new balance after a refresh of the recent payments, or after one "Try Again"', async () => {
  const { bank, page } = await openInside()
  await transaction(page).waitFor()
  await button(page, 'Refresh').click()
  await settle(page)
  expect(countRequests(bank, BALANCE)).toBe(0) // the user hasn't asked for it yet
  await button(page, 'View balance').click()
  await button(page, 'Show balance').click()
  await balance(page).getByText('250,000.00').waitFor()
  receive(bank, 'new')
  await button(page, 'Refresh').click()
  await balance(page).getByText('257,000.00').waitFor()

  await page.context().setOffline(true)
  await pause(page)
  await button(page, 'Refresh').click()
  await expect.poll(() => button(page, 'Try Again').count()).toBe(2)
  await page.context().setOffline(false)
  await button(page, 'Try Again').last().click()
  await expect.poll(() => button(page, 'Try Again').count()).toBe(0)
})

test("after a payment, home doesn't show the old balance if the new one can't be loaded", async () => {
  const { bank, page } = await openInside()
  await button(page, 'View balance').click()
  await button(page, 'Show balance').click()
  await balance(page).getByText('250,000.00').waitFor()

  await push(page, 'P1')
  await kitPage(page, 'P1').waitFor()
  bank.faults.play({ path: BALANCE, kind: 'lost' })
  await button(page, 'Money has moved').click()
  await page.goBack()
  await button(page, 'Try Again').waitFor()
  expect(await balance(page).innerText()).toBe('*****')
  await button(page, 'Try Again').click()
  await balance(page).getByText('250,000.00').waitFor()
})

test('recent transactions show their status and open a receipt, and a tile without a screen shows a message', async () => {
  const bank = await startSandbox()
  bank.switches.moreServices = true
  const { page } = await openInside({ bank })
  for (const other of [
    'Pay bill Ks 12,000.00, Failed',
    'Min Thu Ks 2,000.00, Pending',
    'Hla Hla Ks 1,500.00, Paid',
    'Cash in Ks 50,000.00, Received',
  ]) {
    await button(page, other).waitFor()
  }
  await transaction(page).click()
  await page.getByText('Ks 1,520.00').waitFor()
  expect(countRequests(bank, 'adapter/v1/getTransactionStatus')).toBe(1)
  await button(page, 'back').click()
  await untilToast(page, 'Not available at the moment', () => button(page, 'Data').click())
})

test('an expired login leads to the login page', async () => {
  const bank = await startSandbox()
  bank.faults.play({ path: RECENT, kind: 'expired' })
  const { page } = await restartInside({ bank })
  await page.getByText('Your login has ended. Please log in again.').waitFor()
  await button(page, 'OK').click()
  await loginButton(page).waitFor()
})

test('new users see a tour of the services, once', async () => {
  const bank = await startSandbox()
  bank.switches.walkthrough = true
  const { page } = await openPage({ bank })
  await passBanners(page)
  await logIn(page)
  const tip = page.getByRole('dialog')
  const steps = [
    ['Send money to any phone number.', ['Next']],
    ['Buy air time for any phone.', ['Previous', 'Next']],
    ['Buy a voucher, and pay with it in a shop.', ['Previous', 'Done']],
  ] as const
  for (const [message, links] of steps) {
    await tip.getByText(message).waitFor()
    expect(await tip.getByRole('button').allInnerTexts()).toEqual(links)
    await pause(page)
    await tip.getByRole('button').last().click()
  }
  await tip.waitFor({ state: 'detached' })

  await reopen(page)
  await logIn(page)
  await transaction(page).waitFor()
  expect(await tip.count()).toBe(0)
})

test("the bank's messages to a new user open one after the other", async () => {
  const bank = await startSandbox()
  Object.assign(bank.switches, { notice: 'text', statusDialogs: true, walkthrough: true })
  const { page } = await openPage({ bank })
  await passBanners(page)
  await logIn(page, '09250000002')
  const open = page.getByRole('alertdialog').or(page.getByRole('dialog'))
  for (const [message, away] of [
    ['Please complete your details to use all services.', 'နောက်မှ'],
    ['မည်သည့်ဖုန်းနံပါတ်သို့မဆို ငွေလွှဲပါ။', 'ရှေ့သို့'],
    ['မည်သည့်ဖုန်းအတွက်မဆို ဖုန်းဘေလ် ဝယ်ပါ။', 'ရှေ့သို့'],
    ['ဘောက်ချာ ဝယ်ပြီး ဆိုင်တွင် အသုံးပြုပါ။', 'ပြီးပါပြီ'],
    ['Nobody from the bank will ever ask for your PIN.', 'နားလည်ပါပြီ'],
  ] as const) {
    await open.getByText(message).waitFor()
    await letPass(page, 700) // in total, longer than the last dialog waits
    await button(page, away).click()
  }
})

test('a notice opens after its picture has loaded, in the size of the picture', async () => {
  const bank = await startSandbox()
  bank.switches.notice = 'picture'
  const answer = bank.faults.hold('/images')
  const { page } = await restartInside({ bank })
  const notice = page.getByRole('dialog')
  await tile(page).waitFor()
  await letPass(page, 5000)
  expect(await notice.count()).toBe(0)
  answer()
  await notice.waitFor()
  const shape = async () => {
    const { width, height } = (await notice.getByRole('button').first().boundingBox())!
    return width / height
  }
  await expect.poll(shape).toBeCloseTo(585 / 1266, 2)
})

/** Collects the test ids of all texts that React redraws. */
function watchDrawing() {
  type Fiber = {
    flags: number
    memoizedProps: { testID?: string } | null
    alternate: Fiber | null
    child: Fiber | null
    sibling: Fiber | null
  }
  const drawn: string[] = []
  const look = (fiber: Fiber) => {
    const id = fiber.memoizedProps?.testID
    if (id && fiber.flags & 1) drawn.push(id)
    if (fiber.child === fiber.alternate?.child) return
    for (let child = fiber.child; child; child = child.sibling) look(child)
  }
  const onCommitFiberRoot = (_: number, root: { current: Fiber }) => look(root.current)
  Object.assign(window, {
    drawn,
    __REACT_DEVTOOLS_GLOBAL_HOOK__: { supportsFiber: true, inject: () => 1, onCommitFiberRoot },
  })
}

test('the offers turn by themselves, without redrawing the services', async () => {
  const { page } = await openInside({ hasMotion: true, script: watchDrawing })
  await transaction(page).waitFor()
  const drawn = () => page.evaluate(() => (window as unknown as { drawn: string[] }).drawn)
  expect(await drawn()).toContain('tvCash out')

  const offer = button(page, '10% back on every top-up').first()
  const later = () => letPass(page, 250).then(async () => (await offer.boundingBox())!.x)
  const timeout = 60_000 // a slow machine needs the same number of steps for a turn, and more time for each
  await expect.poll(later, { timeout }).toBeGreaterThan(0) // after at least one turn
  await page.evaluate(() => void (window as unknown as { drawn: string[] }).drawn.splice(0))
  await expect.poll(later, { timeout }).toBeLessThan(-300)
  expect((await drawn()).filter((id) => id.startsWith('tv') && id !== 'tvThatsall')).toEqual([])
})
