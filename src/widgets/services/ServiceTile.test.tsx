import { render, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { ServiceTile } from './ServiceTile'

test('a promotion has only one line, but screen readers read all of it', () => {
  const tag = 'Half price until the end of the year'
  const item = { title: 'Rent', servicePromotionTag: { promotionTagText: tag } }
  render(<ServiceTile item={item} onPress={() => {}} />)
  screen.getByRole('button', { name: `Rent, ${tag}` })
  expect(getComputedStyle(screen.getByText(tag)).whiteSpace).toBe('nowrap')
})
