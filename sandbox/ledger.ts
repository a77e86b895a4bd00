import { Refusal } from './refusal.ts'

/** The wallet that each unit belongs to. Fees and discounts are separate lines, but change the main wallet. */
const walletOf = {
  EMONEY: 'EMONEY',
  FEES: 'EMONEY',
  DISCOUNT: 'EMONEY',
  VIDIV: 'VIDIV',
  COMMISSION: 'COMMISSION',
  POINTS: 'POINTS',
} as const
export type Unit = keyof typeof walletOf
export type Wallet = (typeof walletOf)[Unit]

/** Owner of the bank's own wallets, the only ones that may go below zero. */
export const BANK = 'BANK'

/** The number of a wallet on receipts, short enough for one line of a small phone. */
export const walletId = (owner: string, wallet: Wallet) => `${wallet}-${owner.slice(-4)}`

/** `amount` is in whole hundredths: positive if the money comes in, negative if it goes out. */
export type Leg = Readonly<{ owner: string; unit: Unit; amount: number }>

export type Posting = Readonly<{
  id: string
  at: Date
  service: string
  remarks: string
  /** What was bought. */
  product?: string
  /** The name of a shop that is paid through its own bank. */
  payee?: string
  /** Only "Success", the default, moves money. */
  status?: 'Success' | 'Failed' | 'Pending' | 'Reversed'
  legs: readonly Leg[]
}>

/** A leg as its owner sees it, with the other party and the wallet's balance afterwards. */
export type Entry = Readonly<{ posting: Posting; leg: Leg; wallet: Wallet; other: string; balance: number }>

export const move = (from: string, to: string, unit: Unit, amount: number): Leg[] => [
  { owner: from, unit, amount: -amount },
  { owner: to, unit, amount },
]

const isDone = ({ status = 'Success' }: Pick<Posting, 'status'>) => status === 'Success'
const sum = (legs: readonly Leg[]) => legs.reduce((total, { amount }) => total + amount, 0)

/** The sum by which these postings change the wallet. */
export const netOf = (postings: readonly Pick<Posting, 'legs' | 'status'>[], owner: string, wallet: Wallet) =>
  sum(
    postings
      .filter(isDone)
      .flatMap(({ legs }) => legs.filter((leg) => leg.owner === owner && walletOf[leg.unit] === wallet)),
  )

export function createLedger() {
  const postings: Posting[] = []
  const balances = new Map<string, number>()
  const balance = (owner: string, wallet: Wallet) => balances.get(`${owner} ${wallet}`) ?? 0

  function post(posting: Posting) {
    const { legs } = posting
    const next = new Map<string, number>()
    for (const { owner, unit, amount } of legs) {
      if (!Number.isSafeInteger(amount)) throw new Error(`${amount} isn't a whole number of hundredths`)
      const rest = sum(legs.filter((leg) => leg.unit === unit))
      if (rest !== 0) throw new Error(`The legs in ${unit} leave ${rest} over`)
      const wallet = walletOf[unit]
      const after = balance(owner, wallet) + netOf([posting], owner, wallet)
      next.set(`${owner} ${wallet}`, after)
      if (owner !== BANK && after < 0) {
        throw new Refusal('-120008', `expected enough in ${wallet}, ${-after} hundredths are missing`)
      }
    }
    postings.push(posting)
    for (const [name, after] of next) balances.set(name, after)
  }

  /** Oldest first. */
  function entriesOf(owner: string): Entry[] {
    const held = new Map<Wallet, number>()
    return postings.flatMap((posting) =>
      posting.legs
        .filter((leg) => leg.owner === owner)
        .map((leg) => {
          const wallet = walletOf[leg.unit]
          const after = (held.get(wallet) ?? 0) + (isDone(posting) ? leg.amount : 0)
          held.set(wallet, after)
          const other = posting.legs.find(({ unit, amount }) => unit === leg.unit && amount * leg.amount < 0)
          return { posting, leg, wallet, other: other?.owner ?? BANK, balance: after }
        }),
    )
  }

  return { postings: postings as readonly Posting[], balance, post, entriesOf }
}
