import { render, screen, waitFor } from '@testing-library/react'
import { createRef } from 'react'
import type { ComponentRef } from 'react'
import { expect, test, vi } from 'vitest'
import { captureView } from '@/platform/files/capture'
import { CaptureRegion, useCapturing } from './CaptureRegion'

vi.mock(import('@/platform/files/capture'), { spy: true })

test('only what differs in a picture is drawn anew, and it comes back if there is no picture', async () => {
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
