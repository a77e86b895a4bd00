import { createRef } from 'react'
import { captureView } from '../platform/capture'
import type { ViewRef } from '../platform/capture'

/** Holds all screens, but no overlay. */
export const screens: ViewRef = createRef()

/** A picture of what the screens show, as a data address. */
export const capture = () => captureView(screens)
