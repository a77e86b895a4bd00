import { act, fireEvent, render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { strings } from '@/localisation/strings'
import { TermsView } from './TermsView'

test('the user can agree to the terms only after they have loaded', () => {
  const onAgree = vi.fn<() => void>()
  render(<TermsView onAgree={onAgree} />)
  // The address of the terms is one of the bank's texts, which haven't loaded yet.
  expect(screen.getAllByRole('button').map(({ textContent }) => textContent)).toEqual(['Try Again'])
  const texts = { 'common.mmqr.termsandconditionurl': 'https://bank.test/terms' }
  act(() => strings.use('en', { en: texts }))
  const agree = screen.getByRole('button', { name: 'Agree' })
  fireEvent.click(agree)
  expect(onAgree).not.toHaveBeenCalled()
  fireEvent.load(screen.getByTitle('Terms & Conditions'))
  fireEvent.click(agree)
  expect(onAgree).toHaveBeenCalledOnce()
})
