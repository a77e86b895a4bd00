import { outline } from '../drawing'
import type { Drawing } from '../drawing'

/** What has to show where nothing can be fetched any more. */
export const messages = {
  noConnection: [24, 24, outline('cloud-off', 'a', [0, 0, 24], 1.4)],
  back: [24, 24, outline('arrow-left', 'a', [0, 0, 24], 2)],
} satisfies Record<string, Drawing>
