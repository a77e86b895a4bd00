import { fireEvent, render, screen } from '@testing-library/react'
import { useState } from 'react'
import { expect, test } from 'vitest'
// The version for phones.
import { TextInput } from './textInput.tsx'

function Capitals() {
  const [value, setValue] = useState('')
  return (
    <>
      <TextInput aria-label="Number" value={value} onChangeText={(typed) => setValue(typed.toUpperCase())} />
      <button onClick={() => setValue('')}>Clear</button>
    </>
  )
}

test('a keyboard that sends the whole word with each key writes it once, and the app changes it when the user leaves the field', () => {
  render(<Capitals />)
  const input = screen.getByLabelText<HTMLInputElement>('Number')
  let last = ''
  for (const word of ['a', 'ab', 'ab1']) {
    // The keyboard replaces its word only if the app hasn't changed it.
    fireEvent.change(input, { target: { value: input.value === last ? word : input.value + word } })
    last = word
  }
  expect(input.value).toBe('ab1')
  fireEvent.blur(input)
  expect(input.value).toBe('AB1')

  fireEvent.change(input, { target: { value: 'AB1c' } })
  fireEvent.click(screen.getByText('Clear'))
  expect(input.value).toBe('')
})
