import { fireEvent, render, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { OfferPicture } from './OfferPicture'

test('an offer shows its name until its picture has loaded, which starts before the offer is visible', () => {
  const { container } = render(
    <OfferPicture source="https://bank.test/offer.png" name="10% back" width={340} height={100} />,
  )
  const picture = container.querySelector('img')!
  expect(picture.loading).not.toBe('lazy')
  screen.getByText('10% back')
  fireEvent.load(picture)
  expect(screen.queryByText('10% back')).toBeNull()
})
