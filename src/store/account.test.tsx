import { act, renderHook } from '@testing-library/react'
import type { ReactNode } from 'react'
import { Provider } from 'react-redux'
import { beforeAll, expect, test, vi } from 'vitest'
import { useAccount } from './account'
import { store } from './container'
import { openStore } from './openStore'
import { AppCache } from './preferences'

beforeAll(() => openStore(() => {}))

test("an answer from before a change doesn't replace a newer one", async () => {
  AppCache.set({ LOGINUSERNAME: '0925', KEY_IsLogin: true })
  const bank = vi.fn<typeof fetch>()
  vi.stubGlobal('fetch', bank)
  const accountOf = (KycLevel: string) =>
    Response.json({ responseCode: 0, data: { UserAccount: [{ UserAccountIdentifier: '0925', KycLevel }] } })

  const late = Promise.withResolvers<Response>()
  bank.mockReturnValueOnce(late.promise)
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>
  const { result } = renderHook(() => useAccount(), { wrapper })
  await vi.waitFor(() => expect(bank).toHaveBeenCalledOnce())

  bank.mockResolvedValueOnce(accountOf('new'))
  await act(async () => {
    const asked = result.current.reload()
    late.resolve(accountOf('old'))
    await asked
  })
  expect(result.current.account?.KycLevel).toBe('new')
})
