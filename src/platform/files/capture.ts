import type { ComponentRef, RefObject } from 'react'
import type { View } from 'react-native'

export type ViewRef = RefObject<ComponentRef<typeof View> | null>
type Options = { format: 'jpg'; quality: number; result: 'data-uri' }
type ViewShot = { captureRef: (view: ViewRef, options: Options) => Promise<string> }

/** A JPEG picture of the view, as a data URL. */
export function captureView(view: ViewRef) {
  // With an import, TypeScript would check the package's own source, too.
  const { captureRef } = require('react-native-view-shot') as ViewShot
  return captureRef(view, { format: 'jpg', quality: 0.92, result: 'data-uri' })
}
