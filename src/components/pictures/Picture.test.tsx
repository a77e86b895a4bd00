import { render } from '@testing-library/react'
import { Image } from 'expo-image'
import { expect, test, vi } from 'vitest'
import { images } from '@/assets/images'
import { Picture } from './Picture'

vi.mock('expo-image', () => ({ Image: vi.fn<() => null>(() => null) }))

test.each([
  ['a packaged picture', images.IC_APP_ICON, false, 'disk'],
  ['a picture from the bank', 'https://bank.test/banner.png', false, 'disk'],
  ["a user's photo from the bank", 'https://bank.test/aye.jpg', true, 'memory'],
  ['a document as a data URL', 'data:image/jpeg;base64,/9j/', false, 'memory'],
  ['a file on the phone', 'file:///cache/Camera/1.jpg', false, 'memory'],
])('only public pictures are stored on the disk: %s', (_name, source, isPrivate, cachePolicy) => {
  render(<Picture source={source} width={50} height={50} isPrivate={isPrivate} />)
  expect(vi.mocked(Image).mock.lastCall?.[0]).toMatchObject({ cachePolicy })
})
