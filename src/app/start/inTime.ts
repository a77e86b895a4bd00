import { within } from '@/platform/app/timeLimit'

/** For what the app can do without: after eight seconds the start goes on, and the answer counts once it comes. */
export const inTime = <Answer>(work: Promise<Answer>) => within(8000, work)
