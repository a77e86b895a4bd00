import { Refusal } from './refusal.ts'

/** The wallet that each unit of a statement moves: a fee is a line of its own, paid from the main wallet. */
const walletOf = {
  EMONEY: 'EMONEY',
  FEES: 'EMONEY',
  VIDIV: 'VIDIV',
  COMMISSION: 'COMMISSION',
  POINTS: 'POINTS',
} as const
export type Unit = keyof typeof walletOf
export type Wallet = (typeof walletOf)[Unit]

/** Owner of the bank's own wallets, the only ones that may go below zero. */
export const BANK = 'BANK'

/** `amount` is in whole hundredths: above zero it comes in, below it goes out. */
export type Leg = Readonly<{ owner: string; unit: Unit; amount: number }>

export type Posting = Readonly<{
  id: string
  at: Date
  service: string
  remarks: string
  legs: readonly Leg[]
}>

/** A leg as its owner sees it: with whom, and what the wallet held afterwards. */
export type Entry = Readonly<{ posting: Posting; leg: Leg; wallet: Wallet; other: string; balance: number }>

export const move = (from: string, to: string, unit: Unit, amount: number): Leg[] => [
  { owner: from, unit, amount: -amount },
  { owner: to, unit, amount },
]

const sum = (legs: readonly Leg[]) => legs.reduce((total, { amount }) => total + amount, 0)

export function createLedger() {
  const postings: Posting[] = []

  const balance = (owner: string, wallet: Wallet, legs: readonly Leg[] = postings.flatMap((posting) => posting.legs)) =>
    sum(legs.filter((leg) => leg.owner === owner && walletOf[leg.unit] === wallet))

  function post(posting: Posting) {
    const { legs } = posting
    for (const { owner, unit, amount } of legs) {
      if (!Number.isSafeInteger(amount)) throw new Error(`${amount} isn't a whole number of hundredths`)
      const rest = sum(legs.filter((leg) => leg.unit === unit))
      if (rest !== 0) throw new Error(`The legs in ${unit} leave ${rest} over`)
      const wallet = walletOf[unit]
      const after = balance(owner, wallet) + balance(owner, wallet, legs)
      if (owner !== BANK && after < 0) {
        throw new Refusal('-120008', `expected enough in ${wallet}, ${-after} hundredths are missing`)
      }
    }
    postings.push(posting)
  }

  /** Oldest first. */
  function entriesOf(owner: string): Entry[] {
    const balances = new Map<Wallet, number>()
    return postings.flatMap((posting) =>
      posting.legs
        .filter((leg) => leg.owner === owner)
        .map((leg) => {
          const wallet = walletOf[leg.unit]
          const after = (balances.get(wallet) ?? 0) + leg.amount
          balances.set(wallet, after)
          const other = posting.legs.find(({ unit, amount }) => unit === leg.unit && amount * leg.amount < 0)
          return { posting, leg, wallet, other: other?.owner ?? BANK, balance: after }
        }),
    )
  }

  return { postings: postings as readonly Posting[], balance, post, entriesOf }
}

export type Ledger = ReturnType<typeof createLedger>
