import type * as phone from './outOfSight'

const lazy: object = {
  contentVisibility: 'auto',
  // Until it was drawn once: a label and a box.
  containIntrinsicSize: 'auto 82px',
}

export const outOfSight: typeof phone.outOfSight = lazy
