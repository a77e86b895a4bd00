import type * as phone from './outOfSight'

const lazy: object = {
  contentVisibility: 'auto',
  // Until it was drawn once: a label and a box.
  containIntrinsicSize: 'auto 82px',
  // For the ring round what has the focus.
  overflowClipMargin: '12px',
}

/** Where a browser would cut the ring off, it draws everything. */
export const outOfSight: typeof phone.outOfSight = globalThis.CSS?.supports?.('overflow-clip-margin', '12px')
  ? lazy
  : {}
