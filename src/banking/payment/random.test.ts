import { expect, test } from 'vitest'
import { findFaults } from '@/core/values/random.testing'
import { drawPage } from '@/forms/open/randomPage.testing'
import type { Page } from '@/forms/open/randomPage.testing'
import type { Words } from '@/forms/open/randomScreen.testing'
import { play } from '@/forms/open/randomForm.testing'
import { field } from '@/forms/open/samples.testing'
import type { FormSubmitPayload } from '@/forms/page/types'
import { paymentPage } from './samples.testing'
import { startTransaction } from './startTransaction'
import type { Sender } from './startTransaction'
import { submitTarget } from './submitTarget'

/**
 * What the previous screen adds to the form: a purchase that is redeemed, the bank of a linked account, or the kind of a
 * list from which the user has picked an invoice.
 */
const senders: readonly Partial<Sender>[] = [
  {},
  { request: { data: { mobile: '09740123456', note: 'rent' } } },
  { details: { mobile: '09740123456', amount: '7' } },
  { bankType: 0, extraParam: 'GOLDEN' },
  { bankType: 0 },
]

/** The payee of the picked invoice, whom only the confirmation shows. */
const payee = field('hidden', 'toUser', { defaultValue: '09740123456' })

/** Returns a function that checks the payments of this page. Each plan is paid at its own address. */
function createCheck(page: Page, sender: Partial<Sender>) {
  const payment = paymentPage({
    page_field_configuration: page,
    page_submit_configuration: {
      page_submit_url: 'pay',
      isDependentUrl: true,
      dependentUrl: { fieldName: 'plan', postUrl: ['A', 'B'].map((key) => ({ key, url: `pay/${key}` })) },
    },
  })
  const hasPlan = page.some(({ options }) => options.name === 'plan')
  return (payload: FormSubmitPayload, screen: Words) => {
    const transaction = startTransaction(payload, payment, { userIdentifier: '09250000001', ...sender })
    // Only an account at a bank belongs to the user.
    const names = [...Object.keys(screen), ...(sender.extraParam === undefined ? ['toUser', 'bankName'] : [])]
    const lost = names.find((name) => transaction.request[name] !== payload.request[name])
    if (lost)
      return `${lost} says "${String(payload.request[lost])}", and "${String(transaction.request[lost])}" is paid`
    const { url } = submitTarget(payment, transaction)
    const isRight = url === (screen.plan ? `pay/${screen.plan}` : 'pay')
    return isRight || !hasPlan ? undefined : `The plan is "${screen.plan ?? ''}", and it is paid at "${url}"`
  }
}

/** The number of random pages. SEEDS=20000 tests more than usual. */
const seeds = Number(process.env.SEEDS ?? 500)

test('a payment sends the values that the user saw, to the address that belongs to them', async () => {
  const faults = await findFaults(seeds, (random) => {
    const sender = random.pick(senders)
    const parts = [...drawPage(random), payee]
    return {
      parts,
      play: (page: Page, choose) => play(page, { judge: createCheck(page, sender) }, choose),
    }
  })
  expect(faults).toBe('')
})
