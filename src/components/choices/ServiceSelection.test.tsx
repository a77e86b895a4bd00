import { fireEvent, render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { openRoute } from '@/navigation/navigator'
import { toast } from '@/navigation/overlays/toast'
import { ServiceSelection } from './ServiceSelection'

vi.mock(import('@/navigation/navigator'), { spy: true })

test('a service opens its page, and one without a page shows a message', () => {
  const from = { title: 'From', label: 'Wallet', screenname: 'FormScreenV2', pageid: 0, type: 'cash' }
  render(
    <ServiceSelection
      options={{ from, to: { title: 'To', label: 'Bank', screenname: 'FormScreenV2', pageid: ' ' } }}
    />,
  )
  fireEvent.click(screen.getByRole('button', { name: 'To Bank' }))
  expect([vi.mocked(openRoute).mock.calls, toast.get()?.text]).toEqual([[], 'Temporary unavailable'])
  fireEvent.click(screen.getByRole('button', { name: 'From Wallet' }))
  expect(vi.mocked(openRoute).mock.calls).toEqual([['FormScreenV2', { page_id: 0, type: 'cash' }]])
})
