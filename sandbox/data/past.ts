import { BANK } from '../ledger.ts'

type Payment = { daysAgo: number; service: string; from: string; to: string; amount: number }

const [customer, other, agent, shop] = ['09250000001', '09250000002', '09250000004', '09250000005'] as const

const paid = (daysAgo: number, service: string, from: string, to: string, amount: number): Payment => ({
  daysAgo,
  service,
  from,
  to,
  amount,
})

/** What the sample users did with their e-money before the sandbox opened, oldest first. In hundredths. */
export const past: readonly Payment[] = [
  paid(12, 'TOP_UP', other, BANK, 1_000_00),
  paid(11, 'TOP_UP', agent, BANK, 5_000_00),
  paid(9, 'TOP_UP', customer, BANK, 950_00),
  paid(8, 'P2P_TRANSFER', other, shop, 3_000_00),
  paid(6, 'CASH_IN', BANK, customer, 50_000_00),
  paid(5, 'CASH_OUT', BANK, agent, 80_000_00),
  paid(4, 'CASH_IN', BANK, other, 15_000_00),
  paid(3, 'CASH_IN', agent, BANK, 30_000_00),
  paid(2, 'P2P_TRANSFER', customer, shop, 1_500_00),
]
