import { fireEvent, render, screen, waitFor } from '@testing-library/react'
import { Provider } from 'react-redux'
import { expect, test } from 'vitest'
import { OverlayHost } from '@/components/overlays/OverlayHost'
import { field, openForm } from '@/forms/open/samples.testing'
import { store } from '@/store/container'
import { Cell } from '../form/Cell'

const draw = (photo: string) => {
  const options = { label: 'Photo', isShowAvatar: { enabled: true, bindFrom: 'customer.photo' } }
  const { at } = openForm([field('avatarWithName', 'photo', options)], { savedData: { customer: { photo } } })
  return render(
    <Provider store={store}>
      <OverlayHost>
        <Cell field={at('photo')} style={undefined} />
      </OverlayHost>
    </Provider>,
  )
}

test('a press shows a picture from the data of the page in full size', async () => {
  draw('data:image/png;base64,AA==')
  fireEvent.click(screen.getByRole('button', { name: 'Photo' }))
  const close = await screen.findByRole('button', { name: 'Close' })
  expect(screen.getByRole('dialog', { name: 'Photo' }).contains(close)).toBe(true)
  fireEvent.click(close)
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull())
})

test.each(['', 'https://example.com/photo.png'])('a picture "%s" is never loaded from the web', (photo) => {
  draw(photo)
  expect(screen.getByText('NA')).toBeTruthy()
})
