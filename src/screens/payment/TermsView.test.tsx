import { fireEvent, render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { TermsView } from './TermsView'

test('nobody agrees to terms that have not come yet', () => {
  const onAgree = vi.fn<() => void>()
  render(<TermsView onAgree={onAgree} />)
  const agree = screen.getByRole('button', { name: 'Agree' })
  fireEvent.click(agree)
  expect(onAgree).not.toHaveBeenCalled()
  fireEvent.load(screen.getByTitle('Terms & Conditions'))
  fireEvent.click(agree)
  expect(onAgree).toHaveBeenCalledOnce()
})
