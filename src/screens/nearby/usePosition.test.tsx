import { act, renderHook, waitFor } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { ensurePermission } from '@/navigation/phone/permissions'
import { LocationService } from '@/platform/device/location'
import { openStore } from '@/store/openStore'
import { usePosition } from './usePosition'

vi.mock(import('@/navigation/phone/permissions'), () => ({ ensurePermission: vi.fn<typeof ensurePermission>() }))
vi.mock(import('@/platform/device/location'), () => ({
  LocationService: { getLatestLocation: vi.fn<typeof LocationService.getLatestLocation>() },
}))

test('a user who has refused the permission for good can still give it, and is then located', async () => {
  await openStore(() => {})
  const search = vi.mocked(LocationService.getLatestLocation)
  search.mockResolvedValue({ status: 'denied' })
  const { result } = renderHook(usePosition)
  await waitFor(() => expect(result.current.status).toBe('missing'))

  vi.mocked(ensurePermission).mockResolvedValueOnce(false)
  await act(() => result.current.askAgain())
  expect(search).toHaveBeenCalledTimes(1)

  const location = { latitude: 16.8, longitude: 96.15 }
  search.mockResolvedValue({ status: 'granted', location })
  vi.mocked(ensurePermission).mockResolvedValueOnce(true)
  await act(() => result.current.askAgain())
  await waitFor(() => expect(result.current).toMatchObject({ status: 'found', position: location }))
})
