import { render, waitFor } from '@testing-library/react'
import { Provider } from 'react-redux'
import { expect, test, vi } from 'vitest'
import { images } from '@/assets/images'
import { Picture } from '@/components/pictures/Picture'
import { stubBank } from '@/network/stubBank.testing'
import { store } from '@/store/container'
import { AppCache } from '@/store/preferences'
import { UserProfilePicture } from './UserProfilePicture'

vi.mock(import('@/components/pictures/Picture'), { spy: true })
const shown = () => vi.mocked(Picture).mock.lastCall?.[0].source

test("a managed user is never shown with the photo of the logged-in one, and theirs isn't stored", async () => {
  const own = 'data:image/jpeg;base64,/9j/T1dO'
  AppCache.set({ KEY_USER_AVATAR: own })
  const bank = stubBank()
  bank.answer({ responseCode: 0, data: { file: '/9j/VEhFSVJT' } })
  const draw = (props: object) => (
    <Provider store={store}>
      <UserProfilePicture {...props} />
    </Provider>
  )
  const { rerender } = render(draw({}))
  expect(shown()).toBe(own)
  rerender(draw({ isManageUser: true, isEdit: true }))
  expect(shown()).toBe(images.AVATAR_07)
  // With a tint, it would be a plain disc.
  expect(vi.mocked(Picture).mock.lastCall?.[0].tint).toBeUndefined()
  rerender(draw({ isManageUser: true, file: '1' }))
  expect(shown()).toBe(images.AVATAR_07)
  await waitFor(() => expect(shown()).toBe('data:image/jpeg;base64,/9j/VEhFSVJT'))
  rerender(draw({ isManageUser: true, file: '2' }))
  expect(shown()).toBe(images.AVATAR_07)
  expect(AppCache.get('KEY_USER_AVATAR')).toBe(own)
})
