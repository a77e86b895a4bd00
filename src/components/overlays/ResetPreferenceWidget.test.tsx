import { act, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { BuildOptions } from '@/platform/app/build'
import { AppCache } from '@/store/preferences'
import { OverlayHost } from './OverlayHost'
import { ResetPreferenceWidget } from './ResetPreferenceWidget'

const { showResetData } = BuildOptions
beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  BuildOptions.showResetData = showResetData
})

const press = (name: string) => act(async () => void fireEvent.click(screen.getByRole('button', { name })))

test('the settings are reset only if the user agrees, who then sees that the app restarts', async () => {
  BuildOptions.showResetData = true
  AppCache.set({ LOGINUSERNAME: 'Aye Chan' })
  render(
    <OverlayHost>
      <ResetPreferenceWidget />
    </OverlayHost>,
  )
  await press('Reset Preference')
  await press('Cancel')
  await act(() => vi.advanceTimersByTimeAsync(3000))
  expect(AppCache.get('LOGINUSERNAME')).toBe('Aye Chan')
  await press('Reset Preference')
  await press('OK')
  expect(screen.getByText('Restarting Application')).toBeTruthy()
  await act(() => vi.advanceTimersByTimeAsync(3000))
  expect(AppCache.get('LOGINUSERNAME')).toBe('')
  expect(screen.queryByText('Restarting Application')).toBeNull()
})
