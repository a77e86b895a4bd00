import { act, fireEvent, render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { expect, test, vi } from 'vitest'
import { field, openForm } from '@/forms/open/samples.testing'
import { copy } from '@/navigation/phone/copy'
import { toast } from '@/navigation/overlays/toast'
import { copyText } from '@/platform/files/clipboard'
import { shareContent } from '@/platform/files/share'
import { store } from '@/store/container'
import { FormComponent } from '../form/FormComponent'

vi.mock(import('@/platform/files/clipboard'), () => ({ copyText: vi.fn<typeof copyText>(async () => true) }))
vi.mock(import('@/platform/files/share'), () => ({ shareContent: vi.fn<typeof shareContent>(async () => false) }))

test('a line of a page can be copied and shared', async () => {
  const { form } = openForm(
    [
      field('label', 'account', {
        text: 'Account of {user.name}',
        responseBindFrom: 'user.account',
        groupCharacter: { enabled: true, length: '4' },
        allowCopy: { enabled: true, type: 3 },
        allowShare: { enabled: true, label: 'Share', shareText: 'Pay to user.account, please' },
      }),
    ],
    { savedData: { user: { name: 'Min Thu', account: '12345678' } } },
  )
  render(
    <Provider store={store}>
      <FormComponent form={form} />
    </Provider>,
  )
  screen.getByText('Account of Min Thu')
  await act(async () => fireEvent.click(screen.getByRole('button', { name: 'Copy' })))
  expect(copyText).toHaveBeenCalledExactlyOnceWith('Account of Min Thu 1234-5678')
  expect(toast.get()?.text).toBe('Copy Successful')
  vi.mocked(copyText).mockResolvedValueOnce(false)
  await copy('1234')
  expect(toast.get()?.text).toBe('Sorry, something went wrong. Please try again')
  await act(async () => fireEvent.click(screen.getByRole('button', { name: 'Share' })))
  expect(shareContent).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ message: 'Pay to 1234-5678, please' }))
})

test.each([
  ['white words', { color: '#ffffff' }],
  ['words without a colour of their own', {}],
  ['words on red, where black is readable, too,', { className: 'transaction-detail-failed-badge' }],
])('on a coloured label, %s are white', (_, look) => {
  const { form } = openForm([
    field('label', 'fee', { label: 'Fee', defaultValue: '20.00', className: 'badge-accent', ...look }),
  ])
  render(<FormComponent form={form} />)
  const colors = ['Fee', '20.00'].map((words) => getComputedStyle(screen.getByText(words)).color)
  expect(colors).toEqual(['rgb(255, 255, 255)', 'rgb(255, 255, 255)'])
})

test("a line may have only a share link, and long values aren't cut off", () => {
  const long = 'A note that somebody wrote. '.repeat(9).trim()
  const { form } = openForm([
    field('label', 'invite', { allowShare: { enabled: true, label: 'Invite a friend', shareText: 'Join me' } }),
    field('label', 'note', { label: 'Note', defaultValue: long }),
  ])
  render(<FormComponent form={form} />)
  screen.getByRole('button', { name: 'Invite a friend' })
  expect(getComputedStyle(screen.getByText(long)).getPropertyValue('-webkit-line-clamp')).toBe('')
})
