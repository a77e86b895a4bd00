import type { Random } from '@/core/values/random.testing'
import type { ApiCallOptions } from '@/network/callAPI'
import { readOwn } from '@/core/values/objects'
import { field } from './samples.testing'

type Facts = Readonly<Record<string, string>>
type Options = Readonly<Record<string, unknown>>

/**
 * A value of the bank that contains the request values it belongs to, such as "price[mobile=0911]". So a test can check
 * whether it belongs into a request.
 */
const about = (what: string, facts: Facts) => `${what}[${new URLSearchParams(facts).toString()}]`
export const factsOf = (word: string) => [...new URLSearchParams(/\[(.*)\]$/.exec(word)?.[1])]

/** The bank's answer to any call. The address names the values that the call has to send. */
export function answerTo({ url = '', request }: ApiCallOptions) {
  const [kind, names = '', chosen] = (url ?? '').split('/')
  const sent = readOwn(request, 'data')
  const facts = Object.fromEntries(
    names.split(',').map((name) => {
      const value = kind === 'check' ? readOwn(sent, 'mobile') : (chosen ?? readOwn(sent, name) ?? '')
      return [name, decodeURIComponent(String(value)).replace(/\.(en|mm)$/, '')]
    }),
  )
  const items = ['June', 'July'].map((month) => {
    const bill = about(month, facts)
    const label = { en: `${month}.en`, mm: `${month}.mm` }
    // Two bills with the same value.
    if (kind === 'same') return { label, value: about('bill', facts), price: about('price', { billLabel: month }) }
    return { label, value: bill, price: about('price', { bill }) }
  })
  const balanceData = [{ pouchExternalId: 'EMONEY', unusedValueMajor: 250_000 }]
  return { statusCode: 200, responseCode: 0, data: { price: about('price', facts), items, balanceData } }
}

const choiceTypes = ['select', 'radio', 'listView'] as const
/** The values that the bank may need for a price or a list. */
const parameters = [['mobile'], ['mobile', 'service'], ['service']] as const
const sends = (names: readonly string[]) => names.map((name) => ({ key: name, value: name }))

/** Only a select field may fill others, from its item or from an answer. */
function choice({ pick }: Random, name: string, options: Options, bindings: readonly Options[] = []) {
  const type = pick(choiceTypes)
  return field(type, name, { ...options, ...(type === 'select' && pick([{}, ...bindings])) })
}
const priced = { changeBindIn: 'amount', changeResponseField: 'price' }
const asked = { ...priced, changeResponseField: 'data.price' }

const checked = { onBlurURL: 'check/mobile' }
const listed = { ...checked, blurBindIn: 'debt', blurResponseField: 'items' }
export const prefixConfig = { enabled: true, key: '+959', bindInRequest: true }

/** A mobile number. The bank may have a price or bills for it. */
const number = ({ pick }: Random) =>
  field('text', pick(['mobile', 'mobile_#1']), {
    ...pick([{}, checked, { ...checked, blurBindIn: 'amount', blurResponseField: 'price' }, listed, listed]),
    ...pick([{}, { regex: '^[+0-9]+$' }]),
    ...pick([{}, { type: 'tel', maxLength: '11' }, { prefixConfig }, { prefixConfig, maxLength: pick(['9', '10']) }]),
  })

/** Offers with prices from the page or the bank. Some of them have the same value. */
function offers(random: Random) {
  const { below, pick } = random
  const values = pick([
    ['A', 'B'],
    ['A', 'A'],
    ['A', 'A', 'B'],
  ])
  const options = values.map((value) => {
    const label = `Offer${below(1000)}`
    return { label, value, price: about('price', { planLabel: label }) }
  })
  const names = pick(parameters)
  const priceCall = {
    onChangeURL: `ask/${names.join()},planLabel`,
    changeMethod: 'POST',
    changeRequest: [...sends(names), { key: 'planLabel', value: 'label', isFromSelected: true }],
  }
  return choice(random, 'plan', { options, defaultValue: pick([undefined, 'A']) }, [
    priced,
    { ...asked, onChangeURL: 'ask/plan/' },
    { ...asked, ...priceCall },
  ])
}

const source = { label: 'label', value: 'value', listKey: 'data.items' }

/** Bills, each with a price from the list or the bank. */
function bills(random: Random, externalURL: Readonly<{ URL: string }>) {
  const URL = random.pick([externalURL.URL, externalURL.URL.replace('ask', 'same')])
  const changeRequest = [{ key: 'billLabel', value: 'label', isFromSelected: true }]
  return choice(random, 'bill', { externalURL: { ...externalURL, URL }, isExternal: true }, [
    priced,
    { ...asked, onChangeURL: 'ask/billLabel', changeMethod: 'POST', changeRequest },
  ])
}

/** A list from the bank: wallets, bills, debts that come with the validation of a number, or the desks of a shop. */
function list(random: Random) {
  const names = random.pick(parameters)
  const externalURL = { ...source, URL: `ask/${names.join()}`, method: 'POST', request: sends(names) }
  return random.pick([
    field('wallet-widget', 'wallets', { from: { name: 'wallet', type: '1', externalURL } }),
    bills(random, externalURL),
    choice(random, 'debt', { externalURL: source }),
    choice(random, 'desk', { externalURL: source }),
  ])
}

const shop = ({ pick }: Random) => {
  const options = ['X', 'Y'].map((value) => ({ label: value, value }))
  const name = pick(['shop', 'bankName'])
  return field('select', name, { options, onChangeURL: `ask/${name}/`, setOptionsIn: 'desk' })
}

const amount = ({ pick }: Random) =>
  pick([
    field('hidden', 'amount'),
    field('text', 'amount'),
    field('text', 'amount', { isGetFromBalanceReducer: 'EMONEY' }),
  ])

/** Friends whose numbers the page contains. */
const friend = (random: Random) => {
  const options = ['0911', '0922'].map((number) => ({ label: `Friend ${number}`, value: number, number }))
  const names = random.pick(['mobile', 'mobile|mobile_#1'])
  return choice(random, 'friend', { options }, [{ changeBindIn: names, changeResponseField: 'number' }])
}

/** A text that is visible only with a choice, or with another text. */
const note = ({ pick }: Random) => {
  const rule = pick([
    { name: 'plan', value: 'A' },
    { name: 'plan', value: 'A', operator: 'ne' },
    { name: 'amount', value: '100', operator: 'gt' },
    ...['amount', 'bill', 'desk', 'friend', 'mobile'].map((name) => ({ name, isNonEmpty: true })),
  ])
  return field('text', 'note', { isDependent: true, dependency: [rule] })
}

/** Asks the bank for a price when it is pressed. */
const link = () => {
  const responseBindIn = [{ field: 'amount', responseField: 'data.price' }]
  const isExternalLink = { enabled: true, fetch: true, method: 'POST', requestParams: ['mobile'], responseBindIn }
  return field('link', 'link', { linkType: 'api', url: 'ask/mobile', isExternalLink })
}

const total = () => field('label', 'total', { displayValue: { enabled: true, bindFrom: 'plan', bindParam: 'price' } })

/** An amount in another currency. It may be the page's only amount. */
const dollars = ({ pick }: Random) =>
  field('text-conversion', 'dollars', {
    convertingValue: '2',
    ...pick([{}, { hiddenFieldName: 'amount' }]),
    ...pick([{}, { separator: '=', conversionURL: 'rate' }]),
  })

const dependsOn = (name: string, value: string) => ({ isDependent: true, dependency: [{ name, value }] })
/** A default of the page that belongs to one choice. */
const own = (name: string, about_: string, value: string) =>
  field('hidden', name, { defaultValue: about('own', { [about_]: value }), ...dependsOn(about_, value) })

/** A field without a value, or without one for this choice. */
const spare = ({ pick }: Random) => field('hidden', pick(['amount', 'mobile']), { defaultValue: pick([undefined, '']) })

/** Two buttons for one value. Their names may have different numbers. */
const answers = ({ pick }: Random) => {
  const names = pick([
    ['answer', 'answer'],
    ['answer_#1', 'answer_#2'],
  ])
  return names.map((name, index) => field('button', name, { defaultValue: ['No', 'Yes'][index] }))
}

type Part = (random: Random) => ReturnType<typeof field>

/** A random page. Below a first choice, two fields may have the same name. */
export function drawPage({ below, pick }: Random): Page {
  const random = { below, pick }
  /** Takes each part in `often` of 4 cases. */
  const some = (parts: readonly Part[], often: number) =>
    parts.filter(() => below(4) < often).map((part) => part(random))
  const people = below(3) > 0 ? ['Me', 'Other'] : []
  const parts = [number, offers, list, amount]
  const inside = people.length > 0 ? parts.filter(() => below(2) > 0) : []
  const under = people.flatMap((value) => [
    ...some(inside, 3).map(({ input_type, options }) =>
      field(input_type, options.name, {
        ...options,
        ...dependsOn('who', value),
        label: `${options.name} for ${value}`,
      }),
    ),
    ...some([() => own('service', 'who', value)], 1),
  ])
  const who = () => field(pick(choiceTypes), 'who', { options: people.map((value) => ({ label: value, value })) })
  return [
    ...(people.length > 0 ? [who()] : []),
    ...under,
    ...some(
      parts.filter((part) => !inside.includes(part)),
      3,
    ),
    ...some([shop, link, total, friend, note, dollars, spare, () => own('code', 'plan', 'A')], 1),
    ...(below(4) === 0 ? answers(random) : []),
  ].map(({ input_type, options }) => field(input_type, options.name, { label: options.name, ...options }))
}
export type Page = readonly ReturnType<typeof field>[]
