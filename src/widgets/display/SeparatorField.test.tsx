import { render } from '@testing-library/react'
import { expect, test } from 'vitest'
import { field, openForm } from '@/forms/open/samples.testing'
import { Cell } from '../form/Cell'

/** Colour, height and largest width of a separator with these options. */
function lookOf(options: Readonly<Record<string, unknown>>) {
  const { at } = openForm([field('separator', 'line', options)])
  const { container } = render(<Cell field={at('line')} style={undefined} />)
  const { backgroundColor, height, maxWidth } = getComputedStyle(container.firstElementChild!)
  return [backgroundColor, height, maxWidth]
}

test.each([
  [{ color: '#ec008c', height: 4, width: 80 }, ['rgb(236, 0, 140)', '4px', '80px']],
  [{ height: '2', width: '50%' }, [undefined, '2px', '50%']],
  [{ color: ' ', height: 'thin', width: '' }, []],
])('a separator with %o looks so', (options, look) => {
  const usual = lookOf({})
  expect(lookOf(options)).toEqual(usual.map((value, index) => look[index] ?? value))
})
