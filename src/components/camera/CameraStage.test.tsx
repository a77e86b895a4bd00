import { act, render, screen } from '@testing-library/react'
import { useEffect } from 'react'
import { AppState } from 'react-native'
import { beforeEach, expect, test, vi } from 'vitest'
import { overlays } from '@/navigation/overlays/overlayStack'
import { readPermission, requestPermission } from '@/platform/device/permissions'
import type { AskPermission, PermissionStatus } from '@/platform/device/permissions'
import type { CameraProps } from '@/platform/views/camera'
import { ViewFrame } from '../layout/ViewFrame'
import { CameraStage } from './CameraStage'
import { useCamera } from './useCamera'

const front = vi.hoisted(() => ({ isFocused: true }))
vi.mock('@react-navigation/native', async (load) => ({
  ...(await load<typeof import('@react-navigation/native')>()),
  useIsFocused: () => front.isFocused,
}))
vi.mock('@/platform/device/permissions', () => ({
  readPermission: vi.fn<AskPermission>(),
  requestPermission: vi.fn<AskPermission>(),
}))
vi.mock('@/platform/views/camera', () => ({
  Camera({ onReady }: CameraProps) {
    useEffect(onReady)
    return <p>On</p>
  },
}))

let changeState = (_state: string) => {}
beforeEach(() => {
  front.isFocused = true
  vi.spyOn(AppState, 'addEventListener').mockImplementation((_event, listener) => {
    changeState = listener as typeof changeState
    return { remove: () => {} } as ReturnType<typeof AppState.addEventListener>
  })
})

function Page() {
  const camera = useCamera()
  return (
    <CameraStage camera={camera} frame={<p>Frame</p>}>
      <p>{camera.isReady ? 'Ready' : 'Not ready'}</p>
    </CameraStage>
  )
}

const allow = (status: PermissionStatus) => vi.mocked(readPermission).mockResolvedValue(status)
const open = () => act(async () => render(<Page />))

test("the app asks for the camera once, and doesn't open the phone's settings by itself", async () => {
  allow('denied')
  vi.mocked(requestPermission).mockResolvedValue('blocked')
  await open()
  screen.getByText(/The camera is needed/)
  expect(requestPermission).toHaveBeenCalledOnce()

  // The permission dialog itself has brought the app back to the front.
  await act(async () => changeState('active'))
  expect(requestPermission).toHaveBeenCalledOnce()
  expect(overlays.get()).toEqual([])

  allow('granted')
  await act(async () => changeState('active'))
  expect(document.body.textContent).toBe('OnFrameReady')
})

test('the camera is on only while its screen is in front and its step is visible', async () => {
  allow('granted')
  const { rerender } = render(null)
  const turn = async (isFocused: boolean, isShown: boolean) => {
    front.isFocused = isFocused
    const step = (
      <ViewFrame title="Selfie" isVisible={isShown}>
        <Page />
      </ViewFrame>
    )
    await act(async () => rerender(step))
    return document.body.textContent
  }
  expect(await turn(true, true)).toBe('OnFrameReady')
  expect(await turn(false, true)).toBe('Not ready')
  expect(await turn(true, true)).toBe('OnFrameReady')
  expect(await turn(true, false)).toBe('Not ready')
  expect(await turn(true, true)).toBe('OnFrameReady')
})
