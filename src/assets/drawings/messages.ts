import { outline } from '../drawing'
import type { Drawing } from '../drawing'

/** Drawings that must also be visible without a network. */
export const messages = {
  noConnection: [24, 24, outline('cloud-off', 'a', [0, 0, 24], 1.4)],
  back: [24, 24, outline('arrow-left', 'a', [0, 0, 24], 2)],
} satisfies Record<string, Drawing>
