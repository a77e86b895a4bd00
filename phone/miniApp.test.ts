import { expect, test } from 'vitest'
import { AYE_CHAN } from './app.ts'
import { openPhone } from './phone.ts'
import { logIn } from './steps.ts'

const SHOP = 'Coupon shop'
const ELSEWHERE = 'https://elsewhere.example/'

test.each(['android', 'ios'] as const)(
  "on %s a mini app gets the user's details, a page that replaces it doesn't, and a failed page can be loaded again",
  async (system) => {
    const phone = await openPhone({ system, isInside: true })
    const url = `${phone.bank.url}/miniapp?lang=en`
    const loadPage = async (address: string, canGoBack = false) => {
      for (const event of ['topLoadingStart', 'topLoadingFinish']) {
        await phone.emitPageEvent(SHOP, event, { url: address, canGoBack })
      }
    }
    const ask = (from: string) =>
      phone.emitPageEvent(SHOP, 'topMessage', { url: from, data: '{"event":"getToken","service":"shop"}' })

    await phone.press('Menu')
    await phone.press('Tools')
    await phone.press(SHOP)
    await loadPage(url)
    await ask(url)
    const reply = (await phone.takeReply(url))!
    expect(reply).toMatchObject({ deviceOs: system, token: '', location: { latitude: 16.8, longitude: 96.1 } })
    const read = await fetch(`${phone.bank.url}/miniapp/open?text=${encodeURIComponent(String(reply.phone))}`)
    expect(await read.text()).toBe(AYE_CHAN)

    // Phones report the download of a file like a page that loads.
    await phone.emitPageEvent(SHOP, 'topLoadingStart', { url: `${ELSEWHERE}coupon.zip`, canGoBack: false })
    await ask(url)
    expect(await phone.takeReply(url)).toBeDefined()

    await ask(url)
    expect(await phone.takeReply(ELSEWHERE)).toBeUndefined()
    await loadPage(ELSEWHERE, true)
    await ask(ELSEWHERE)
    expect(await phone.takeReply(ELSEWHERE)).toBeUndefined()

    await phone.emitPageEvent(SHOP, 'topLoadingError', { url: ELSEWHERE, canGoBack: true })
    await phone.press('Try Again')
    await phone.seeLabel(/^One moment/)
    await loadPage(url)
    await phone.emitPageEvent(SHOP, 'topMessage', { url, data: '{"event":"closeMiniApp"}' })
    await phone.press('Logout')
  },
)

test.each(['android', 'ios'] as const)(
  "on %s the next user finds no mini app's login, and no photo or cached answer of the last one",
  async (system) => {
    const phone = await openPhone({ system, isInside: true })
    const forgotten = (what = 'Pages') => phone.calls.filter(({ name }) => name === `forget${what}`).length
    const photos = forgotten('Photos')
    for (const name of ['Menu', 'Logout', 'YES', 'Not you?']) await phone.press(name)
    await phone.seeLabel('Mobile number')
    expect(forgotten()).toBe(1)
    expect(forgotten('Photos')).toBeGreaterThan(photos)
    await logIn(phone, '09250000002')
    const known = forgotten()
    await phone.type(/^OTP/, '123456')
    await phone.press('Submit')
    await phone.see(/Min Thu/)
    expect(forgotten()).toBe(known)

    const own = phone.bank.requests.filter(({ headers }) => headers['env-ver'])
    const mayBeKept = own.filter(({ headers }) => headers['cache-control'] !== 'no-store')
    expect([...new Set(mayBeKept.map(({ path }) => path.split('/')[0]))]).toEqual(['cms'])
  },
)
