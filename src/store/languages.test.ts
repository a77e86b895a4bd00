// @vitest-environment jsdom
import { beforeAll, expect, test, vi } from 'vitest'
import { completeLanguages, loadLanguageList, reloadLanguages } from './languages'
import { openStore } from './openStore'
import { AppCache } from './preferences'

vi.mock(import('@/platform/device/deviceInfo'), async (load) => ({
  ...(await load()),
  readableVersion: () => '1.2.0.45',
}))

beforeAll(() => openStore(() => {}))

const [en, mm, ar] = [{ locale: 'en' }, { locale: 'mm' }, { locale: 'ar', rtlLayout: 'true' }]

test.each([
  ['en', mm, en, 'en'],
  ['my', en, mm, 'mm'], // the phones' code for Burmese
  ['fr', mm, mm, 'mm'],
  ['fr', ar, ar, 'fr'], // written from right to left, so only from the next start on
  ['fr', undefined, undefined, 'fr'],
  ['fr', {}, undefined, 'fr'],
])(
  'on a phone in "%s", a list of languages with the default %j leads to %j, and at once to "%s"',
  async (own, defaultlanguage, language, now) => {
    AppCache.set({ KEY_Locale: own })
    vi.stubGlobal('fetch', async () =>
      Response.json({ responseCode: 0, data: { language: [en, mm, ar], defaultlanguage } }),
    )
    expect([await loadLanguageList(), AppCache.get('KEY_Locale')]).toEqual([{ language }, now])
  },
)

test.each([
  ['the next start loads all languages again if one still has old texts', { en: {}, ar: {} }, ''],
  ['a language that never had any texts does not cause that', { en: {} }, '1.2.0.45'],
])('%s', async (_what, known, version) => {
  AppCache.set({ KEY_LANGUAGES_JSON: known })
  vi.stubGlobal('fetch', async (address: string) => {
    if (address.endsWith('ar')) return Response.json({ responseCode: 1, errCode: 1080 })
    return Response.json({ responseCode: 0, data: { language: [{ locale: 'en' }, { locale: 'ar' }] } })
  })
  await reloadLanguages()
  expect(AppCache.get('KEY_APP_BUILD_VERSION')).toBe(version)
})

test('a login loads only missing texts', async () => {
  AppCache.set({ KEY_LANGUAGES: [{ locale: 'en' }, { locale: 'ar' }], KEY_LANGUAGES_JSON: { en: {} } })
  const bank = vi.fn<typeof fetch>(async () => Response.json({ responseCode: 0, data: {} }))
  vi.stubGlobal('fetch', bank)
  await completeLanguages()
  expect(bank.mock.calls.map(([address]) => address)).toEqual([expect.stringMatching(/_ar$/)])
})

test('if the bank changes its texts again while they load, the newest ones stay', async () => {
  let edition = 0
  vi.stubGlobal('fetch', async (address: string) => {
    if (!address.endsWith('_en')) return Response.json({ responseCode: 0, data: { language: [{ locale: 'en' }] } })
    const data = { 'common.fee': `Fee ${(edition += 1)}` }
    // The first answer comes last.
    await new Promise((resolve) => setTimeout(resolve, 400 / edition))
    return Response.json({ responseCode: 0, data })
  })
  const first = reloadLanguages()
  await vi.waitUntil(() => edition === 1)
  await Promise.all([first, ...Array.from({ length: 20 }, reloadLanguages)])
  expect([AppCache.get('KEY_LANGUAGES_JSON').en, edition]).toEqual([{ 'common.fee': 'Fee 2' }, 2])
})
