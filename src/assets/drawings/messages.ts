import { outline } from '../drawing'
import type { Drawing } from '../drawing'

/** What stands in place of content that isn't there. */
export const messages = {
  noConnection: [24, 24, outline('cloud-off', 'a', [0, 0, 24], 1.4)],
} satisfies Record<string, Drawing>
