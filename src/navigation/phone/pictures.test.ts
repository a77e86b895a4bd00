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
  ['of just the limit', () => {}, {}, undefined],
  ['above it', () => vi.mocked(fileSize).mockResolvedValue(FILE_UPLOAD_SIZE + 1), {}, AGAIN],
  ['above the limit of this call', () => {}, { size: 1000 }, AGAIN],
  ['that nobody chose', () => vi.mocked(pickPicture).mockResolvedValue(undefined), {}, 'No file selected'],
  [
    'that the gallery can’t give',
    () => vi.mocked(pickPicture).mockImplementation(fail),
    {},
    'Something went wrong, Please try again',
  ],
  [
    'that is none',
    () => vi.mocked(scalePicture).mockImplementation(fail),
    {},
    'Something went wrong, Please try again',
  ],
])('a picture %s', async (_what, prepare, options, told) => {
  prepare()
  const file = await launchInAppGallery(options)
  const name = expect.stringMatching(/^Photo_\d+\.jpg$/) as string
  const expected = { uri: 'blob:chosen, scaled', fileName: name, type: 'image/jpeg', fileSize: FILE_UPLOAD_SIZE }
  expect(file).toEqual(told ? undefined : expected)
  expect([toast.get()?.text, overlays.get()]).toEqual([told, []])
})
