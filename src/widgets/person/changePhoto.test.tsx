import { renderHook } from '@testing-library/react'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { closeOverlay, closeOverlays, overlays } from '@/navigation/overlays/overlayStack'
import { launchInAppGallery } from '@/navigation/phone/pictures'
import type { ApiResponse } from '@/network/types'
import { actions } from '@/store/actions'
import { store } from '@/store/container'
import { openStore } from '@/store/openStore'
import { useRun } from '@/store/run'
import { changePhoto } from './changePhoto'

vi.mock(import('@/navigation/phone/pictures'), { spy: true })

/** The bank's answers, by the last part of the path. */
let bank: Record<string, () => object | Promise<object>>
const requested = vi.fn<(path: string, body?: unknown) => void>()

const setAccount = (KycDetail: object) => {
  const answer = { responseCode: 0, data: { UserAccount: [{ KycDetail }] } }
  store.dispatch(actions.getUserLocalStorageData(answer as unknown as ApiResponse))
}

beforeAll(() => openStore(() => {}))
beforeEach(() => {
  closeOverlays()
  requested.mockClear()
  setAccount({})
  bank = {
    fileUpload: () => ({ responseCode: 0, data: { fileUniqueId: 'new.jpg' } }),
    updateProfile: () => ({ responseCode: 0 }),
    getUserAccount: () => ({ responseCode: 0, data: { UserAccount: [] } }),
  }
  vi.stubGlobal('fetch', async (address: string, { body }: RequestInit = {}) => {
    if (address.startsWith('blob:')) return new Response('picture')
    const path = address.split('/').at(-1)!
    requested(path, body)
    return Response.json(await bank[path]?.())
  })
  const file = { uri: 'blob:1', fileName: 'Photo_1.jpg', type: 'image/jpeg', fileSize: 7 }
  vi.mocked(launchInAppGallery).mockResolvedValue(file)
})

const paths = () => requested.mock.calls.map(([path]) => path)

/** Chooses a photo from the gallery. */
function change() {
  const screen = renderHook(() => useRun())
  const done = changePhoto(screen.result.current)
  closeOverlay(overlays.get()[0]!.id, 1)
  return { ...screen, done }
}

test("a photo that is still uploading when the screen closes isn't given to the next user", async () => {
  const answer = Promise.withResolvers<object>()
  bank.fileUpload = () => answer.promise
  const { unmount, done } = change()
  await vi.waitFor(() => expect(paths()).toContain('fileUpload'))
  unmount()
  answer.resolve({ responseCode: 0, data: { fileUniqueId: 'new.jpg' } })
  await done
  expect(paths()).toEqual(['fileUpload'])
})

test("the user reads an error if the app can't find out which photo the bank has", async () => {
  const lose = () => Promise.reject(new Error('planted'))
  Object.assign(bank, { updateProfile: lose, getUserAccount: lose })
  await change().done
  expect(paths()).toEqual(['fileUpload', 'updateProfile', 'getUserAccount'])
  expect(overlays.get().map(({ kind }) => kind)).toEqual(['alert'])
})

test("the new photo becomes the account's selfie", async () => {
  await change().done
  const [, body] = requested.mock.calls.find(([path]) => path === 'updateProfile')!
  const { data } = JSON.parse(String(body)) as { data: { myAccountInfo: object } }
  expect(data.myAccountInfo).toEqual({ IDENTITY_VERIFY: { SELFIE: 'new.jpg' } })
})
