import { render, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { ServiceTile } from './ServiceTile'

test.each([2, 4])('with %i tiles in a row, a service whose icon is unknown has a picture, too', (numColumns) => {
  const item = { title: 'Rent', icon: 'ic_new_service' }
  const { container } = render(<ServiceTile item={item} numColumns={numColumns} onPress={() => {}} />)
  expect(container.querySelectorAll('img')).toHaveLength(1)
})

test('a promotion has only one line, but screen readers read all of it', () => {
  const tag = 'Half price until the end of the year'
  const item = { title: 'Rent', servicePromotionTag: { promotionTagText: tag } }
  render(<ServiceTile item={item} onPress={() => {}} />)
  screen.getByRole('button', { name: `Rent, ${tag}` })
  expect(getComputedStyle(screen.getByText(tag)).whiteSpace).toBe('nowrap')
})
