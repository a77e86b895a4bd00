import { expect, test } from 'vitest'
import { findFaults } from '@/core/values/random.testing'
import { drawPage } from './randomPage.testing'
import type { Page } from './randomPage.testing'
import { play } from './randomForm.testing'

/** The fields that the bank's answers may change. */
const names = ['amount', 'bill', 'debt', 'desk', 'mobile', 'plan', 'total']

/** SEEDS=20000 tries more pages than usual. */
const seeds = Number(process.env.SEEDS ?? 2000)

test('on random pages with random input, the request contains what the user saw', async () => {
  const faults = await findFaults(seeds, (random) => {
    const confirmed = names.filter(() => random.below(3) === 0)
    const refusesLast = random.below(3) === 0
    const onlyLooksUp = random.below(3) === 0
    return {
      parts: drawPage(random),
      play: (page: Page, choose) => play(page, { confirmed, onlyLooksUp, refusesLast }, choose),
    }
  })
  expect(faults).toBe('')
})
