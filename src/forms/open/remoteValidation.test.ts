import { describe, expect, test } from 'vitest'
import { getFormattedResponse } from '@/network/answer'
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

test('a complete number fills in its owner; a refused one clears the name and shows the reason', async () => {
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

test('a code that means an empty list refuses a number like any other code', async () => {
  const { at, calls, errorOf, form } = openForm(page)
  at('mobile').set(MIN)
  await calls[0]?.answer({ responseCode: 1, errCode: '1107' })
  await form.submit()
  expect(errorOf('mobile')).toBe('Transactions not found')
})

test("an owner's name that the bank sends in several languages is shown in one", async () => {
  const { at, calls, values } = openForm(page)
  at('mobile').set(MIN)
  await calls[0]?.answer({ data: { name: { locale: { en: 'Min Thu', mm: 'မင်းသူ' } } } })
  expect(values('owner')).toEqual(['Min Thu'])
})

test("the last owner's name is cleared until the bank has sent the new one", async () => {
  const { at, calls, values } = openForm(page)
  at('mobile').set(MIN)
  await calls[0]?.answer(minThu)
  at('mobile').set('0925000000')
  expect(values('owner')).toEqual([undefined])
  at('mobile').set(MIN)
  await calls[1]?.answer(minThu)
  expect(values('owner')).toEqual(['Min Thu'])
})

test('an answer counts only for the number that was sent', async () => {
  const { at, calls, values, optionsOf } = openForm(page)
  at('mobile').set(MIN)
  at('mobile').set('0925')
  await calls[0]?.answer(minThu)
  expect(values('owner')).toEqual([undefined])
  expect(optionsOf('mobile').validateSuccessValue).toBeUndefined()
})

test.each([
  ['a lost answer', offline, 'The server is temporarily unable to process your request. Try again later.'],
  ['a time-out', getFormattedResponse({ kind: 'timedOut' }), 'Sorry, something went wrong. Please try again'],
])('a submit waits for the validation of the present field, and validates again after %s', async (_, lost, error) => {
  const sent: unknown[] = []
  const { at, calls, errorOf, form } = openForm(page, { onSubmit: ({ request }) => void sent.push(request) })
  at('mobile').onFocus()
  at('mobile').set('0925')
  const first = form.submit()
  await calls[0]?.answer(lost)
  await first
  expect(errorOf('mobile')).toBe(error)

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
])('the validation %s sends %j', (onBlurURL, data, url) => {
  const { at, calls } = openForm([field('text', 'one', { onBlurURL })])
  at('one').set('a')
  at('one').onBlur()
  expect(calls[0]).toMatchObject({ url, method: 'POST', changes: false, request: { data } })
})

test('behind a word such as "Bill no.", the bank is asked about the whole number, which may begin like that of a phone', () => {
  const prefixConfig = { enabled: true, key: 'Bill no.' }
  const { at, calls } = openForm([field('text', 'bill', { prefixConfig, onBlurURL: 'users/check/4' })])
  at('bill').set('0943123456')
  at('bill').onBlur()
  expect(calls[0]?.request).toEqual({ data: { validateType: '4', mobile: '0943123456' } })
})

/** Opens a form, and collects the requests that it sends. */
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

describe.each([
  ['typed', {}],
  ['scanned', { isScanned: true, isDisabled: true }],
])('a %s number that the bank refuses', (_, options) => {
  const next = async ({ calls, form }: ReturnType<typeof openSending>, answer: typeof unknown | typeof offline) => {
    const submit = form.submit()
    await new Promise((done) => setTimeout(done))
    await calls.splice(0).at(-1)?.answer(answer)
    await submit
  }
  const open = (regex?: string) => {
    const opened = openSending([{ ...mobile, options: { ...mobile.options, regex } }, field('text', 'owner')])
    opened.at('mobile').set('0925')
    opened.at('mobile').patch(options)
    return opened
  }

  test('stops each press if the page has no pattern for it', async () => {
    const opened = open()
    for (const _press of [1, 2]) await next(opened, unknown)
    expect([opened.sent, opened.errorOf('mobile')]).toEqual([[], 'User account not found'])
  })

  test('stops only the first press if it matches the pattern, since it may be paid without an account', async () => {
    const opened = open('^09')
    await next(opened, unknown)
    expect([opened.sent, opened.errorOf('mobile')]).toEqual([[], 'User account not found'])
    // On the way to the button, the cursor leaves the field, so the bank is asked again.
    opened.at('mobile').onBlur()
    await next(opened, unknown)
    expect(opened.sent).toMatchObject([{ mobile: '0925' }])
  })

  test.each([
    ['stops only the first press after lost answers if it matches the pattern', '^09', 1],
    ['stops each press after lost answers otherwise', undefined, 0],
  ])('%s', async (_, regex, count) => {
    const opened = open(regex)
    await next(opened, offline)
    expect(opened.sent).toEqual([])
    await next(opened, offline)
    expect(opened.sent).toHaveLength(count)
  })
})

test('another refused number stops the page again', async () => {
  const { at, calls, form, sent } = openSending([{ ...mobile, options: { ...mobile.options, regex: '^09' } }])
  for (const number of ['0925', '0926']) {
    at('mobile').set(number)
    const submit = form.submit()
    await calls.splice(0).at(-1)?.answer(unknown)
    await submit
  }
  expect(sent).toEqual([])
})

test("a number whose answer was outdated isn't sent with the owner of the last number", async () => {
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
])('a number that is %s while a submit waits is validated, too', async (_, isLeft) => {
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

test('a number that is restored during the validation of another field is validated again', async () => {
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

test('if another field replaces a validated number, the new one is validated at once', async () => {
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

test('of two validations of the same number, only the newest fills in the owner', async () => {
  const { at, calls, form, sent } = openSending([...page, field('text', 'favourite', { changeBindIn: 'mobile' })])
  for (const number of ['0925', '0926', '0925']) at('favourite').set(number)
  await calls[0]?.answer(hlaHla)
  await calls[2]?.answer(offline)
  const submit = form.submit()
  await calls[3]?.answer(minThu)
  await submit
  expect(sent).toMatchObject([{ mobile: '0925', owner: 'Min Thu' }])
})

test('clearing a number clears its owner, also after the page has closed and reopened', async () => {
  const { at, calls, close, form, values } = openForm(page)
  at('mobile').set(MIN)
  await calls[0]?.answer(minThu)
  close()
  form.open()
  at('mobile').set('')
  at('mobile').onBlur()
  expect(values('owner')).toEqual([''])
})

test('a number that was typed while the form was closed is validated by the next submit', async () => {
  const { at, calls, close, form, sent } = openSending()
  close()
  at('mobile').set('0925')
  at('mobile').onBlur()
  expect(calls).toEqual([])
  form.open()
  const submit = form.submit()
  await calls[0]?.answer(minThu)
  await submit
  expect(sent).toMatchObject([{ mobile: '0925', owner: 'Min Thu' }])
})

test('a number that the bank has accepted stays accepted if the network fails', async () => {
  const { at, calls, form, sent } = openSending()
  at('mobile').set(MIN)
  await calls[0]?.answer(minThu)
  at('mobile').onBlur()
  await calls[1]?.answer(offline)
  void form.submit()
  await expect.poll(() => sent).toMatchObject([{ mobile: MIN, owner: 'Min Thu' }])
})

test('a default number is validated again after a lost answer', async () => {
  const filled = { ...mobile, options: { ...mobile.options, defaultValue: MIN } }
  const { at, calls, form, sent } = openSending([filled, field('text', 'owner')])
  at('mobile').onBlur()
  await calls[0]?.answer(offline)
  const submit = form.submit()
  await calls[1]?.answer(minThu)
  await submit
  expect(sent).toMatchObject([{ mobile: MIN, owner: 'Min Thu' }])
})

test('leaving an empty number keeps a name that the user has typed', () => {
  const { at, values } = openForm([mobile, field('text', 'owner')])
  at('mobile').onBlur()
  at('owner').set('Aye')
  at('mobile').onBlur()
  expect(values('owner')).toEqual(['Aye'])
})

test('hiding a number clears its owner; showing it again validates it again', async () => {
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

test("a number that is hidden while it has the cursor isn't validated", async () => {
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

test("of two fields for the owner's name, the visible one is sent", async () => {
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

test('a number that is cleared and then hidden no longer fills in its owner', async () => {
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

test("a summary below the number shows the bank's answer about its owner", async () => {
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
  ['its list', { changeResponseField: 'price' }],
  ['an answer', { changeResponseField: 'data.price', onChangeURL: 'price', changeMethod: 'POST' }],
])('a chosen bill has the price from %s for the last customer', async (_, priceOptions) => {
  const { at, calls, values } = openForm([
    field('text', 'customer', { onBlurURL: 'bills', blurBindIn: 'bill', blurResponseField: 'bills' }),
    field('select', 'bill', { externalURL: { label: 'id', value: 'id' }, changeBindIn: 'amount', ...priceOptions }),
    field('text', 'amount'),
  ])
  const answerAll = async (price: string) => {
    for (const call of calls.splice(0)) await call.answer({ data: { bills: [{ id: 'May', price }], price } })
  }
  async function ask(customer: string, price: string) {
    at('customer').set(customer)
    at('customer').onBlur()
    await answerAll(price)
    await answerAll(price)
  }
  await ask('1', '5000')
  at('bill').choose(at('bill').getItems()[0])
  await answerAll('5000')
  expect(values('bill', 'amount')).toEqual(['May', '5000'])
  await ask('2', '7000')
  expect(values('bill', 'amount')).toEqual(['May', '7000'])
  at('amount').set('100')
  await ask('2', '7000')
  expect(values('bill', 'amount')).toEqual(['May', '100'])
})
