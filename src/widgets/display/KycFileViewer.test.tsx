import { act, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { fromBase64 } from '@/core/values/base64'
import { frontOpening } from '@/navigation/navigator'
import { backOverOverlays, closeOverlay, overlays } from '@/navigation/overlays/overlayStack'
import { toast } from '@/navigation/overlays/toast'
import { stubBank } from '@/network/stubBank.testing'
import { saveFile } from '@/platform/files/deliver'
import { KycFileViewer } from './KycFileViewer'

vi.mock(import('@/navigation/navigator'), { spy: true })
vi.mock(import('@/platform/files/deliver'), { spy: true })

const bank = stubBank()
const PICTURE = '/9j/4AAQ'
const PDF = btoa('%PDF-1.7')
/** `headers` are what whoever sent the file said of it. */
const holds = (file: string, headers?: Record<string, string>) =>
  bank.answer({ responseCode: 0, data: { file } }, { headers })
/** Ends when the link is back. */
async function press() {
  fireEvent.click(screen.getByRole('button'))
  await screen.findByRole('button')
  await act(async () => {})
}
const open = () => overlays.get().map(({ kind }) => kind)

afterEach(() => {
  act(() => overlays.get().forEach(({ id }) => closeOverlay(id)))
  bank.ask.mockClear()
  vi.mocked(saveFile).mockReset()
})

test('a picture is asked for once, and anew for another file', async () => {
  holds(PICTURE)
  const { rerender } = render(<KycFileViewer file="1" label="ID card" isView />)
  expect(screen.getByRole('button').ariaLabel).toBe('View, ID card')
  for (const _time of ['first', 'second']) {
    await press()
    expect(open()).toEqual(['panel'])
    act(() => void backOverOverlays())
  }
  expect(bank.ask).toHaveBeenCalledOnce()

  rerender(<KycFileViewer file="2" label="ID card" isView />)
  expect(open()).toEqual([])
  await press()
  expect(bank.ask).toHaveBeenCalledTimes(2)
  expect(saveFile).not.toHaveBeenCalled()
})

test.each([
  ['what is no picture', true, PDF, 'application/pdf', '.pdf'],
  ['whatever is to be downloaded', false, PICTURE, 'image/jpeg', '.jpg'],
])('%s is saved as what it is', async (_what, isView, file, type, extension) => {
  vi.mocked(saveFile).mockResolvedValue(undefined)
  holds(file, { 'file-content-type': 'application/vnd.android.package-archive', 'file-extention': '.apk' })
  render(<KycFileViewer file="1" label="Contract" isView={isView} />)
  await press()
  const name = expect.stringMatching(new RegExp(`^Contract_\\d+\\${extension}$`)) as string
  expect(saveFile).toHaveBeenCalledWith({ name, type, content: fromBase64(file) })
  expect(open()).toEqual([])
})

test.each([
  ['a refusal', { responseCode: 1, errCode: '1039' }, ['alert'], undefined],
  ['an answer without the file', { responseCode: 0, data: {} }, [], 'Contract download failed.'],
  ['a program', { responseCode: 0, data: { file: btoa('PK\x03\x04') } }, [], 'Contract download failed.'],
])('%s is told, and the link is back', async (_what, answer, alerts, told) => {
  toast.set(undefined)
  bank.answer(answer)
  render(<KycFileViewer file="1" label="Contract" isView />)
  await press()
  expect([open(), toast.get()?.text]).toEqual([alerts, told])
  expect(saveFile).not.toHaveBeenCalled()
  screen.getByText('View')
})

test('who has left the page hears nothing', async () => {
  bank.answer({ responseCode: 1, errCode: '1039' })
  const { unmount } = render(<KycFileViewer file="1" isView />)
  fireEvent.click(screen.getByRole('button'))
  unmount()
  await act(async () => {})
  await vi.waitFor(() => expect(bank.ask).toHaveBeenCalledOnce())
  await act(async () => {})
  expect(open()).toEqual([])
})

test('a picture that comes late covers no other screen, and waits for the next press', async () => {
  holds(PICTURE)
  render(<KycFileViewer file="1" isView />)
  vi.mocked(frontOpening).mockReturnValueOnce({
    needsConsent: false,
    hasChanged: false,
    blocksMessages: false,
    title: 'Documents',
  })
  await press()
  expect(open()).toEqual([])
  await press()
  expect(open()).toEqual(['panel'])
  expect(bank.ask).toHaveBeenCalledOnce()
})
