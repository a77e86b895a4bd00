import { render, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { LabelValueCard } from './LabelValueCard'

test('a missing value is a dash, but a missing tag is left out', () => {
  const fieldConfig = [
    { label: 'Name', value: 'name' },
    { value: 'state', isTag: { enabled: true } },
    { label: 'Town', value: 'town' },
    { value: 'metres', distanceCalculate: true },
  ]
  render(<LabelValueCard fieldConfig={fieldConfig} item={{ name: 'U Hla' }} touchable={{ onPress: () => {} }} />)
  screen.getByRole('button', { name: 'Name U Hla, Town -, -' })
  expect(screen.getAllByText('-')).toHaveLength(2)
})
