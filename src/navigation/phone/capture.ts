import { createRef } from 'react'
import { captureView } from '@/platform/files/capture'
import type { ViewRef } from '@/platform/files/capture'

/** The view that contains all screens, but no overlays. */
export const screens: ViewRef = createRef()

/** A picture of the screen in front, as a data URL. */
export const capture = () => captureView(screens)
