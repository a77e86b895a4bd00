import { fireEvent, render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { HtmlText } from './HtmlText'

test('a pressed link is given to `onLink`, and the page stays open', () => {
  const onLink = vi.fn<(address: string) => void>()
  render(<HtmlText html="<p>I accept the <a href='TermsScreen?page_id=T1'>terms</a></p>" onLink={onLink} />)
  const link = screen.getByRole('link', { name: 'terms' })
  const wasLeft = fireEvent.click(link)
  expect([onLink.mock.calls, wasLeft]).toEqual([[['TermsScreen?page_id=T1']], false])
  expect(link.tabIndex).toBe(0)
})
