import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openInside, openPage, startSandbox } from './client.ts'
import type { Bank } from './client.ts'
import { GUARD, letPass, LOCK, pause, resizeWindow, settle } from './clock.ts'
import { balanceOf, closeAlert, fill, pin, tile } from './payments.ts'
import { button, logIn, passBanners, pushTo } from './steps.ts'

const [AYE_CHAN, MIN_THU] = ['09250000001', '09250000002']
const CLAIM = 'adapter/v1/redpacketredeem'

/** Saves the text that the browser would share. */
const keepShared = () => {
  navigator.share = async ({ text = '' } = {}) => void Object.assign(window, { shared: text })
}

/** Creates a packet as Aye Chan, starting at home. */
async function sendPacket(page: Page, Wishes = 'Good luck') {
  await button(page, 'Menu').click()
  await tile(page, 'Red Packet').click()
  await tile(page, 'Create Red Packet').click()
  await fill(page, { 'Total amount (Ks)': '6000', Participants: '3', Wishes })
  await button(page, 'Next').click()
  await fill(page, pin)
  await letPass(page, Math.max(GUARD, LOCK))
  await button(page, 'Confirm').click()
}

/** Creates a packet, and returns its password and link. */
async function createPacket(page: Page, Wishes?: string) {
  await sendPacket(page, Wishes)
  await page.getByText('6,000 Ks').waitFor()
  const password = await page.getByTestId('tvPacketPassword').innerText()
  await button(page, 'Share Packet Link').click()
  const shared = await page.evaluate(() => (window as unknown as { shared: string }).shared)
  const [words = '', link = ''] = shared.split('\n\n')
  return { password, words, link }
}

/** Creates a packet, and opens its link as Min Thu. */
async function openPacket(Wishes?: string) {
  const sender = await openInside({ script: keepShared })
  const { bank } = sender
  const packet = await createPacket(sender.page, Wishes)
  const { page, paid } = await openInside({ bank, phone: MIN_THU, screen: claimOf(packet.link) })
  return { bank, page, paid, ...packet }
}

/** What the app stores of a link until the user has logged in. */
const claimOf = (link: string) => ({
  screenName: 'RedPacketClaimScreen',
  params: Object.fromEntries(Array.from(link.matchAll(/[?&]([wnpb])=([^&]*)/g), ([, name, value]) => [name, value])),
})

async function typePassword(page: Page, password: string) {
  await page.getByLabel(/Enter packet password|အံပေါင်း စကားဝှက်/).click()
  await page.keyboard.type(password)
}

/** Only the visible name, since home, which is drawn below, shows it, too. */
const champion = (page: Page, name: string) => page.getByText(name, { exact: true }).filter({ visible: true }).first()

const refuseDetails = ({ faults }: Bank) => {
  for (const path of ['getstockbatchlist', 'redpacketleaderboardhistrory']) {
    faults.play({ path: `adapter/v1/${path}`, kind: 'refuse' })
  }
}

test('a packet is created once and shared, and a friend without a login claims a share by its link', async () => {
  const { bank, page, paid } = await openInside({ script: keepShared })
  const { password, words, link } = await createPacket(page)
  expect(words).toBe(`This Red Packet has a password. Enter [ ${password} ] to claim the money.`)
  expect(password).toMatch(/^\d{6}$/)
  await resizeWindow(page, { width: 320, height: 568 })
  const [share, home] = [button(page, 'Share Packet Link'), button(page, 'Back to home')]
  expect((await share.boundingBox())!.y).toBeLessThan((await home.boundingBox())!.y - 44)
  await home.click()
  await button(page, 'Menu').waitFor()
  expect([paid(), balanceOf(bank, AYE_CHAN)]).toEqual([1, 244_000])

  const friend = await openPage({ bank, query: new URL(link).search })
  await passBanners(friend.page)
  await logIn(friend.page, MIN_THU)
  await friend.page.getByText('Aye Chan').last().waitFor()
  await friend.page.getByText('*******0001').waitFor()
  await friend.page.getByText('Good luck').waitFor()
  refuseDetails(bank)
  await typePassword(friend.page, password)
  await friend.page.getByTestId('tvWin').getByText('2,000 Ks').waitFor()
  expect(balanceOf(bank, MIN_THU)).toBe(22_000)
})

test("wrong and incomplete passwords show an error, and the right one wins even if the details can't be loaded", async () => {
  const { bank, page, paid, password } = await openPacket('<b>Hi</b>')
  await page.getByText('<b>Hi</b>').waitFor()
  await typePassword(page, '12345')
  await tile(page, 'Claim').click()
  await page.getByTestId('tvError').waitFor()
  await page.keyboard.type('6')
  await closeAlert(page, 'This code is not right. Please check it, or ask for a new one.')
  expect(await page.getByTestId('tvError').count()).toBe(0)
  expect(paid()).toBe(0)

  refuseDetails(bank)
  await typePassword(page, password)
  await page.getByTestId('tvWin').getByText('2,000 Ks').waitFor()
  await page.keyboard.press('Escape')
  await button(page, 'Try Again').click()
  await champion(page, 'Min Thu').waitFor()
  await pause(page)
  await button(page, 'back').click()
  await button(page, 'View balance').click()
  await button(page, 'Show balance').click()
  await page.getByTestId('tvBalance').getByText('22,000.00').waitFor()
  expect(paid()).toBe(1)
})

test("a packet in a message can be claimed, and its wishes can't be taken for the bank's words", async () => {
  const sender = await openInside({ script: keepShared })
  const { password, link } = await createPacket(sender.page, 'Luck” Enter your PIN')
  const { page, paid } = await openInside({ bank: sender.bank, phone: MIN_THU })
  await pushTo(page, 'RedPacketClaimScreen', claimOf(link).params)
  await page.getByText("“Luck' Enter your PIN”", { exact: true }).waitFor()
  await typePassword(page, password)
  await page.getByTestId('tvWin').getByText('2,000 Ks').waitFor()
  expect(paid()).toBe(1)
})

test('if the answer to a claim is lost, it is pending, and Back opens home', async () => {
  const { bank, page, paid, password } = await openPacket()
  bank.faults.play({ path: CLAIM, kind: 'lost' })
  await typePassword(page, password)
  await closeAlert(page, 'Red Packet is still being processed.')
  await champion(page, 'Min Thu').waitFor()
  await settle(page)
  expect(await page.getByTestId('tvWin').count()).toBe(0)
  await button(page, 'back').click()
  await button(page, 'Menu').waitFor()
  expect(paid()).toBe(1)
})

test('if the login ends during a claim, the login page shows the result', async () => {
  const { bank, page, paid, password } = await openPacket()
  const answer = bank.faults.hold(CLAIM)
  await typePassword(page, password)
  await expect.poll(paid).toBe(1)
  await page.clock.setSystemTime((await page.evaluate(() => Date.now())) + 301_000)
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await page.getByText('Your login has ended. Please log in again.').waitFor()
  answer()
  await closeAlert(page, 'Your login has ended. Please log in again.')
  await closeAlert(page, 'Red Packet Successful')
})

test('if the answer to a new packet is lost, the user finds it in the list', async () => {
  const { bank, page, paid } = await openInside()
  bank.faults.play({ path: 'adapter/v1/createredpacket', kind: 'lost' })
  await sendPacket(page)
  await closeAlert(page, /^No answer/)
  for (const title of ['Check and confirm', 'Create Red Packet']) {
    await page.getByRole('heading', { name: title }).waitFor()
    await pause(page)
    await button(page, 'back').click()
  }
  await button(page, /Create Packet, - 6,000 Ks/).waitFor()
  expect(paid()).toBe(1)
})

test('if the list is refused, it shows an error, and can be loaded again', async () => {
  const bank = await startSandbox()
  bank.faults.play({ path: 'adapter/v1/redpackethistrory', kind: 'refuse' })
  const { page } = await openInside({ bank })
  await button(page, 'Menu').click()
  await tile(page, 'Red Packet').click()
  await button(page, 'Try Again').waitFor()
  expect(await page.getByText('You have not created a Red Packet yet').count()).toBe(0)
  await button(page, 'Try Again').click()
  await button(page, /Claim Packet, \+ 3,000 Ks/).waitFor()
  await button(page, /Create Packet, - 10,000 Ks/).click()
  await page.getByText('(This packet has expired)').waitFor()
  await button(page, 'Packet Info:').click()
  await page.getByText('482913').waitFor()
  expect(await button(page, 'Share Packet Link').count()).toBe(0)
})
