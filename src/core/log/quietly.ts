import { logger } from './logger'

/** For work that nobody waits for, and that the user can do without. */
export const quietly = (what: string, work: Promise<unknown>) =>
  void work.catch((error: unknown) => logger(`${what}:`, String(error)))
