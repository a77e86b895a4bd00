import { expect, test } from 'vitest'
import { findFaults } from '@/core/values/random.testing'
import { drawPage } from './randomPage.testing'
import type { Page } from './randomPage.testing'
import { play } from './randomForm.testing'

/** SEEDS=20000 looks further than usual. */
const seeds = Number(process.env.SEEDS ?? 2000)

test('whatever page a bank writes, and whatever happens there, what is sent is what stood on the screen', async () => {
  const faults = await findFaults(seeds, (random) => {
    const isPreliminary = random.below(4) === 0
    return { parts: drawPage(random), play: (page: Page, choose) => play(page, { isPreliminary }, choose) }
  })
  expect(faults).toBe('')
})
