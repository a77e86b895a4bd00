import { act, fireEvent, render, screen, waitFor, within } from '@testing-library/react'
import { Provider } from 'react-redux'
import { expect, test, vi } from 'vitest'
import { pause } from '@/components/buttons/pause.testing'
import { OverlayHost } from '@/components/overlays/OverlayHost'
import { field, offline, openForm } from '@/forms/open/samples.testing'
import { openRoute } from '@/navigation/navigator'
import { requestPermission } from '@/platform/device/permissions'
import { AppCache } from '@/store/preferences'
import { store } from '@/store/container'
import { FormComponent } from '../form/FormComponent'

vi.mock(import('@/navigation/navigator'), { spy: true })
vi.mock(import('@/platform/device/permissions'), { spy: true })

function draw(...fields: readonly ReturnType<typeof field>[]) {
  const opened = openForm(fields)
  render(
    <Provider store={store}>
      <OverlayHost>
        <FormComponent form={opened.form} />
      </OverlayHost>
    </Provider>,
  )
  return { ...opened, valueOf: (name: string) => opened.optionsOf(name).updatedValue }
}

const press = (role: string, name: string) => act(async () => fireEvent.click(screen.getByRole(role, { name })))
const isOn = (role: string, name: string) => screen.getByRole(role, { name }).ariaChecked === 'true'
const choices = (...labels: readonly unknown[]) => labels.map((label) => ({ label, value: `${label}` }))

test('the user can search a list for its visible texts, and a choice closes it', async () => {
  const hidden = { label: 'Closed branch', value: 'old', isHide: true }
  const { valueOf } = draw(
    field('select', 'branch', {
      label: 'Branch',
      options: [...choices('Hledan', 'Bahan', 12, 'Sule', 'Insein', 'Dagon', 'Tamwe'), hidden],
    }),
  )
  await press('combobox', 'Branch')
  const search = await screen.findByLabelText('Search here...')
  expect(screen.getAllByRole('radio')).toHaveLength(7)
  fireEvent.change(search, { target: { value: 'xyz' } })
  screen.getByText('"xyz" not found.')
  fireEvent.change(search, { target: { value: '12' } })
  await press('radio', '12')
  expect(valueOf('branch')).toBe('12')
  expect(screen.getByRole('combobox').textContent).toBe('12')
})

test.each([
  [{ enabled: true, label: 'Find a branch' }, 'Find a branch'],
  [{ enabled: true }, 'Search here...'],
  [{ enabled: false, label: 'Find a branch' }, 'Search here...'],
])('with the dialog %j, the empty search reads "%s"', async (dialog, expected) => {
  draw(field('select', 'branch', { label: 'Branch', dialog, options: choices('Sule') }))
  await press('combobox', 'Branch')
  expect(await screen.findByLabelText('Search here...')).toHaveProperty('placeholder', expected)
  await press('radio', 'Sule')
})

const accounts = [
  { id: 17, name: { en: 'Savings', mm: 'စုဆောင်းငွေ' } },
  { id: 18, name: { en: 'Current', mm: 'စာရင်းရှင်' } },
]

test.each([
  [
    'with columns',
    {
      displayResponse: [
        { label: 'Account', value: 'name', displaySelected: true },
        { label: 'No', value: 'id', valueSendInAPI: true },
      ],
    },
    ['Account: Savings, No: 17', 'Account: Current, No: 18', 'Savings'],
  ],
  [
    'with labels of several values',
    {
      value: 'id',
      label: [
        { title: 'Account', value: 'name', displayInSelect: true },
        { title: 'No', value: 'id' },
      ],
    },
    ['Account: Savings, No: 17', 'Account: Current, No: 18', 'Savings'],
  ],
  ['with two paths', { value: 'id', label: 'name|id' }, ['Savings 17', 'Current 18', 'Savings 17']],
])('a list %s shows names in the language of the user', async (_, source, expected) => {
  const externalURL = { URL: 'accounts', listKey: 'data', ...source }
  const { calls } = draw(field('select', 'from', { label: 'From', type: 'withMultipleValue', externalURL }))
  await act(async () => calls[0]?.answer({ data: accounts }))
  await press('combobox', 'From')
  const rows = (await screen.findAllByRole('radio')).map(({ ariaLabel }) => ariaLabel)
  await press('radio', rows[0]!)
  expect([...rows, screen.getByRole('combobox').textContent]).toEqual(expected)
})

test('an open list shows the full names of accounts that have the same short name in the closed field', async () => {
  const options = ['1234', '5678'].map((value) => ({ label: `Savings ${value}`, displayLabel: 'Savings', value }))
  draw(field('select', 'from', { label: 'From', options }))
  await press('combobox', 'From')
  await screen.findByRole('radio', { name: 'Savings 1234' })
  await press('radio', 'Savings 5678')
  expect(screen.getByRole('combobox').textContent).toBe('Savings')
})

test('after the number has changed, the list contains no items of the last customer', async () => {
  const request = [{ key: 'of', value: 'mobile' }]
  const externalURL = { URL: 'bills', method: 'POST', request, listKey: 'data', label: 'id', value: 'id' }
  const { calls } = draw(
    field('text', 'mobile', { label: 'Mobile' }),
    field('select', 'bill', { label: 'Bill', externalURL }),
  )
  await act(async () => calls[0]?.answer({ data: [{ id: 'Water' }] }))
  const mobile = screen.getByLabelText('Mobile')
  act(() => mobile.focus())
  fireEvent.change(mobile, { target: { value: '0922' } })
  await press('combobox', 'Bill')
  expect(screen.queryByRole('radio')).toBeNull()
  await act(async () => calls[1]?.answer({ data: [{ id: 'Light' }] }))
  await act(pause)
  await press('combobox', 'Bill')
  await screen.findByRole('radio', { name: 'Light' })
  expect(screen.queryByRole('radio', { name: 'Water' })).toBeNull()
  await press('radio', 'Light')
})

test.each(['select', 'radio'])(
  'the list of a %s field looks different while it is loading, after an error, and when it is empty',
  async (type) => {
    const { calls } = draw(field(type, 'region', { label: 'Region', externalURL: { URL: 'regions', label: 'name' } }))
    const seen = () => document.body.textContent
    const isLoading = () => screen.queryByRole('progressbar') !== null
    expect([isLoading(), seen()?.includes('No Records')]).toEqual([true, false])
    await act(async () => calls[0]?.answer(offline))
    expect([isLoading(), seen()?.includes('Sorry, something went wrong')]).toEqual([false, true])
    fireEvent.click(screen.getByText('Try Again'))
    expect(isLoading()).toBe(true)
    await act(async () => calls[1]?.answer({ data: [] }))
    expect([isLoading(), seen()?.includes('No Records available')]).toEqual([false, true])
  },
)

test('a choice stays visible if its list or the values that depend on it fail to load', async () => {
  const { calls, valueOf } = draw(
    field('select', 'region', { label: 'Region', defaultValue: 'YGN', externalURL: { URL: 'regions', label: 'name' } }),
    field('select', 'pack', { label: 'Pack', options: choices('Week', 'Month'), onChangeURL: 'prices/' }),
  )
  await act(async () => calls[0]?.answer(offline))
  expect(screen.getByRole('combobox', { name: 'Region' }).textContent).toBe('YGN')
  const pick = async (label: string) => {
    await press('combobox', 'Pack')
    await screen.findByRole('radio', { name: label })
    await press('radio', label)
  }
  await pick('Month')
  await act(async () => calls[1]?.answer(offline))
  expect(screen.getAllByText('Try Again')).toHaveLength(2)
  await pause()
  await pick('Week')
  expect([valueOf('pack'), calls[2]?.url]).toEqual(['Week', 'prices/Week'])
})

test('radio buttons allow one choice, check boxes several, and cashback boxes at most one', async () => {
  const options = [...choices('A', 'B'), { label: 'C', value: 'C', isDisabled: true }]
  const { valueOf } = draw(
    field('radio', 'one', { options: choices('X', 'Y') }),
    field('checkbox', 'several', { options }),
    field('checkbox_cashback', 'most', { options: choices('Ks 200', 'Ks 500') }),
  )
  await press('radio', 'X')
  await press('radio', 'Y')
  expect([valueOf('one'), isOn('radio', 'X'), isOn('radio', 'Y')]).toEqual(['Y', false, true])
  for (const name of ['A', 'C', 'B']) await press('checkbox', name)
  expect([valueOf('several'), isOn('checkbox', 'A'), isOn('checkbox', 'C')]).toEqual([['A', 'B'], true, false])
  for (const name of ['Ks 200', 'Ks 500']) await press('checkbox', name)
  expect(valueOf('most')).toEqual(['Ks 500'])
})

test('of two items with the same value, only the pressed one is marked', async () => {
  const offers = (...prices: number[]) => prices.map((price) => ({ label: `${price} Ks`, value: 'GIFT' }))
  draw(
    field('radio', 'one', { options: offers(1000, 5000) }),
    field('checkbox', 'several', { options: offers(20, 30) }),
    field('select', 'listed', { label: 'Pack', options: offers(7, 8) }),
  )
  for (const name of ['1000 Ks', '5000 Ks']) await press('radio', name)
  expect([isOn('radio', '1000 Ks'), isOn('radio', '5000 Ks')]).toEqual([false, true])
  await press('checkbox', '30 Ks')
  expect([isOn('checkbox', '20 Ks'), isOn('checkbox', '30 Ks')]).toEqual([false, true])
  await press('combobox', 'Pack')
  await screen.findByRole('radio', { name: '8 Ks' })
  await press('radio', '8 Ks')
  await act(pause)
  await press('combobox', 'Pack')
  await screen.findByRole('radio', { name: '8 Ks' })
  expect([isOn('radio', '7 Ks'), isOn('radio', '8 Ks')]).toEqual([false, true])
  await press('radio', '8 Ks')
})

test('a schedule keeps its weekdays while the user tries another recurrence, and a later start moves its end', async () => {
  const { form, valueOf } = draw(field('occurrence', 'when'))
  // Screen readers read the error of a field after its name.
  const dateOf = (name: string) => screen.getByLabelText<HTMLInputElement>(new RegExp(`^${name}`))
  await press('radio', 'Weekly')
  for (const day of ['all', 'Monday']) await press('checkbox', day)
  expect([isOn('checkbox', 'all'), isOn('checkbox', 'Sunday')]).toEqual([false, true])
  await press('radio', 'Monthly')
  await press('radio', 'Last Day Of The Month')
  expect([isOn('radio', '31'), isOn('radio', 'Last Day Of The Month')]).toEqual([false, true])
  fireEvent.change(dateOf('Start Date'), { target: { value: '2999-03-05' } })
  expect([dateOf('End Date').min, dateOf('End Date').value]).toEqual(['2999-03-05', '2999-03-05'])
  const [hours] = screen.getAllByRole('radiogroup', { name: 'Select Time' })
  fireEvent.click(within(hours!).getByRole('radio', { name: '5' }))
  await act(async () => form.submit())
  expect(screen.getAllByText('This field is required')).toHaveLength(1)
  // Only the half of the day is missing.
  const half = screen.getByRole('radiogroup', { name: 'Select Time, This field is required' })
  await waitFor(() => expect(document.activeElement).toBe(within(half).getByRole('radio', { name: 'AM' })))
  await press('radio', 'PM')
  expect(screen.queryByText('This field is required')).toBeNull()
  expect(valueOf('when')).toMatchObject({ month: 31, weeks: ['2', '3', '4', '5', '6', '7'] })
  expect(form.getSubmitRequest().when).toMatchObject({ month: 31, endDate: '05 Mar 2999' })
  // While the user types the start date, it is after the end date for a moment.
  fireEvent.change(dateOf('End Date'), { target: { value: '2999-04-15' } })
  for (const value of ['2999-04-28', '2999-04-03']) fireEvent.change(dateOf('Start Date'), { target: { value } })
  expect(dateOf('End Date').value).toBe('2999-04-15')
  await press('radio', 'Weekly')
  expect(isOn('checkbox', 'Tuesday')).toBe(true)
})

test("the user can clear a schedule that isn't required, and pay just once", async () => {
  const { form, valueOf } = draw(field('occurrence', 'when'))
  await press('radio', 'Daily')
  expect(valueOf('when')).toMatchObject({ type: '1' })
  act(() => form.find('when')!.patch({ required: false }))
  await pause()
  await press('radio', 'Daily')
  expect([valueOf('when'), isOn('radio', 'Daily')]).toEqual([undefined, false])
})

test('the details of a choice are below it, and a press opens its page', async () => {
  const action = { enabled: true, screen_name: 'UserScreen', page_id: 'id', request: [{ key: 'who', value: 'label' }] }
  const card = { enabled: true, fieldset: [{ label: 'Town', value: 'city#town' }], action }
  const options = [{ label: 'Min Thu', value: 'min', id: 7, town: 'Bago' }]
  draw(field('select', 'user', { label: 'User', options, displayObject: card }))
  expect(screen.queryByText('Bago')).toBeNull()
  await press('combobox', 'User')
  await screen.findByRole('radio', { name: 'Min Thu' })
  await press('radio', 'Min Thu')
  vi.mocked(openRoute).mockReset()
  await press('button', 'Town Bago')
  expect(vi.mocked(openRoute).mock.calls).toMatchObject([
    ['UserScreen', { userEntityId: '7', forward_request: { who: 'Min Thu' }, isManageUser: true }],
  ])
})

test('the user can search a menu, which may open as a sheet', async () => {
  const offers = { options: choices('Travel', 'Food'), searchable: true }
  const { valueOf } = draw(
    field('listView', 'offer', offers),
    field('listView', 'other', { ...offers, label: 'Other', dialog: { enabled: true, label: 'All offers' } }),
  )
  fireEvent.change(screen.getByLabelText('Search here...'), { target: { value: 'OO' } })
  expect(screen.queryByRole('button', { name: 'Travel' })).toBeNull()
  await press('button', 'Food')
  expect(valueOf('offer')).toBe('Food')

  await press('combobox', 'Other')
  await screen.findByRole('dialog', { name: 'All offers' })
  await press('radio', 'Travel')
  expect(valueOf('other')).toBe('Travel')
  await press('button', 'Clear Other')
  expect(valueOf('other')).toBe('')
})

test('a link in the terms opens them, and a press on other text ticks the box', async () => {
  vi.mocked(openRoute).mockReturnValue()
  const { valueOf } = draw(
    field('terms-condition', 'terms', { label: '<p>I accept the <a href="Terms?id=1">terms</a></p>' }),
  )
  await press('link', 'terms')
  expect(vi.mocked(openRoute).mock.calls).toEqual([['Terms?id=1']])
  expect(valueOf('terms')).toBe('')
  fireEvent.click(screen.getByText('I accept the'))
  expect([valueOf('terms'), isOn('checkbox', 'I accept the terms')]).toEqual([true, true])
})

test('dates have the format of the page, and the visible date is always the one that is sent', async () => {
  const { valueOf } = draw(
    field('datepicker', 'day', { label: 'Day', format: 'DD/MM/YYYY' }),
    field('datepicker', 'month', { label: 'Month', type: 'monthYear' }),
  )
  const pick = (value: string) => fireEvent.change(screen.getByLabelText('Day'), { target: { value } })
  pick('1990-03-05')
  expect(valueOf('day')).toBe('05/03/1990')
  // A year that is still being typed, such as 1985.
  pick('0198-03-05')
  expect(valueOf('day')).toBe('')
  pick('2999-01-01')
  expect(valueOf('day')).toBe('01/01/2999')

  await press('combobox', 'Month')
  fireEvent.change(await screen.findByLabelText('Search here...'), { target: { value: '03/2024' } })
  await press('radio', '03/2024')
  expect(valueOf('month')).toBe('03/2024')
})

test('screen readers hear of each field whether it is required, and whether it has an error', async () => {
  const options = choices('One', 'Two')
  const { form } = draw(
    field('text', 'name', { label: 'Name', required: true }),
    field('otp', 'code', { label: 'Code', required: true }),
    field('select', 'list', { label: 'List', required: true, options }),
    field('multiselect', 'several', { label: 'Several', required: true, options }),
    field('radio', 'one', { label: 'One of them', required: true, options }),
    field('radio', 'card', { label: 'Card', required: true, options, type: 'cardList' }),
    field('datepicker', 'day', { label: 'Day', required: true }),
    field('datepicker', 'month', { label: 'Month', required: true, type: 'monthYear' }),
    field('terms-condition', 'terms', { label: 'Terms' }),
    field('text', 'note', { label: 'Note' }),
  )
  const labelled = (state: string) =>
    [...document.querySelectorAll(`[${state}=true]`)].map(({ ariaLabel }) => ariaLabel?.split(',')[0])
  const needed = ['Name', 'Code', 'List', 'Several', 'One of them', 'Card', 'Day', 'Month', 'Terms']
  expect([labelled('aria-required'), labelled('aria-invalid')]).toEqual([needed, []])
  await act(() => form.submit())
  expect(labelled('aria-invalid')).toEqual(needed)
})

test('a missing wallet shows the error at its own side', async () => {
  const side = {
    label: 'To',
    type: '1',
    name: 'toWallet',
    externalURL: { URL: 'wallets', listKey: 'data', label: 'id', value: 'id' },
  }
  const { form, calls, optionsOf } = draw(
    field('wallet-widget', 'wallets', { from: { value: 'Main Wallet' }, to: side }),
  )
  await act(async () =>
    calls.find(({ url }) => url === 'wallets')?.answer({ data: [{ id: 'EMONEY' }, { id: 'VIDIV' }] }),
  )
  await act(async () => form.submit())
  await press('combobox', 'To, This field is required')
  await screen.findByRole('radio', { name: 'VIDIV' })
  await press('radio', 'VIDIV')
  expect(optionsOf('wallets').to?.selectedValue?.value).toBe('VIDIV')
  screen.getByRole('combobox', { name: 'To' })
})

test('a menu that opens as a sheet has the alignment of the page', async () => {
  const look = { type: 'voucher', imageAlignment: 'left', labelAlignment: 'center' }
  const offer = { label: 'Gold', value: 'gold', image: 'ic_visa_card' }
  draw(field('listView', 'offer', { label: 'Offer', options: [offer], dialog: { enabled: true }, ...look }))
  await press('combobox', 'Offer')
  const card = await screen.findByRole('radio', { name: 'Gold' })
  const words = within(card).getByText('Gold')
  const picture = card.querySelector('img')!
  expect(picture.compareDocumentPosition(words)).toBe(Node.DOCUMENT_POSITION_FOLLOWING)
  expect(getComputedStyle(words).textAlign).toBe('center')
  await press('radio', 'Gold')
})

test('a menu with columns has the picture that the page names, and not that of the record, before its lines', () => {
  const images = { image0: 'ic_visa_logo', image: 'ic_visa_card' }
  const offer = { value: 'gold', label0: 'Card', value0: 'Gold', isHide0: false, ...images }
  draw(field('listView', 'offer', { options: [offer] }))
  const picture = screen.getByTestId('itbic_visa_logo')
  expect(picture.compareDocumentPosition(screen.getByText('Gold'))).toBe(Node.DOCUMENT_POSITION_FOLLOWING)
})

test('a switch has the colours that the page configures', () => {
  const trackColor = { true: '#123456', false: '#654321' }
  draw(field('switch', 'on', { label: 'On', defaultValue: true, trackColor }))
  const track = screen.getByRole('switch', { name: 'On' }).parentElement?.firstElementChild
  expect(track && getComputedStyle(track).backgroundColor).toBe('rgb(18, 52, 86)')
})

test.each([
  [true, true],
  ['true', true],
  [1, true],
  ['0', false],
  [undefined, false],
])('a switch with the default %j is on: %j', (defaultValue, expected) => {
  draw(field('switch', 'on', { label: 'On', defaultValue }))
  expect(screen.getByRole<HTMLInputElement>('switch', { name: 'On' }).checked).toBe(expected)
})

test('a permission switch is on only after the user has agreed, and follows the settings', async () => {
  AppCache.set({ Key_Permission: { Camera: false } })
  const { valueOf } = draw(field('switch', 'Camera', { label: 'Camera', type: 'permission' }))
  vi.mocked(requestPermission).mockResolvedValue('denied')
  await press('switch', 'Camera')
  expect(valueOf('Camera')).toBe(false)
  act(() => AppCache.set({ Key_Permission: { Camera: true } }))
  expect(valueOf('Camera')).toBe(true)
})
