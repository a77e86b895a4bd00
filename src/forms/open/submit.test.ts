/*
 * Presses buttons, types and answers bank calls on sample pages, and checks when a submit is sent,
 * held back or repeated, and what it contains. One shared mock receives the payloads, and a clock
 * that the tests move by hand decides whether a press comes too soon after the last one. Many
 * tests start a submit without awaiting it, change the page or answer a call meanwhile, and await
 * it only then. Others follow the cursor through fields with an attached `focus`, since that is
 * where errors, cleared secrets and the Return key show their effect.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { getUniqueId } from '@/platform/device/deviceInfo'
import { AppCache } from '@/store/preferences'
import { field, openForm } from './samples.testing'
import type { FormSubmitPayload } from '../page/types'

vi.mock(import('@/platform/device/deviceInfo'), { spy: true })

/** The message at a field that a late answer has changed. */
const CHANGED = 'Something has changed here. Check it before you go on.'

/**
 * Shared by the whole file, so its calls are removed before each test. Otherwise `requests()`
 * would still contain those of the test before.
 */
const sent = vi.fn<(payload: FormSubmitPayload) => void | Promise<void>>()
const requests = () => sent.mock.calls.map(([{ request }]) => request)

/**
 * Time stands still unless a test adds to it, so presses in a row happen at the same moment,
 * however long the test really runs.
 */
let now = 0
beforeEach(() => {
  sent.mockReset()
  now = 10_000
  vi.spyOn(performance, 'now').mockImplementation(() => now)
})
afterEach(() => void vi.restoreAllMocks())

const note = field('text', 'note', { required: true })
/**
 * Both buttons have the name "decision", and only their default value tells which one was pressed.
 */
const decide = (value: string) => field('button', 'decision', { defaultValue: value })
const answer = [note, [decide('approve'), decide('reject')]]

/** Finds the buttons by their type, because both have the same name. */
const buttonsOf = ({ form }: ReturnType<typeof openForm>) =>
  form.groups.flatMap(({ list }) => list.flatMap(({ row }) => row)).filter(({ input_type }) => input_type === 'button')

test('an error is shown; after the correction, the pressed button is sent once', async () => {
  const open = openForm(answer, { onSubmit: sent })
  const [approve, reject] = buttonsOf(open)
  const focus = vi.fn<() => void>()
  open.at('note').attach({ focus })
  await approve?.press()
  expect(open.errorOf('note')).toBe('This field is required')
  await vi.waitFor(() => expect(focus).toHaveBeenCalledOnce())

  open.at('note').set(' Thanks ')
  // Two presses at once and a third one on a clock that hasn't moved: only the first is sent, so a
  // second tap can't follow an approval with a rejection. The note is trimmed in the request and
  // in the field.
  await Promise.all([approve?.press(), reject?.press()])
  await reject?.press()
  expect(requests()).toEqual([{ page_id: 'FLD00', note: 'Thanks', decision: 'approve' }])
  expect(open.values('note')).toEqual(['Thanks'])

  // After 2500 ms the other button is a decision of its own and is sent.
  now += 2500
  await reject?.press()
  expect(requests()[1]).toMatchObject({ decision: 'reject' })
})

test('during a submit, the button is loading, and no other submit starts', async () => {
  const open = openForm(answer, { onSubmit: sent })
  open.at('note').set('a')
  // The promise replaces `finish` with its own `resolve` when it is made. The submit therefore
  // stays open until the test calls `finish`.
  let finish = () => {}
  sent.mockReturnValueOnce(new Promise((resolve) => (finish = resolve)))
  const first = open.form.submit({ buttonName: 'approve' })
  await vi.waitUntil(() => sent.mock.calls.length === 1)
  await open.form.submit({ buttonName: 'reject' })
  const status = () => buttonsOf(open).map((button) => button.getState().options.status)
  // Both buttons share a name, so the loading status has to follow the value of the pressed one.
  expect(status()).toEqual(['loading', undefined])

  finish()
  await first
  expect(status()).toEqual([undefined, undefined])
  // The clock hasn't moved since the first submit. The pause between two presses doesn't apply to
  // a direct call of `form.submit`.
  await open.form.submit({ buttonName: 'reject' })
  expect(sent).toHaveBeenCalledTimes(2)
})

test('leaving a page during its validation cancels the submit; after coming back, it can be sent at once', async () => {
  const { at, calls, form } = openForm([field('text', 'mobile', { onBlurURL: 'check' }), decide('pay')], {
    onSubmit: sent,
  })
  at('mobile').onFocus()
  at('mobile').set('0925')
  const [, button] = form.groups.flatMap(({ list }) => list.flatMap(({ row }) => row))
  const first = button?.press()
  // The page must be left while the check is running. Cancelling before the call exists would test
  // something else.
  await vi.waitUntil(() => calls.length === 1)
  form.cancelSubmit()
  // The answer arrives after the page was left and must not bring the cancelled submit back to
  // life.
  await calls[0]?.answer({})
  await first
  expect(sent).not.toHaveBeenCalled()

  // The two presses have no time between them. Leaving the page in between ends the pause, so both
  // are sent.
  await button?.press()
  form.cancelSubmit()
  await button?.press()
  expect(sent).toHaveBeenCalledTimes(2)
})

test('repeated taps send the page once, however long its validation takes', async () => {
  const open = openForm([field('text', 'mobile', { onBlurURL: 'check' }), decide('pay')], { onSubmit: sent })
  const [button] = buttonsOf(open)
  open.at('mobile').set('0925')
  const first = button?.press()
  // The validation takes 4000 ms, longer than the pause after which another test sends again. The
  // press right after it is still ignored, so the pause can't be counted from the first press.
  now += 4000
  await open.calls[0]?.answer({})
  await first
  await button?.press()
  expect(sent).toHaveBeenCalledOnce()
})

test('after the alert about a refusal, the corrected page can be sent without a long pause', async () => {
  // An `untilAlertClosed` that resolves at once stands for a user who closes the alert
  // immediately.
  const open = openForm([note, decide('pay')], { onSubmit: sent, untilAlertClosed: async () => true })
  const [button] = buttonsOf(open)
  open.at('note').set('a')
  await button?.press()
  // Gives the steps that follow the closed alert a turn before the clock moves on.
  await new Promise((done) => setTimeout(done))
  now += 400
  await button?.press()
  expect(sent).toHaveBeenCalledOnce()
  // 400 ms after the alert are too early, and 400 + 600 = 1000 ms are enough, which is shorter
  // than the 2500 ms that are waited elsewhere in this file.
  now += 600
  await button?.press()
  expect(sent).toHaveBeenCalledTimes(2)
})

test('a press before the screen has finished opening the page counts', async () => {
  const { at, form } = openForm(answer, { onSubmit: sent })
  at('note').set('a')
  // `openForm` has already opened the form once. The second `open` comes while the submit is
  // running and must not cancel it.
  const first = form.submit()
  form.open()
  await first
  expect(requests()).toEqual([{ page_id: 'FLD00', note: 'a' }])
})

test('an error is cleared when the value is right, whether the user or another field has changed it', async () => {
  const digits = { required: true, regex: '^[0-9]{6}$' }
  // `again` already holds the right code, so its error comes from `pin` alone. `name` is filled by
  // a choice in `friend`, and `note` stays empty as the counterexample.
  const { at, errorOf, form } = openForm([
    field('text', 'pin', digits),
    field('text', 'again', { isCompare: true, isMatch: true, compareWith: 'pin', defaultValue: '135790' }),
    field('text', 'name', { required: true }),
    field('select', 'friend', { options: [{ value: 'Aye' }], changeBindIn: 'name', changeResponseField: 'value' }),
    field('text', 'note', { required: true }),
  ])
  const names = ['pin', 'again', 'name', 'note']
  await form.submit()
  const [missing, unequal] = ['This field is required', 'Password and Confirm Password must match']
  expect(names.map(errorOf)).toEqual([missing, unequal, missing, missing])

  // Five digits instead of six: the field isn't empty any more, so its message changes from the
  // missing value to the invalid one.
  at('pin').set('13579')
  expect(names.map(errorOf)).toEqual(['Please enter valid pin', unequal, missing, missing])
  // The sixth digit settles two errors, since `pin` now fits its pattern and equals `again`. The
  // choice of a friend then settles the error at `name` without any typing there.
  at('pin').set('135790')
  at('friend').choose({ value: 'Aye' })
  expect(names.map(errorOf)).toEqual([undefined, undefined, undefined, missing])
  // A new error isn't shown before the next submit.
  at('pin').set('1')
  expect(errorOf('pin')).toBeUndefined()
})

test('a complete OTP submits automatically, is cleared, and can be typed again at once', async () => {
  const code = field('otp', 'otp', { maxLength: '4', isDirectSubmit: true, required: true, regex: '^[1-9]+$' })
  const { at, errorOf, form, values } = openForm([code], { onSubmit: sent })
  // The same code twice in a row must count twice, and the empty text must send nothing: four
  // steps, three requests. The clock stands still, so the pause between presses doesn't hold back
  // an automatic submit.
  for (const typed of ['1234', '1234', '', '1234']) {
    at('otp').set(typed)
    await vi.waitFor(() => expect(values('otp')).toEqual(['']))
  }
  expect(requests()).toEqual(Array(3).fill({ page_id: 'FLD00', otp: '1234' }))

  // Four zeros have the full length but don't fit the pattern, which allows 1 to 9. The code is
  // cleared without being sent, and the error stays although the field is empty.
  at('otp').set('0000')
  await vi.waitFor(() => expect(errorOf('otp')).toBe('Please enter valid otp'))
  expect(values('otp')).toEqual([''])
  await form.submit()
  expect(errorOf('otp')).toBe('This field is required')
  expect(sent).toHaveBeenCalledTimes(3)
})

test('an OTP that begins like a mobile number submits automatically, too', async () => {
  const code = field('otp', 'otp', { type: 'tel', maxLength: '6', isDirectSubmit: true })
  // All six characters have to count. If "959" were cut off as a prefix, three would be left, and
  // the code would never be complete.
  openForm([code], { onSubmit: sent }).at('otp').set('959123')
  await vi.waitFor(() => expect(requests()).toEqual([{ page_id: 'FLD00', otp: '959123' }]))
})

test('after going back, the user types the PIN again, but not an optional OTP or password that was left blank', async () => {
  const password = { type: 'password' }
  const page = [field('text', 'pin', password), field('otp', 'otp'), field('text', 'password', password)]
  const { at, errorOf, form } = openForm(page, { onSubmit: sent })
  for (const pin of ['1234', '4321', '5678']) {
    at('pin').set(pin)
    await form.submit()
    form.clearSecrets()
  }
  expect(requests().map(({ pin }) => pin)).toEqual(['1234', '4321', '5678'])
  // The page doesn't mark the PIN as required, but after it was sent and cleared, an empty one is
  // an error. The OTP and the password were blank in the earlier submits, so they may stay blank.
  await form.submit()
  expect(['pin', 'otp', 'password'].map(errorOf)).toEqual(['This field is required', undefined, undefined])
})

test('after a wrong PIN, only secrets of the user are typed again', async () => {
  // These are plain texts, so only the name tells a secret. The names in the second list contain
  // similar words such as "Pin", "Code" or "Token", but belong to things that the user would only
  // have to look up again.
  const secrets = ['transactionPin', 'mPIN_1', 'otp']
  const others = ['voucherPin', 'postalPinCode', 'meterToken', 'securityAnswer']
  const { at, form, values } = openForm([...secrets, ...others].map((name) => field('text', name)))
  for (const name of [...secrets, ...others]) at(name).set('1234')
  form.clearSecrets()
  expect([values(...secrets), values(...others)]).toEqual([secrets.map(() => ''), others.map(() => '1234')])
})

test('of two OTPs, the visible one is sent and cleared', async () => {
  const way = field('radio', 'way', { options: ['sms', 'mail'].map((value) => ({ value, label: value })) })
  const by = (value: string) =>
    field('otp', value, { maxLength: '4', isDependent: true, dependency: [{ name: 'way', value }] })
  const { at, form, values } = openForm([way, by('sms'), by('mail')], { onSubmit: sent })
  at('way').choose({ value: 'sms' })
  // This code has its full length, but the field doesn't submit automatically. It is hidden by the
  // next choice, which leaves only the second code to send.
  at('sms').set('1111')
  at('way').choose({ value: 'mail' })
  at('mail').set('2222')
  await form.submit()
  // `objectContaining` is used because the request also carries the choice of `way`.
  expect(requests()).toEqual([expect.objectContaining({ mail: '2222' })])
  expect(values('mail')).toEqual([''])
})

test('a fingerprint logs in without the rest of the page, and leaves no password in it', async () => {
  const [name, password] = [
    field('text', 'username', { required: true }),
    field('text', 'password', { regex: '^.{6}$' }),
  ]
  const { at, form, values } = openForm([name, password], { onSubmit: sent })
  // Too short for the pattern, while the username is empty. A normal submit would stop at both,
  // but the login by fingerprint sends neither of them.
  at('password').set('12')
  await at('password').logIn('secret')
  // A second login at the same moment is sent as well, so the pause between presses doesn't apply
  // here.
  await at('password').logIn('secret')
  expect(requests()).toEqual(Array(2).fill({ page_id: 'FLD00', password: 'secret' }))
  // The password from the fingerprint goes only into the request. What the user typed stays in the
  // field, and the normal submit below sends the typed one.
  expect(values('password')).toEqual(['12'])

  at('username').set('0925')
  at('password').set('111111')
  await form.submit()
  expect(requests()[2]).toEqual({ page_id: 'FLD00', username: '0925', password: '111111' })
})

test('after the login, a fingerprint only replaces the password, and the page is validated', async () => {
  // This entry decides how `logIn` works: with it set, the rest of the page is validated and sent
  // along.
  AppCache.set({ KEY_IsLogin: true })
  const page = [field('text', 'amount', { required: true }), field('text', 'password', { required: true })]
  const { at } = openForm(page, { onSubmit: sent })
  await at('password').logIn('secret')
  // The amount is still missing, so the right password alone isn't enough.
  expect(sent).not.toHaveBeenCalled()
  at('amount').set('100')
  await at('password').logIn('secret')
  expect(requests()).toEqual([{ page_id: 'FLD00', amount: '100', password: 'secret' }])
  // The cache outlives the test, so the entry is set back for the tests that follow.
  AppCache.set({ KEY_IsLogin: false })
})

test('a fingerprint submits only if the button is visible', async () => {
  AppCache.set({ KEY_IsLogin: true })
  const terms = field('radio', 'terms', { options: [{ label: 'Read', value: 'read' }] })
  // The button appears only after the terms have been read, so the first login below has no
  // visible button and must not get past them.
  const pay = field('button', 'pay', { isDependent: true, dependency: [{ name: 'terms', value: 'read' }] })
  const { at } = openForm([terms, field('text', 'password'), pay], { onSubmit: sent })
  await at('password').logIn('secret')
  expect(sent).not.toHaveBeenCalled()
  at('terms').choose(at('terms').getItems()[0])
  await at('password').logIn('secret')
  expect(requests()).toMatchObject([{ terms: 'read', password: 'secret' }])
  AppCache.set({ KEY_IsLogin: false })
})

test("trimming a text doesn't fill other fields again", async () => {
  const { at, form } = openForm([field('text', 'name', { changeBindIn: 'payee' }), field('text', 'payee')], {
    onSubmit: sent,
  })
  at('name').set('Aye ')
  // Typing the name has copied it to `payee`, and the user has then replaced the copy. On submit,
  // "Aye " becomes "Aye", which is a change of the name but must not copy it over "Min" again.
  at('payee').set('Min')
  await form.submit()
  expect(requests()).toEqual([{ page_id: 'FLD00', name: 'Aye', payee: 'Min' }])
})

describe('when a page opens, the cursor stands', () => {
  const choice = (options: object) => field('select', 'company', { ...options, options: [{ value: 'a' }] })
  // Known and valid unless a case changes it, so a case only has to name what is different.
  const bill = (options: object) => field('text', 'bill', { required: true, defaultValue: '12345678', ...options })
  const pin = field('text', 'pin', { type: 'password' })

  // The last column names the field that gets the cursor. With `undefined`, `focusFirst` must
  // leave the cursor alone, because something above the text has to be chosen or read first.
  test.each([
    ['in the first text', [choice({}), note, pin], 'note'],
    ['below a choice that has been made', [choice({ required: true, defaultValue: 'a' }), note], 'note'],
    ['nowhere if a choice above is missing', [choice({ required: true }), note], undefined],
    ['nowhere if a summary has to be read first', [field('preview_details', 'order'), note], undefined],
    ['in the PIN, since the bill is known', [bill({}), pin], 'pin'],
    [
      'in the required PIN, since a message may stay empty',
      [bill({}), field('text', 'remarks'), bill({ name: 'pin', defaultValue: '' })],
      'pin',
    ],
    ['nowhere if a message has filled in the payee', [bill({ isScanned: true }), pin], undefined],
    ['below the payee of a scanned code', [bill({ isDisabled: true, isScanned: true }), pin], 'pin'],
    ['in the first text if nothing is missing', [bill({}), field('text', 'remarks')], 'bill'],
  ])('%s', (_, rows, expected) => {
    const { at, form } = openForm(rows)
    const focused: string[] = []
    // The rows of these cases hold one field each, so the options can be read directly.
    // `isScanned` is set on the open field, and is false where the case doesn't mention it.
    for (const { options } of rows) {
      at(options.name).attach({ focus: () => focused.push(options.name) })
      at(options.name).patch({ isScanned: 'isScanned' in options })
    }
    form.focusFirst()
    expect(focused).toEqual(expected ? [expected] : [])
  })

  test('in the PIN, below a number that the bank refuses and the user pays anyway', async () => {
    const focus = vi.fn<(name: string) => void>()
    const { at, calls, form } = openForm([bill({ onBlurURL: 'check', regex: '^[0-9]+$' }), pin], { onSubmit: sent })
    for (const name of ['bill', 'pin']) at(name).attach({ focus: () => focus(name) })
    at('bill').set('123')
    const submit = form.submit()
    // The bank refuses the number, which fits its own pattern. The field has a value that the user
    // wants to keep, so it must not draw the cursor away from the empty PIN.
    await calls[0]?.answer({ responseCode: 1, errCode: '-120029' })
    await submit
    form.focusFirst()
    // Only the last call counts, since the submit may already have moved the cursor itself.
    expect(focus.mock.lastCall).toEqual(['pin'])
  })

  test('in the cleared PIN after a refusal, whatever stands above it', async () => {
    const focus = vi.fn<() => void>()
    const { at, form } = openForm([bill({}), pin], {
      // `form` is assigned by the time this runs, because the handler is called only on submit.
      onSubmit: () => form.clearSecrets(),
      untilAlertClosed: async () => true,
    })
    at('pin').attach({ focus })
    // A scanned bill that can still be edited keeps the cursor away from the PIN when a page
    // opens, as the table above shows. After a refusal, the cleared PIN comes first.
    at('bill').patch({ isScanned: true })
    at('pin').set('135790')
    await form.submit()
    // The first focus follows the closed alert by itself, and the second one comes from
    // `focusFirst`.
    await vi.waitFor(() => expect(focus).toHaveBeenCalledTimes(1))
    form.focusFirst()
    expect(focus).toHaveBeenCalledTimes(2)
  })

  test('in the PIN that a service has reset after a refusal', async () => {
    const focus = vi.fn<() => void>()
    const { at, form } = openForm([pin], {
      // The PIN is emptied by `reset` instead of `clearSecrets`, and the cursor has to come back
      // without a call of `focusFirst`.
      onSubmit: () => form.reset(['pin']),
      untilAlertClosed: async () => true,
    })
    at('pin').attach({ focus })
    at('pin').set('135790')
    await form.submit()
    await vi.waitFor(() => expect(focus).toHaveBeenCalledOnce())
  })
})

test('reading the request changes nothing', () => {
  const { at, form, values } = openForm([note, field('otp', 'otp')], { onSubmit: sent })
  at('note').set(' a ')
  at('otp').set('1234')
  expect(form.getSubmitRequest()).toEqual({ page_id: 'FLD00', note: 'a', otp: '1234' })
  // A real submit would trim the note and clear the OTP. Building the request must leave both as
  // they were typed.
  expect(values('note', 'otp')).toEqual([' a ', '1234'])
})

test('the Return key moves through the texts row by row, and submits after the last one', async () => {
  // `a` and `b` share a row, `c` is disabled, and `e` is hidden, so the way through the texts is
  // `a`, `b`, `d`.
  const page = [[field('text', 'a'), field('text', 'b')], field('text', 'c', { isDisabled: true }), field('text', 'd')]
  const { at } = openForm([...page, field('hidden', 'e'), decide('go')], { onSubmit: sent })
  const focused: string[] = []
  for (const name of ['a', 'b', 'c', 'd']) at(name).attach({ focus: () => focused.push(name) })
  for (const name of ['a', 'b', 'd']) at(name).pressReturn()
  // Three presses, but two moves: from `a` to `b` and from `b` past `c` to `d`. The press in `d`
  // submits instead, which the last line waits for.
  expect(focused).toEqual(['b', 'd'])
  for (const name of ['a', 'b', 'd']) at(name).neighbours().previous?.focus()
  // The first two entries come from the Return key. Going back adds only two for three fields, as
  // `a` has nothing before it.
  expect(focused.slice(2)).toEqual(['a', 'b'])
  expect(at('d').neighbours().next).toBeUndefined()
  expect(['a', 'b', 'd'].map((name) => at(name).returnKeyType())).toEqual(['next', 'next', 'done'])
  await vi.waitFor(() => expect(sent).toHaveBeenCalledOnce())
})

// The last two columns are the expected numbers of submits and of questions.
test.each([
  ['is visible', {}, 1, 0],
  ['is hidden', { isDependent: true, dependency: [{ name: 'terms', value: 'read' }] }, 0, 0],
  ['is disabled', { isDisabled: true }, 0, 0],
  ['asks a question', { showConfirm: { enabled: true, message: 'Sure?' } }, 0, 1],
])('the Return key does the same as the button below, which %s', async (_, options, requests, questions) => {
  // The user answers "no", so the case with a question ends without a submit.
  const confirm = vi.fn<() => Promise<boolean>>(async () => false)
  const terms = field('radio', 'terms', { options: [{ label: 'Read', value: 'read' }] })
  const { at } = openForm([terms, note, field('button', 'pay', options)], { onSubmit: sent, confirm })
  at('note').set('a')
  at('note').pressReturn()
  // Some cases expect that nothing happens, which can't be waited for. One turn of the timer lets
  // a started press get as far as it will before the calls are counted.
  await new Promise((done) => setTimeout(done))
  expect([sent.mock.calls.length, confirm.mock.calls.length]).toEqual([requests, questions])
})

// A button that opens another page doesn't compete for the Return key. Next to one, the other
// button is pressed, with its question or its disabled state. Two ordinary buttons leave the
// choice to the user, and if there is only a redirect, the page itself is submitted.
test.each([
  [
    'asks the question of the button',
    [{ showConfirm: { enabled: true, message: 'Sure?' } }, { isRedirect: true }],
    0,
    1,
  ],
  ['presses no disabled button', [{ isDisabled: true }, { isRedirect: true }], 0, 0],
  ["doesn't choose between two buttons", [{ defaultValue: 'reject' }, { defaultValue: 'approve' }], 0, 0],
  ['submits if the only button opens another page', [{ isRedirect: true }], 1, 0],
])('above a row of buttons, the Return key %s', async (_, buttons, requests, questions) => {
  const confirm = vi.fn<() => Promise<boolean>>(async () => false)
  const row = buttons.map((options) => field('button', 'decision', options))
  const { at } = openForm([note, row], { onSubmit: sent, confirm })
  at('note').set('a')
  at('note').pressReturn()
  await new Promise((done) => setTimeout(done))
  expect([sent.mock.calls.length, confirm.mock.calls.length]).toEqual([requests, questions])
})

test('a button with a question opens its page only after "yes"', async () => {
  const openRoute = vi.fn<() => void>()
  const confirm = vi.fn<() => Promise<boolean>>(async () => false)
  const showConfirm = { enabled: true, message: 'Sure?', screen: 'FormScreenNew', page_id: 'AB12' }
  const open = openForm([note, field('button', 'go', { showConfirm })], { onSubmit: sent, openRoute, confirm })
  const [button] = buttonsOf(open)
  await button?.press()
  expect(openRoute).not.toHaveBeenCalled()
  // Applies to one call only. The first press met the default answer "no".
  confirm.mockResolvedValueOnce(true)
  await button?.press()
  expect(openRoute).toHaveBeenCalledWith('FormScreenNew', { page_id: 'AB12', savedData: undefined })
  expect(sent).not.toHaveBeenCalled()
})

test('a submit waits for the values that the phone itself fills in', async () => {
  let answer: (id: string) => void = () => {}
  // Has to be set before the page opens, since the field asks the phone for its id on its own. The
  // promise stays open until the test calls `answer`, which is after the submit has begun.
  vi.mocked(getUniqueId).mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
  const { form } = openForm([field('device_id', 'deviceId'), field('fcm_token', 'token')], { onSubmit: sent })
  const submitted = form.submit()
  answer('A1-B2')
  await submitted
  expect(requests()).toEqual([{ page_id: 'FLD00', deviceId: 'A1-B2' }])
})

describe('the request contains what the user saw at the press', () => {
  // The request contains the customer, so a new customer makes the loaded list and the price taken
  // from it outdated.
  const asksOf = (URL: string) => ({ URL, method: 'POST', request: [{ key: 'of', value: 'customer' }] })
  const bill = field('select', 'bill', {
    externalURL: { ...asksOf('bills'), listKey: 'data.bills', label: 'id', value: 'id' },
    changeBindIn: 'amount',
    changeResponseField: 'price',
  })
  const checked = (blurBindIn: string) =>
    field('text', 'customer', { onBlurURL: 'owner', blurBindIn, blurResponseField: 'name' })
  // One answer fits both lookups of these pages, as the list reads `bills` and the check reads
  // `name`. The test can therefore answer the open calls alike without telling them apart.
  const costs = (price: string) => ({ data: { bills: [{ id: 'June', price }], name: `Owes ${price}` } })
  const bindBill = { displayValue: { enabled: true, bindFrom: 'bill', bindParam: 'price' } }

  // The second column names the field that has to show the message, which is the one that looks
  // different after the answer and not the customer that caused it.
  test.each([
    ['an amount', 'amount', [field('text', 'customer'), bill, field('text', 'amount')]],
    ['a chosen item', 'bill', [field('text', 'customer'), bill, field('hidden', 'amount')]],
    ['a ticked item', 'bill', [field('text', 'customer'), { ...bill, input_type: 'checkbox' }]],
    ['a label', 'cost', [field('text', 'customer'), bill, field('hidden', 'amount'), field('label', 'cost', bindBill)]],
    ['a name', 'owner', [checked('owner'), field('text', 'owner')]],
    [
      'a summary',
      'owner',
      [checked('owner'), field('preview_details', 'owner', { dataList: [{ responseBindFrom: 'data.name' }] })],
    ],
  ])(
    '%s that changes after the press stops the submit and shows a message; the next press sends the page',
    async (_, name, rows) => {
      const open = openForm([...rows, decide('pay')], { onSubmit: sent, confirmationLines: () => [] })
      const { at, calls, errorOf, form } = open
      const [button] = buttonsOf(open)
      const answerAll = async (price: string) => {
        // `splice(0)` empties the list of calls, so the next round answers only calls that were
        // made since.
        for (const call of calls.splice(0)) await call.answer(costs(price))
      }
      at('customer').set('1')
      at('customer').onBlur()
      await answerAll('1000')
      if (form.find('bill')) at('bill').choose(at('bill').getItems()[0])

      at('customer').set('2')
      // At this moment the page still shows the results for customer 1, such as 1000. The answer
      // for customer 2 turns them into 50000, which the user hasn't seen when pressing, so nothing
      // is sent.
      const first = button?.press()
      await answerAll('50000')
      await first
      expect([requests(), errorOf(name)]).toEqual([[], CHANGED])

      // A user who taps on hasn't read the message.
      now += 400
      await button?.press()
      now += 400
      await button?.press()
      expect(requests()).toEqual([])
      // The presses at 400 and 800 ms after the message were ignored. This one comes at 1300 ms
      // and counts as a decision about the new content.
      now += 500
      await button?.press()
      expect(requests()).toMatchObject([{ customer: '2' }])
      expect(errorOf(name)).toBeUndefined()
    },
  )

  test.each([
    ['is sent with a page that sends no money', [], 1],
    ['stops the page if that sends a PIN', [field('text', 'pin', { type: 'password', defaultValue: '1357' })], 0],
  ])('a name that comes after the press %s', async (_, rows, times) => {
    // An explicit `undefined` overrides the confirmation that `openForm` sets by default. Such a
    // page may send a late name unseen, unless it has a PIN.
    const { calls, at, form } = openForm([checked('owner'), field('text', 'owner'), ...rows], {
      onSubmit: sent,
      confirmationLines: undefined,
    })
    at('customer').set('1')
    const submit = form.submit()
    await calls[0]?.answer(costs('1000'))
    await submit
    expect(sent).toHaveBeenCalledTimes(times)
  })

  test('a page that sends no money waits, too, for a user who goes on typing', async () => {
    const { calls, at, form } = openForm([checked('owner'), field('text', 'note')], {
      onSubmit: sent,
      confirmationLines: undefined,
    })
    at('customer').set('1')
    const submit = form.submit()
    // This change comes from the user, not from the bank. "Tha" is an unfinished text, so the
    // submit must not go out with it.
    at('note').set('Tha')
    await calls[0]?.answer({})
    await submit
    expect(sent).not.toHaveBeenCalled()
  })

  test.each([
    ['with a confirmation', {}],
    ['without a confirmation', { confirmationLines: () => [] }],
  ])(
    "a balance that is suggested after the press isn't sent before the user has seen it, on a page %s",
    async (_, options) => {
      const amount = field('text', 'amount', { isGetFromBalanceReducer: 'EMONEY' })
      const { at, calls, errorOf, form, values } = openForm([field('text', 'mobile', { onBlurURL: 'check' }), amount], {
        onSubmit: sent,
        ...options,
      })
      at('mobile').set('0925')
      const first = form.submit()
      // The order of the calls follows from the page: the balance is asked for when it opens, and
      // the number is checked when it is submitted.
      const [balance, check] = calls
      await balance?.answer({ data: { balanceData: [{ pouchExternalId: 'EMONEY', unusedValueMajor: 250000 }] } })
      await check?.answer({})
      await first
      // The number 250000 stands in the field as "250000.00". It appeared only after the press, so
      // it is marked as changed instead of being sent.
      expect([requests(), ...values('amount'), errorOf('amount')]).toEqual([[], '250000.00', CHANGED])
      await form.submit()
      expect(requests()).toMatchObject([{ amount: '250000.00' }])
    },
  )

  // `expected` holds the calls of `focus` and then those of `scroll`. `[[]]` is one call without
  // arguments, and `[[true]]` one call that says the cursor is there. A disabled field can't take
  // the cursor, so the page only scrolls, with `false`.
  test.each([
    ['the cursor moves', {}, [[[]], [[true]]]],
    ['the page scrolls, if the field is disabled,', { isDisabled: true }, [[], [[false]]]],
  ])('%s to the changed field', async (_, options, expected) => {
    const { at, calls, form } = openForm([checked('owner'), field('text', 'owner', options)], {
      onSubmit: sent,
      confirmationLines: () => [],
    })
    const [focus, scroll] = [vi.fn<() => void>(), vi.fn<(hasCursor: boolean) => void>()]
    at('owner').attach({ focus })
    form.onScrollToError(scroll)
    at('customer').set('1')
    const submit = form.submit()
    await calls[0]?.answer(costs('1000'))
    await submit
    await vi.waitFor(() => expect([focus.mock.calls, scroll.mock.calls]).toEqual(expected))
  })

  test('values of the phone and trimmed texts need no second press', async () => {
    let answer: (id: string) => void = () => {}
    vi.mocked(getUniqueId).mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
    const rows = [
      field('device_id', 'deviceId'),
      field('text', 'mobile', { onBlurURL: 'check' }),
      field('text', 'note'),
    ]
    const { at, calls, form } = openForm(rows, { onSubmit: sent, confirmationLines: () => [] })
    at('mobile').set('0925')
    at('note').set('Thanks ')
    const submit = form.submit()
    answer('A1')
    // The check starts only after the id of the phone has arrived, so the call has to exist before
    // it can be answered.
    await vi.waitUntil(() => calls.length === 1)
    await calls[0]?.answer({})
    await submit
    // Both the id and the trimmed note differ from the state at the press. Neither is something
    // that the user would read as a change, so the submit goes on.
    expect(requests()).toMatchObject([{ deviceId: 'A1', mobile: '0925', note: 'Thanks' }])
  })

  test('a user who corrects the page during its validation presses again, and it is sent once', async () => {
    const { at, calls, form } = openForm([field('text', 'mobile', { onBlurURL: 'check' }), field('text', 'amount')], {
      onSubmit: sent,
      confirmationLines: () => [],
    })
    at('mobile').set('0925')
    at('amount').set('1000')
    const first = form.submit()
    at('amount').set('1500')
    // The second press comes while the first submit is still validating. One answer ends both, and
    // one request goes out, with the corrected 1500.
    const second = form.submit()
    await calls[0]?.answer({})
    await Promise.all([first, second])
    expect(requests()).toMatchObject([{ amount: '1500' }])

    now += 2500
    at('mobile').set('0926')
    const third = form.submit()
    // The same correction without another press: "1" may be the beginning of a longer amount, so
    // the third submit ends without sending.
    at('amount').set('1')
    await calls[1]?.answer({})
    await third
    expect(requests()).toHaveLength(1)
  })

  test('after leaving the page during its validation and coming back, the button works', async () => {
    const open = openForm([field('text', 'mobile', { onBlurURL: 'check' }), decide('pay')], { onSubmit: sent })
    const [button] = buttonsOf(open)
    open.at('mobile').set('0925')
    const first = button?.press()
    open.form.cancelSubmit()
    // The loading status ends with the cancelling and not with the answer, which is still to come.
    expect(button?.getState().options.status).toBeUndefined()
    const second = button?.press()
    // The second press uses the check that is already running. This single answer ends both
    // submits, and only the one after the return is sent.
    await open.calls[0]?.answer({})
    await Promise.all([first, second])
    expect(requests()).toHaveLength(1)
  })
})

test('all OTPs that were sent are cleared, also if hidden fields have others', async () => {
  const below = (value: string) => ({ isDependent: true, dependency: [{ name: 'by', value }] })
  const { at, form, values } = openForm([
    field('radio', 'by', { options: [{ value: 'card' }, { value: 'wallet' }], defaultValue: 'wallet' }),
    field('otp', 'cardPin', below('card')),
    field('otp', 'walletPin', below('wallet')),
    field('otp', 'smsCode'),
  ])
  // `cardPin` is hidden by the default choice. It must neither stop the submit nor keep the two
  // visible codes from being cleared.
  at('walletPin').set('2580')
  at('smsCode').set('1234')
  await form.submit()
  expect(values('walletPin', 'smsCode')).toEqual(['', ''])
})
