import { logger } from './logger'

/** For work that the app doesn't wait for, and that the user can do without. An error is only logged. */
export const quietly = (what: string, work: Promise<unknown>) =>
  void work.catch((error: unknown) => logger(`${what}:`, String(error)))
