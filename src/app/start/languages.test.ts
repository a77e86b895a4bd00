// @vitest-environment jsdom
import { expect, test, vi } from 'vitest'
import { openStore } from '@/store/openStore'
import { AppCache } from '@/store/preferences'
import { createStart } from './createStart'
import { loadLanguages, missingTexts } from './languages'

vi.mock(import('@/platform/device/deviceInfo'), async (load) => ({
  ...(await load()),
  readableVersion: () => '1.2.0.45',
}))

const en = { locale: 'en' }
const offered = [en, { locale: 'mm' }, { locale: 'ar', rtlLayout: 'true' }]

test.each([
  [{ en: {}, mm: {} }, false, ['ar']],
  [{ en: {}, mm: {}, ar: {} }, false, []],
  [{ en: {}, mm: {} }, true, ['en', 'mm', 'ar']],
])('with the known texts %j (new app version: %s), the app loads the texts of %j', (known, isNewApp, expected) => {
  expect(missingTexts(offered, known, isNewApp)).toEqual(expected)
})

test('if the bank always takes ten seconds, known texts are loaded again only at the first start of a new version', async () => {
  await openStore(() => {})
  AppCache.set({ KEY_LANGUAGES: [en], KEY_LANGUAGES_JSON: { en: {} } })
  vi.useFakeTimers()
  const bank = vi.fn<typeof fetch>(async () => {
    await new Promise((resolve) => setTimeout(resolve, 10_000))
    return Response.json({ responseCode: 0, data: { language: [en] } })
  })
  vi.stubGlobal('fetch', bank)
  for (let start = 0; start < 2; start++) {
    void loadLanguages(createStart(), false, Promise.resolve())
    await vi.advanceTimersByTimeAsync(30_000)
    // The list and the texts.
    expect(bank).toHaveBeenCalledTimes(2)
  }
})
