import { act, fireEvent, render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { expect, test, vi } from 'vitest'
import { pause } from '@/components/buttons/pause.testing'
import { OverlayHost } from '@/components/overlays/OverlayHost'
import { NamedIcon } from '@/components/pictures/NamedIcon'
import { field, openForm } from '@/forms/open/samples.testing'
import { pickPhones } from '@/platform/device/contacts'
import { store } from '@/store/container'
import { FormComponent } from '../form/FormComponent'

vi.mock(import('@/components/pictures/NamedIcon'), { spy: true })
vi.mock(import('@/platform/device/contacts'), async (load) => ({
  pickPhones: vi.fn<typeof pickPhones>((await load()).pickPhones),
}))

async function draw(...fields: Parameters<typeof openForm>[0]) {
  const opened = openForm(fields)
  await act(async () =>
    render(
      <Provider store={store}>
        <OverlayHost>
          <FormComponent form={opened.form} />
        </OverlayHost>
      </Provider>,
    ),
  )
  return opened
}
const input = (name: string) => screen.getByLabelText<HTMLInputElement>(name)

test('a masked number is visible while the user edits it, and a password when the user asks for it', async () => {
  const { values } = await draw(
    field('text', 'first', { label: 'First' }),
    field('text', 'card', { label: 'Card', displayAsMask: { enabled: true, lastCharacters: '4' } }),
    field('text', 'pin', { label: 'PIN', type: 'password', icon: 'fa fa-eye', iconPosition: 'right' }),
  )
  const card = input('Card')
  act(() => card.focus())
  fireEvent.change(card, { target: { value: '12345678' } })
  expect(card.value).toBe('12345678')
  act(() => card.blur())
  expect([card.value, ...values('card')]).toEqual(['****5678', '12345678'])

  expect(input('PIN').type).toBe('password')
  fireEvent.click(screen.getByRole('button', { name: 'Show password' }))
  expect(input('PIN').type).toBe('text')
  screen.getByRole('button', { name: 'Hide password' })
})

test('a disabled field shows its text in one line, and an editable one shows it unchanged', async () => {
  const defaultValue = `Shop${'\u2003'.repeat(9)}Amount`
  await draw(
    field('text', 'name', { label: 'Name', isDisabled: true, defaultValue }),
    field('text', 'note', { label: 'Note', defaultValue }),
  )
  expect(['Name', 'Note'].map((name) => input(name).value)).toEqual(['Shop Amount', defaultValue])
})

test('the keyboard corrects words, but no passwords and email addresses', async () => {
  const types = { Note: 'text', PIN: 'password', Mail: 'email' }
  await draw(...Object.entries(types).map(([label, type]) => field('text', label, { label, type })))
  expect(Object.keys(types).map((name) => input(name).getAttribute('autocorrect'))).toEqual([null, 'off', 'off'])
})

test('the keyboard uses capital letters as the field allows them', async () => {
  await draw(
    field('text', 'note', { label: 'Note' }),
    field('text', 'plate', { label: 'Plate', allowInputCase: 'UpperCase' }),
    field('captcha', 'captcha', { label: 'Text' }),
  )
  const capitals = ['Note', 'Plate', 'Text'].map((name) => input(name).getAttribute('autocapitalize'))
  expect(capitals).toEqual([null, 'characters', 'none'])
})

test('only phone numbers have a default tooltip', async () => {
  const tooltipConfig = { enabled: true }
  await draw(field('text', 'amount', { label: 'Amount', tooltipConfig }))
  expect(screen.queryByRole('button')).toBeNull()
  await draw(field('text', 'mobile', { label: 'Mobile', tooltipConfig }))
  screen.getByRole('button', { name: 'Enter Your Mobile Number' })
})

test('the user can choose the number of a contact, and the input stays if there is none', async () => {
  const { values } = await draw(field('text', 'to', { label: 'To', isAccessPhoneBook: true, maxLength: '11' }))
  const press = (role: string, name: string) => act(async () => fireEvent.click(screen.getByRole(role, { name })))
  fireEvent.change(input('To'), { target: { value: '0925' } })
  vi.mocked(pickPhones).mockRejectedValueOnce(new Error('It is open already'))
  await press('button', 'Choose a contact')
  expect(values('to')).toEqual(['0925'])

  await pause()
  await press('button', 'Choose a contact')
  await press('radio', 'Su Su')
  await press('radio', '09 250 000 004 - work')
  expect(values('to')).toEqual(['09250000004'])

  for (const number of ['+95 9250000002', '၀၉ ၂၅၀ ၀၀၀ ၀၀၂', 'at work']) {
    await pause()
    vi.mocked(pickPhones).mockResolvedValueOnce([{ number }])
    await press('button', 'Choose a contact')
    expect(values('to')).toEqual(['09250000002'])
  }
})

test.each([
  ['+95 9 250 000 002', { type: 'tel', maxLength: '11' }, '09250000002'],
  ['09-250 000 002', { prefixConfig: { enabled: true, bindInRequest: true, key: '09' }, maxLength: '9' }, '250000002'],
  ['092500000021', { type: 'tel', maxLength: '11' }, '092500000021'],
  ['1,250,000', { name: 'amount', maxLength: '7' }, '1250000'],
])('a number that is pasted as "%s" is never cut off', async (pasted, options, expected) => {
  const { form } = await draw(field('text', 'to', { label: 'To', defaultValue: '0925', ...options }))
  // With this attribute, the browser would cut it off silently.
  expect(input('To').hasAttribute('maxlength')).toBe(false)
  fireEvent.change(input('To'), { target: { value: pasted } })
  expect(form.rows[0]?.row[0]?.options.updatedValue).toBe(expected)
})

test.each([
  ['1000', '1 000', 2, '1000', 1],
  ['1000', '15000', 2, '15000', 2],
  ['1000', '1၅000', 2, '15000', 2],
  ['95987812345', '959878123456', 3, '09878123456', 2],
])(
  'when %s becomes %s, the cursor keeps its distance from the end',
  async (before, typed, cursor, after, cursorAfter) => {
    await draw(field('text', 'amount', { label: 'Amount' }), field('text', 'mobile', { label: 'To', maxLength: '11' }))
    const box = input(before.length > 9 ? 'To' : 'Amount')
    act(() => box.focus())
    fireEvent.change(box, { target: { value: before } })
    await act(async () =>
      fireEvent.change(box, { target: { value: typed, selectionStart: cursor, selectionEnd: cursor } }),
    )
    expect([box.value, box.selectionStart, box.selectionEnd]).toEqual([after, cursorAfter, cursorAfter])
  },
)

test('a check mark is visible only if the bank knows the number, even if the page configures one', async () => {
  const { calls } = await draw(field('text', 'to', { label: 'To', icon: 'fa fa-check', onBlurURL: 'owners' }))
  const hasMark = () => vi.mocked(NamedIcon).mock.calls.some(([{ name }]) => name === 'fa fa-check')
  vi.mocked(NamedIcon).mockClear()
  for (const [number, responseCode, isKnown] of [
    ['1', 1, false],
    ['2', 0, true],
  ] as const) {
    fireEvent.change(input('To'), { target: { value: number } })
    act(() => input('To').focus())
    act(() => input('To').blur())
    expect(hasMark()).toBe(false)
    await act(async () => calls.at(-1)?.answer({ responseCode }))
    expect(hasMark()).toBe(isKnown)
  }
})

test('the Return key goes to the next text field, but not while it ends a composed word', async () => {
  await draw(field('text', 'name', { label: 'Name' }), field('textarea', 'note', { label: 'Note' }))
  const pressReturn = (init = {}) => fireEvent.keyDown(document.activeElement!, { key: 'Enter', ...init })
  expect(document.activeElement).toBe(input('Name'))
  pressReturn({ isComposing: true })
  pressReturn({ keyCode: 229 })
  expect(document.activeElement).toBe(input('Name'))
  pressReturn()
  expect(document.activeElement).toBe(input('Note'))
  expect(pressReturn()).toBe(true) // it starts a new line
})

test('a name that the bank fills in and locks keeps the cursor, and gets it again once the user has to type it', async () => {
  const { calls, form } = await draw(
    field('text', 'to', { label: 'To', onBlurURL: 'owners', blurBindIn: 'owner', blurResponseField: 'name' }),
    field('text', 'owner', { label: 'Name', disabledOnResponseBindFrom: true, required: true }),
  )
  const name = () => screen.getByLabelText<HTMLInputElement>(/^Name/)
  act(() => input('To').focus())
  fireEvent.change(input('To'), { target: { value: '1' } })
  act(() => name().focus())
  await act(async () => calls[0]?.answer({ responseCode: 0, data: { name: 'Min Thu' } }))
  expect([name().value, name().readOnly, document.activeElement]).toEqual(['Min Thu', true, name()])

  act(() => input('To').focus())
  fireEvent.change(input('To'), { target: { value: '2' } })
  act(() => input('To').blur())
  await act(async () => calls[1]?.answer({ responseCode: 0, data: {} }))
  await act(() => form.submit())
  await pause()
  expect([name().value, name().readOnly, document.activeElement]).toEqual(['', false, name()])
})

test('a long text has several lines, and a short one has one', async () => {
  await draw(field('textarea', 'note', { label: 'Note' }), field('text', 'name', { label: 'Name', multiline: true }))
  expect([input('Note').tagName, input('Name').tagName]).toEqual(['TEXTAREA', 'INPUT'])
})

test('a converted amount is visible without a lookup', async () => {
  await draw(field('text-conversion', 'dollars', { separator: '=', convertingValue: '2', defaultValue: '5' }))
  expect(screen.getByText(/^= /).textContent).toBe('= 10.00 Ks')
})
