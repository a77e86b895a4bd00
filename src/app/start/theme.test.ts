// @vitest-environment jsdom
import { expect, test, vi } from 'vitest'
import { openStore } from '@/store/openStore'
import { AppCache } from '@/store/preferences'
import { loadTheme, reloadTheme } from './theme'

test('after the bank has changed its colours, each start asks for them until they are loaded', async () => {
  await openStore(() => {})
  const themeList = (primaryColor: string) => [{ default: 1, primaryColor }]
  AppCache.set({ KEY_THEME_JSON: themeList('red') })
  const bank = vi.fn<typeof fetch>(async () => Response.json({ responseCode: 1 }))
  vi.stubGlobal('fetch', bank)
  await reloadTheme()
  expect(AppCache.get('KEY_THEME_JSON')).toEqual(themeList('red'))

  bank.mockImplementation(async () =>
    Response.json({ responseCode: 0, data: { layout_data: { themeList: themeList('blue') } } }),
  )
  for (let start = 0; start < 2; start++) await loadTheme()
  expect(bank).toHaveBeenCalledTimes(2)
  expect(AppCache.get('KEY_THEME_JSON')).toEqual(themeList('blue'))
})
