import { within } from '@/platform/app/timeLimit'

/** For data that the app doesn't need at once: the start waits at most eight seconds. A later answer still counts. */
export const inTime = <Answer>(work: Promise<Answer>) => within(8000, work)
