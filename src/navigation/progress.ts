import { createValue } from './value'

/** How many pieces of work the user waits for. */
export const waitingFor = createValue(0)

/** Covers the screen until the work has ended, however it ends. */
export async function withProgress<Result>(work: Promise<Result>): Promise<Result> {
  waitingFor.set(waitingFor.get() + 1)
  try {
    return await work
  } finally {
    waitingFor.set(waitingFor.get() - 1)
  }
}
