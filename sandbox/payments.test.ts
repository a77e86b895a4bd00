import { expect, test } from 'vitest'
import { paymentPages } from './pages/paymentPages.ts'
import { drafts } from './payments.ts'
import type { UserCall } from './row.ts'
import { sampleUsers } from './users.ts'

const [customer, agent] = ['09250000001', '09250000004'].map((phone) =>
  sampleUsers.find((user) => user.phone === phone)!,
)

test.each(paymentPages.filter(({ page_id }) => drafts[page_id]))(
  '$page_id tells the app whether its payment adds money to the wallet',
  ({ page_id, ...page }) => {
    const data = { mobile: customer!.phone, amount: '1000', transactionPin: agent!.transactionPin }
    const { legs } = drafts[page_id]!({ bank: { users: sampleUsers }, user: agent, data } as unknown as UserCall)
    const change = legs.filter(({ owner }) => owner === agent!.phone).reduce((sum, { amount }) => sum + amount, 0)
    const { flow_configuration } = page as { flow_configuration?: { deductAmount?: boolean } }
    expect(flow_configuration?.deductAmount ?? true).toBe(change < 0)
  },
)
