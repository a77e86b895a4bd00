import type * as phone from './lazyRender'

const lazy: object = {
  contentVisibility: 'auto',
  // The height of a label and a box, until the field has been drawn once.
  containIntrinsicSize: 'auto 82px',
  // For the ring round a focused element.
  overflowClipMargin: '12px',
}

/** Browsers that would cut the ring off draw all fields. */
export const lazyRender: typeof phone.lazyRender = globalThis.CSS?.supports?.('overflow-clip-margin', '12px')
  ? lazy
  : {}
