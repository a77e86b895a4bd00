import { expect, test } from 'vitest'
import { field, offline, openForm } from './samples.testing'

const mobile = field('text', 'mobile', {
  label: 'Mobile number',
  maxLength: '11',
  onBlurURL: 'users/check/1',
  blurBindIn: 'owner',
  blurResponseField: 'name',
})
const page = [mobile, field('text', 'owner', { isDisabled: true })]
const MIN = '09250000002'
const minThu = { data: { name: 'Min Thu' } }
const unknown = { responseCode: 1, errCode: '-120029' }

test('a complete number brings its owner, and a refused one takes the name away and names the reason', async () => {
  const { at, calls, errorOf, form, values } = openForm(page)
  at('mobile').set(MIN)
  expect(calls[0]).toMatchObject({ url: 'users/check', request: { data: { validateType: '1', mobile: MIN } } })
  await calls[0]?.answer(minThu)
  expect(values('owner')).toEqual(['Min Thu'])

  at('mobile').set('09250000009')
  await calls[1]?.answer(unknown)
  expect(values('mobile', 'owner')).toEqual(['09250000009', ''])
  expect(errorOf('mobile')).toBeUndefined()
  await form.submit()
  expect(errorOf('mobile')).toBe('User account not found')
})

test('an owner whose name the bank writes by language has it in words', async () => {
  const { at, calls, values } = openForm(page)
  at('mobile').set(MIN)
  await calls[0]?.answer({ data: { name: { locale: { en: 'Min Thu', mm: 'မင်းသူ' } } } })
  expect(values('owner')).toEqual(['Min Thu'])
})

test('no name stands beside a number whose owner is not known yet', async () => {
  const { at, calls, values } = openForm(page)
  at('mobile').set(MIN)
  await calls[0]?.answer(minThu)
  at('mobile').set('0925000000')
  expect(values('owner')).toEqual([undefined])
  at('mobile').set(MIN)
  await calls[1]?.answer(minThu)
  expect(values('owner')).toEqual(['Min Thu'])
})

test('an answer counts only for the number that was asked about', async () => {
  const { at, calls, values, optionsOf } = openForm(page)
  at('mobile').set(MIN)
  at('mobile').set('0925')
  await calls[0]?.answer(minThu)
  expect(values('owner')).toEqual([undefined])
  expect(optionsOf('mobile').validateSuccessValue).toBeUndefined()
})

test('a submit waits for the check of the field that it was pressed in, and asks again after a lost answer', async () => {
  const sent: unknown[] = []
  const { at, calls, errorOf, form } = openForm(page, { onSubmit: ({ request }) => void sent.push(request) })
  at('mobile').onFocus()
  at('mobile').set('0925')
  const first = form.submit()
  await calls[0]?.answer(offline)
  await first
  expect(errorOf('mobile')).toBe('The server is temporarily unable to process your request. Try again later.')

  const second = form.submit()
  await calls[1]?.answer(minThu)
  await second
  expect(sent).toEqual([{ page_id: 'FLD00', mobile: '0925', owner: 'Min Thu' }])
})

test.each([
  ['users/check/4', { validateType: '4', mobile: 'a' }, 'users/check'],
  ['users/check/5', { validateType: '5', email: 'a' }, 'users/check'],
  ['users/check', { validateType: '3', mobile: 'a', email: 'a' }, 'users/check'],
  [
    'adapter/v1/billinquiry',
    { mobile: 'a', serviceId: 'POSTPAID_BILL_ENQUIRY', productId: 'POSTPAID_BILL_ENQUIRY' },
    'adapter/v1/billinquiry',
  ],
])('the check %s sends %j', (onBlurURL, data, url) => {
  const { at, calls } = openForm([field('text', 'one', { onBlurURL })])
  at('one').set('a')
  at('one').onBlur()
  expect(calls[0]).toMatchObject({ url, method: 'POST', changes: false, request: { data } })
})

/** A form that notes what it sends. */
function openSending(rows: Parameters<typeof openForm>[0] = page) {
  const sent: unknown[] = []
  return { ...openForm(rows, { onSubmit: ({ request }) => void sent.push(request) }), sent }
}
const hlaHla = { data: { name: 'Hla Hla' } }

test('a refused number stays refused when it is typed again', async () => {
  const { at, calls, errorOf, form, sent } = openSending()
  at('mobile').set('0925')
  at('mobile').onBlur()
  await calls[0]?.answer(unknown)
  at('mobile').set('092')
  at('mobile').set('0925')
  const submit = form.submit()
  await calls[1]?.answer(unknown)
  await submit
  expect([sent, errorOf('mobile')]).toEqual([[], 'User account not found'])
})

test("a number whose answer came at the wrong moment isn't sent with the last one's owner", async () => {
  const { at, calls, form, sent } = openSending()
  at('mobile').set(MIN)
  await calls[0]?.answer(minThu)
  at('mobile').set('0925')
  at('mobile').onBlur()
  at('mobile').set('092')
  await calls[1]?.answer(hlaHla)
  at('mobile').set('0925')
  const submit = form.submit()
  await calls[2]?.answer(hlaHla)
  await submit
  expect(sent).toMatchObject([{ mobile: '0925', owner: 'Hla Hla' }])
})

test.each([
  ['changed', false],
  ['changed and left', true],
])('a number that is %s while a submit waits is asked about, too', async (_, isLeft) => {
  const { at, calls, form, sent } = openSending()
  at('mobile').set(MIN)
  const submit = form.submit()
  at('mobile').set('0925')
  if (isLeft) at('mobile').onBlur()
  await calls[0]?.answer(minThu)
  expect(sent).toEqual([])
  await calls[1]?.answer(hlaHla)
  await submit
  expect(sent).toMatchObject([{ mobile: '0925', owner: 'Hla Hla' }])
})

test('a number that comes back while another one is still being checked is asked about again', async () => {
  const friend = { ...mobile, options: { ...mobile.options, name: 'friend', blurBindIn: 'friendName' } }
  const { at, calls, form, sent } = openSending([...page, friend, field('text', 'friendName')])
  at('mobile').set('0925')
  at('friend').set('0926')
  const submit = form.submit()
  at('mobile').set('092')
  await calls[0]?.answer(minThu)
  at('mobile').set('0925')
  await calls[1]?.answer(hlaHla)
  await calls[2]?.answer(minThu)
  await submit
  expect(sent).toMatchObject([{ mobile: '0925', owner: 'Min Thu', friendName: 'Hla Hla' }])
})

test('a checked number that another field writes over loses its owner, and is checked at once', async () => {
  const { at, calls, form, optionsOf, sent, values } = openSending([
    ...page,
    field('text', 'favourite', { changeBindIn: 'mobile' }),
  ])
  at('mobile').set(MIN)
  await calls[0]?.answer(minThu)
  at('favourite').set('0925')
  expect([...values('mobile', 'owner'), optionsOf('mobile').status]).toEqual(['0925', '', 'loading'])
  const submit = form.submit()
  await calls[1]?.answer(hlaHla)
  await submit
  expect(sent).toMatchObject([{ mobile: '0925', owner: 'Hla Hla' }])
})

test('of two checks of one number, only the newest brings its owner', async () => {
  const { at, calls, form, sent } = openSending([...page, field('text', 'favourite', { changeBindIn: 'mobile' })])
  for (const number of ['0925', '0926', '0925']) at('favourite').set(number)
  await calls[0]?.answer(hlaHla)
  await calls[2]?.answer(offline)
  const submit = form.submit()
  await calls[3]?.answer(minThu)
  await submit
  expect(sent).toMatchObject([{ mobile: '0925', owner: 'Min Thu' }])
})

test('an emptied number loses its owner, also on a page that was closed meanwhile', async () => {
  const { at, calls, close, form, values } = openForm(page)
  at('mobile').set(MIN)
  await calls[0]?.answer(minThu)
  close()
  form.open()
  at('mobile').set('')
  at('mobile').onBlur()
  expect(values('owner')).toEqual([''])
})

test('a lost network takes nothing from a number that the bank has accepted', async () => {
  const { at, calls, form, sent } = openSending()
  at('mobile').set(MIN)
  await calls[0]?.answer(minThu)
  at('mobile').onBlur()
  await calls[1]?.answer(offline)
  void form.submit()
  await expect.poll(() => sent).toMatchObject([{ mobile: MIN, owner: 'Min Thu' }])
})

test("a page's own number whose check got lost is asked about again", async () => {
  const filled = { ...mobile, options: { ...mobile.options, defaultValue: MIN } }
  const { at, calls, form, sent } = openSending([filled, field('text', 'owner')])
  at('mobile').onBlur()
  await calls[0]?.answer(offline)
  const submit = form.submit()
  await calls[1]?.answer(minThu)
  await submit
  expect(sent).toMatchObject([{ mobile: MIN, owner: 'Min Thu' }])
})

test('passing through an empty number leaves what was typed beside it', () => {
  const { at, values } = openForm([mobile, field('text', 'owner')])
  at('mobile').onBlur()
  at('owner').set('Aye')
  at('mobile').onBlur()
  expect(values('owner')).toEqual(['Aye'])
})

test('a number that goes from sight takes its owner along, and is asked about again when it comes up', async () => {
  const isDependent = { isDependent: true, dependency: [{ name: 'to', value: 'person' }] }
  const { at, calls, form, optionsOf, sent } = openSending([
    field('text', 'to', { defaultValue: 'person' }),
    { ...mobile, options: { ...mobile.options, ...isDependent } },
    field('text', 'owner', { disabledOnResponseBindFrom: true }),
  ])
  at('mobile').set(MIN)
  await calls[0]?.answer(minThu)
  expect(optionsOf('owner')).toMatchObject({ updatedValue: 'Min Thu', isDisabled: true })
  at('to').set('shop')
  expect([optionsOf('owner').updatedValue, optionsOf('owner').isDisabled]).toEqual([undefined, undefined])
  at('to').set('person')
  const submit = form.submit()
  await calls[1]?.answer(minThu)
  await submit
  expect(sent).toMatchObject([{ mobile: MIN, owner: 'Min Thu' }])
})

test('nobody is asked about a number that has gone from sight with the cursor in it', async () => {
  const { at, calls } = openForm([
    field('select', 'who', { options: [{ value: 'me' }, { value: 'other' }], defaultValue: 'other' }),
    field('text', 'mobile', {
      onBlurURL: 'owners/1',
      isDependent: true,
      dependency: [{ name: 'who', value: 'other' }],
    }),
  ])
  at('mobile').onFocus()
  at('mobile').set('0911')
  at('who').choose({ value: 'me' })
  at('mobile').bind('mobile', '0922')
  at('mobile').onBlur()
  expect(calls).toEqual([])
})

test('of two fields for the name of the owner, the one in sight has it', async () => {
  const forKind = (value: string) => ({ isDependent: true, dependency: [{ name: 'to', value }] })
  const { at, calls, form, sent } = openSending([
    field('switch', 'to', { defaultValue: 'shop' }),
    mobile,
    field('text', 'owner', forKind('person')),
    field('text', 'owner', forKind('shop')),
  ])
  at('mobile').set(MIN)
  await calls[0]?.answer(minThu)
  await form.submit()
  expect(sent).toMatchObject([{ mobile: MIN, owner: 'Min Thu' }])
})

test('a number that goes from sight after it was emptied brings no owner any more', async () => {
  const isDependent = { isDependent: true, dependency: [{ name: 'to', value: 'person' }] }
  const { at, calls, values } = openForm([
    field('radio', 'to', { options: [{ value: 'person' }, { value: 'shop' }], defaultValue: 'person' }),
    field('text', 'favourite', { changeBindIn: 'mobile' }),
    { ...mobile, options: { ...mobile.options, ...isDependent } },
    field('text', 'owner'),
  ])
  at('favourite').set(MIN)
  at('mobile').set('')
  at('to').choose({ value: 'shop' })
  await calls[0]?.answer(minThu)
  expect(values('owner')).toEqual([undefined])
})

test('a summary below the number shows what the bank says of its owner', async () => {
  const summary = field('preview_details', 'summary', { dataList: [{ responseBindFrom: 'data.name' }] })
  const { at, calls, optionsOf } = openForm([
    { ...mobile, options: { ...mobile.options, blurBindIn: 'summary' } },
    summary,
  ])
  at('mobile').set(MIN)
  await calls[0]?.answer(minThu)
  expect(optionsOf('summary').savedData).toMatchObject(minThu)
  at('mobile').set('')
  at('mobile').onBlur()
  expect(optionsOf('summary').savedData).toBeUndefined()
})

test.each([
  ['the list', { changeResponseField: 'price' }],
  ['an answer', { changeResponseField: 'data.price', onChangeURL: 'price', changeMethod: 'POST' }],
])('a chosen bill costs what %s says of the customer who was typed last', async (_, told) => {
  const { at, calls, values } = openForm([
    field('text', 'customer', { onBlurURL: 'bills', blurBindIn: 'bill', blurResponseField: 'bills' }),
    field('select', 'bill', { externalURL: { label: 'id', value: 'id' }, changeBindIn: 'amount', ...told }),
    field('text', 'amount'),
  ])
  const say = async (price: string) => {
    for (const call of calls.splice(0)) await call.answer({ data: { bills: [{ id: 'May', price }], price } })
  }
  async function ask(customer: string, price: string) {
    at('customer').set(customer)
    at('customer').onBlur()
    await say(price)
    await say(price)
  }
  await ask('1', '5000')
  at('bill').choose(at('bill').getItems()[0])
  await say('5000')
  expect(values('bill', 'amount')).toEqual(['May', '5000'])
  await ask('2', '7000')
  expect(values('bill', 'amount')).toEqual(['May', '7000'])
  at('amount').set('100')
  await ask('2', '7000')
  expect(values('bill', 'amount')).toEqual(['May', '100'])
})
