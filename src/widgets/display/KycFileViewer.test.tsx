import { act, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { frontOpening } from '@/navigation/navigator'
import { backOverOverlays, closeOverlay, overlays } from '@/navigation/overlays/overlayStack'
import { toast } from '@/navigation/overlays/toast'
import { stubBank } from '@/network/stubBank.testing'
import { saveFile } from '@/platform/files/deliver'
import { KycFileViewer } from './KycFileViewer'

vi.mock(import('@/navigation/navigator'), { spy: true })
vi.mock(import('@/platform/files/deliver'), { spy: true })

const bank = stubBank()
const holds = (type: string, extension: string) =>
  bank.answer(
    { responseCode: 0, data: { file: 'YWJj' } },
    { headers: { 'file-content-type': type, 'file-extention': extension } },
  )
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
  holds('image/jpeg', '.jpg')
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

test('a picture is shown also where nobody hears its type', async () => {
  bank.answer({ responseCode: 0, data: { file: '/9j/4AAQ' } })
  render(<KycFileViewer file="1" label="ID card" isView />)
  await press()
  expect(open()).toEqual(['panel'])
})

test.each([
  ['what is no picture', true, 'application/pdf', '.pdf'],
  ['whatever is to be downloaded', false, 'image/png', '.png'],
])('%s is saved', async (_what, isView, type, extension) => {
  vi.mocked(saveFile).mockResolvedValue(undefined)
  holds(type, extension)
  render(<KycFileViewer file="1" label="Contract" isView={isView} />)
  await press()
  const name = expect.stringMatching(new RegExp(`^Contract_\\d+\\${extension}$`)) as string
  expect(saveFile).toHaveBeenCalledWith({ name, type, content: Uint8Array.of(97, 98, 99) })
  expect(open()).toEqual([])
})

test.each([
  ['a refusal', { responseCode: 1, errCode: '1039' }, ['alert'], undefined],
  ['an answer without the file', { responseCode: 0, data: {} }, [], 'Contract download failed.'],
])('%s is told, and the link is back', async (_what, answer, alerts, told) => {
  toast.set(undefined)
  bank.answer(answer)
  render(<KycFileViewer file="1" label="Contract" isView />)
  await press()
  expect([open(), toast.get()?.text]).toEqual([alerts, told])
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
  holds('image/jpeg', '.jpg')
  render(<KycFileViewer file="1" isView />)
  vi.mocked(frontOpening).mockReturnValueOnce({
    isUnasked: false,
    hasChanged: false,
    mustBeRead: false,
    title: 'Documents',
  })
  await press()
  expect(open()).toEqual([])
  await press()
  expect(open()).toEqual(['panel'])
  expect(bank.ask).toHaveBeenCalledOnce()
})
