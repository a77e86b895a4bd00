import { beforeEach, expect, test, vi } from 'vitest'
import { FILE_UPLOAD_SIZE } from '@/platform/app/build'
import { fileSize } from '@/platform/files/fileSize'
import { pickPicture } from '@/platform/files/gallery'
import { scalePicture } from '@/platform/files/scalePicture'
import { toast } from '../overlays/toast'
import { overlays } from '../overlays/overlayStack'
import { launchInAppGallery } from './pictures'

vi.mock(import('@/platform/files/gallery'), { spy: true })
vi.mock(import('@/platform/files/scalePicture'), { spy: true })
vi.mock(import('@/platform/files/fileSize'), { spy: true })

beforeEach(() => {
  toast.set(undefined)
  vi.mocked(pickPicture).mockResolvedValue('blob:chosen')
  vi.mocked(scalePicture).mockImplementation(async (address) => `${address}, scaled`)
  vi.mocked(fileSize).mockResolvedValue(FILE_UPLOAD_SIZE)
})

const fail = async () => {
  throw new Error('planted')
}

const AGAIN = 'ဓာတ်ပုံပြန်လည်ရိုက်ကူးပေးပါ။'

test.each([
  ['exactly at the size limit', () => {}, {}, undefined],
  ['above the size limit', () => vi.mocked(fileSize).mockResolvedValue(FILE_UPLOAD_SIZE + 1), {}, AGAIN],
  ['above the limit of this call', () => {}, { size: 1000 }, AGAIN],
  ['the user chooses none', () => vi.mocked(pickPicture).mockResolvedValue(undefined), {}, 'No file selected'],
  [
    'the gallery fails',
    () => vi.mocked(pickPicture).mockImplementation(fail),
    {},
    'Something went wrong, Please try again',
  ],
  [
    'the file is no picture',
    () => vi.mocked(scalePicture).mockImplementation(fail),
    {},
    'Something went wrong, Please try again',
  ],
])('a picture is imported, or a message shows why not: %s', async (_what, prepare, options, message) => {
  prepare()
  const file = await launchInAppGallery(options)
  const name = expect.stringMatching(/^Photo_\d+\.jpg$/) as string
  const expected = { uri: 'blob:chosen, scaled', fileName: name, type: 'image/jpeg', fileSize: FILE_UPLOAD_SIZE }
  expect(file).toEqual(message ? undefined : expected)
  expect([toast.get()?.text, overlays.get()]).toEqual([message, []])
})
