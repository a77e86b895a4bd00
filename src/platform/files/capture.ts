import type { ComponentRef, RefObject } from 'react'
import type { View } from 'react-native'

export type ViewRef = RefObject<ComponentRef<typeof View> | null>
type Options = { format: 'jpg'; quality: number; result: 'data-uri' }
type ViewShot = { captureRef: (view: ViewRef, options: Options) => Promise<string> }

/** A JPEG picture of the view as a data address. */
export function captureView(view: ViewRef) {
  // An import would have our compiler check the package's own source.
  const { captureRef } = require('react-native-view-shot') as ViewShot
  return captureRef(view, { format: 'jpg', quality: 0.92, result: 'data-uri' })
}
