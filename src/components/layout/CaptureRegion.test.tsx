import { render, screen, waitFor } from '@testing-library/react'
import { createRef } from 'react'
import type { ComponentRef } from 'react'
import { Provider } from 'react-redux'
import { expect, test, vi } from 'vitest'
import { captureView } from '@/platform/files/capture'
import { store } from '@/store/container'
import { AppCache } from '@/store/preferences'
import { ThemeProvider, useTheme } from '../theme'
import { CaptureRegion, InPicture, useCapturing } from './CaptureRegion'

vi.mock(import('@/platform/files/capture'), { spy: true })

test('only parts that differ in a picture are redrawn, and they come back if the picture fails', async () => {
  const drawn = vi.fn<() => void>()
  const Row = () => {
    drawn()
    return null
  }
  const CopyButton = () => (useCapturing() ? null : <button>Copy</button>)
  const region = createRef<ComponentRef<typeof CaptureRegion>>()
  render(
    <CaptureRegion ref={region}>
      <Row />
      <CaptureRegion ref={createRef()}>
        <CopyButton />
      </CaptureRegion>
    </CaptureRegion>,
  )
  const copy = () => screen.queryByRole('button', { name: 'Copy' })
  vi.mocked(captureView)
    .mockImplementationOnce(async () => `${copy() ? 'with' : 'without'} button`)
    .mockRejectedValueOnce(new Error('No memory'))

  // Within `act`, nothing would be drawn before the picture is taken.
  const capture = () => waitFor(() => region.current!.capture().catch(String))
  expect(await capture()).toBe('without button')
  expect(copy()).toBeTruthy()
  expect(await capture()).toBe('Error: No memory')
  expect(copy()).toBeTruthy()
  expect(drawn).toHaveBeenCalledOnce()
})

test('a picture also has what the screen shows outside the region', async () => {
  const region = createRef<ComponentRef<typeof CaptureRegion>>()
  render(
    <CaptureRegion ref={region}>
      <InPicture>{() => <button>Approve</button>}</InPicture>
    </CaptureRegion>,
  )
  const buttons = () => screen.queryAllByRole('button').length
  vi.mocked(captureView).mockImplementationOnce(async () => String(buttons()))
  expect(await waitFor(() => region.current!.capture())).toBe('1')
  expect(buttons()).toBe(0)
})

test('in dark mode, a saved picture has dark text on white, and the screen stays dark', async () => {
  AppCache.set({ KEY_Theme: 'nightTheme' })
  const Words = () => <output>{`${useTheme().uiColors.text} on ${useTheme().uiColors.background}`}</output>
  const region = createRef<ComponentRef<typeof CaptureRegion>>()
  render(
    <Provider store={store}>
      <ThemeProvider>
        <CaptureRegion ref={region}>
          <Words />
        </CaptureRegion>
      </ThemeProvider>
    </Provider>,
  )
  const words = () => screen.getByRole('status').textContent
  vi.mocked(captureView).mockImplementationOnce(async () => words())
  expect(await waitFor(() => region.current!.capture())).toBe('#1e2027 on #ffffff')
  expect(words()).toBe('#ffffff on #373737')
})
