// @vitest-environment jsdom
import { beforeAll, expect, test, vi } from 'vitest'
import { openStore } from './openStore'
import { keepPhoto } from './photo'
import { AppCache } from './preferences'

beforeAll(() => openStore(() => {}))

test("a photo that arrives late doesn't replace a newer one", async () => {
  const late = Promise.withResolvers<Response>()
  const holds = (file: string) => Response.json({ responseCode: 0, data: { file } })
  const bank = vi.fn<typeof fetch>()
  vi.stubGlobal('fetch', bank)

  bank.mockReturnValueOnce(late.promise)
  const first = keepPhoto({ DISPLAY_PHOTOGRAPH: 'old.jpg' })
  await vi.waitFor(() => expect(bank).toHaveBeenCalledOnce())
  bank.mockResolvedValueOnce(holds('/9j/TkVX'))
  await keepPhoto({ DISPLAY_PHOTOGRAPH: 'new.jpg' })
  late.resolve(holds('/9j/T0xE'))
  await first
  expect(AppCache.get('KEY_PROFILE_PIC')).toBe('new.jpg')
  expect(AppCache.get('KEY_USER_AVATAR')).toContain('TkVX')
})
