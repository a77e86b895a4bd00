import type { Random } from '@/core/values/random.testing'
import type { ApiCallOptions } from '@/network/callAPI'
import { readOwn } from '@/core/values/objects'
import { field } from './samples.testing'

type Facts = Readonly<Record<string, string>>
type Options = Readonly<Record<string, unknown>>

/**
 * A word of the bank's that says itself what it is about, by the names of the request: "price[mobile=0911]". So whoever
 * finds it in a request can tell whether it belongs there.
 */
const about = (what: string, facts: Facts) => `${what}[${new URLSearchParams(facts).toString()}]`
export const factsOf = (word: string) => [...new URLSearchParams(/\[(.*)\]$/.exec(word)?.[1])]

/** Whatever it is asked, the bank answers with all that it knows of that. The address names what it should be told. */
export function answerTo({ url = '', request }: ApiCallOptions) {
  const [way, names = '', chosen] = (url ?? '').split('/')
  const told = readOwn(request, 'data')
  const facts = Object.fromEntries(
    names.split(',').map((name) => {
      const value = way === 'check' ? readOwn(told, 'mobile') : (chosen ?? readOwn(told, name) ?? '')
      return [name, decodeURIComponent(String(value))]
    }),
  )
  const items = ['June', 'July'].map((month) => {
    const bill = about(month, facts)
    return { label: { en: `${month}.en`, mm: `${month}.mm` }, value: bill, price: about('price', { bill }) }
  })
  const balanceData = [{ pouchExternalId: 'EMONEY', unusedValueMajor: 250_000 }]
  return { statusCode: 200, responseCode: 0, data: { price: about('price', facts), items, balanceData } }
}

const choiceTypes = ['select', 'radio', 'listView'] as const
/** What the bank may want to know before it says a price or gives a list. */
const questions = [['mobile'], ['mobile', 'service'], ['service']] as const
const tells = (names: readonly string[]) => names.map((name) => ({ key: name, value: name }))
const priced = { changeBindIn: 'amount', changeResponseField: 'price' }

const checked = { onBlurURL: 'check/mobile' }
const prefixConfig = { enabled: true, key: '+959', bindInRequest: true }

/** Somebody's number. The bank may know its price, or its bills. */
const number = ({ pick }: Random) =>
  field('text', pick(['mobile', 'mobile_#1']), {
    ...pick([
      {},
      checked,
      { ...checked, blurBindIn: 'amount', blurResponseField: 'price' },
      { ...checked, blurBindIn: 'bill', blurResponseField: 'items' },
    ]),
    ...pick([{}, { type: 'tel', maxLength: '11' }, { prefixConfig }, { prefixConfig, maxLength: pick(['9', '10']) }]),
  })

/** Offers whose prices the page knows, or the bank. Some of them have the same value. */
function offers({ below, pick }: Random) {
  const options = pick([
    ['A', 'B'],
    ['A', 'A'],
    ['A', 'A', 'B'],
  ]).map((value) => {
    const label = `Offer${below(1000)}`
    return { label, value, price: about('price', { planLabel: label }) }
  })
  const asked = { ...priced, changeResponseField: 'data.price' }
  const names = pick(questions)
  const told = {
    onChangeURL: `ask/${names.join()},planLabel`,
    changeMethod: 'POST',
    changeRequest: [...tells(names), { key: 'planLabel', value: 'label', isFromSelected: true }],
  }
  return field(pick(choiceTypes), 'plan', {
    options,
    ...pick<Options>([{}, priced, { ...asked, onChangeURL: 'ask/plan/' }, { ...asked, ...told }]),
  })
}

/** What the bank lists for somebody: bills, or wallets. */
function list({ pick }: Random) {
  const names = pick(questions)
  const call = { URL: `ask/${names.join()}`, method: 'POST', request: tells(names) }
  const source = { label: 'label', value: 'value' }
  const externalURL = { ...source, ...call, listKey: 'data.items' }
  return pick([
    field('wallet-widget', 'wallets', { from: { name: 'wallet', type: '1', externalURL } }),
    field(pick(choiceTypes), 'bill', { externalURL, isExternal: true, ...pick([{}, priced]) }),
    // The check of a number brings this one.
    field(pick(choiceTypes), 'bill', { externalURL: source, ...pick([{}, priced]) }),
  ])
}

const amount = ({ pick }: Random) =>
  pick([
    field('hidden', 'amount'),
    field('text', 'amount'),
    field('text', 'amount', { isGetFromBalanceReducer: 'EMONEY' }),
  ])

const total = () => field('label', 'total', { displayValue: { enabled: true, bindFrom: 'plan', bindParam: 'price' } })

type Part = (random: Random) => ReturnType<typeof field>

/** Fields that come up with a choice. Those of two choices may have the same names. */
function drawChoices(random: Random, some: (...parts: readonly Part[]) => Page): Page {
  const people = ['Me', 'Other']
  const under = people.flatMap((value) => {
    const own = () => field('hidden', 'service', { defaultValue: about('own', { who: value }) })
    const rule = { isDependent: true, dependency: [{ name: 'who', value }] }
    return some(number, offers, own).map(({ input_type, options }) =>
      field(input_type, options.name, { ...options, ...rule, label: `${options.name} for ${value}` }),
    )
  })
  return [
    field(random.pick(choiceTypes), 'who', { options: people.map((value) => ({ label: value, value })) }),
    ...under,
  ]
}

/** A page as a bank may write it. */
export function drawPage(random: Random): Page {
  const some = (...parts: readonly Part[]) => parts.filter(() => random.below(3) > 0).map((part) => part(random))
  const first = random.below(3) > 0 ? drawChoices(random, some) : some(number, offers)
  return [...first, ...some(list, amount, total)].map(({ input_type, options }) =>
    field(input_type, options.name, { label: options.name, ...options }),
  )
}
export type Page = readonly ReturnType<typeof field>[]
