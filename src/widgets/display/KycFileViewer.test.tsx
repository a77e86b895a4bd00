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
/** `headers` contain the type and extension that the file's sender has claimed. */
const answerWithFile = (file: string, headers?: Record<string, string>) =>
  bank.answer({ responseCode: 0, data: { file } }, { headers })
/** Waits until the link is visible again. */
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

test('a picture is loaded only once, until the file changes', async () => {
  answerWithFile(PICTURE)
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
  ['a document to view', true, PDF, 'application/pdf', '.pdf'],
  ['a picture to download', false, PICTURE, 'image/jpeg', '.jpg'],
])('%s is saved with the type that its content has', async (_what, isView, file, type, extension) => {
  vi.mocked(saveFile).mockResolvedValue(undefined)
  answerWithFile(file, { 'file-content-type': 'application/vnd.android.package-archive', 'file-extention': '.apk' })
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
])('%s shows an error, and the link is visible again', async (_what, answer, alerts, message) => {
  toast.set(undefined)
  bank.answer(answer)
  render(<KycFileViewer file="1" label="Contract" isView />)
  await press()
  expect([open(), toast.get()?.text]).toEqual([alerts, message])
  expect(saveFile).not.toHaveBeenCalled()
  screen.getByText('View')
})

test("an error that arrives after the page has closed isn't shown", async () => {
  bank.answer({ responseCode: 1, errCode: '1039' })
  const { unmount } = render(<KycFileViewer file="1" isView />)
  fireEvent.click(screen.getByRole('button'))
  unmount()
  await act(async () => {})
  await vi.waitFor(() => expect(bank.ask).toHaveBeenCalledOnce())
  await act(async () => {})
  expect(open()).toEqual([])
})

test('a picture that arrives after the user has opened another screen waits for the next press', async () => {
  answerWithFile(PICTURE)
  render(<KycFileViewer file="1" isView />)
  vi.mocked(frontOpening).mockReturnValueOnce({
    needsConsent: false,
    hasChanged: false,
    blocksMessages: false,
    questions: 0,
    title: 'Documents',
  })
  await press()
  expect(open()).toEqual([])
  await press()
  expect(open()).toEqual(['panel'])
  expect(bank.ask).toHaveBeenCalledOnce()
})

test.each<[Record<string, string>, [string, string] | undefined]>([
  [{ 'file-extention': '.csv' }, ['text/csv', '.csv']],
  [{ 'file-extention': 'XLSX' }, ['application/vnd.openxmlformats-officedocument.spreadsheetml.sheet', '.xlsx']],
  [{ 'file-content-type': 'text/csv; charset=utf-8' }, ['text/csv', '.csv']],
  [{ 'file-extention': '.apk', 'file-content-type': 'text/csv' }, undefined],
  [{}, undefined],
])('any other file is saved only as a document: %o', async (headers, saved) => {
  vi.mocked(saveFile).mockResolvedValue(undefined)
  answerWithFile(btoa('Day,Amount'), headers)
  render(<KycFileViewer file="1" label="Statement" />)
  await press()
  const file = vi.mocked(saveFile).mock.lastCall?.[0]
  expect(file && [file.type, file.name.replace(/^Statement_\d+/, '')]).toEqual(saved)
})
