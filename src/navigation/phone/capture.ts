import { createRef } from 'react'
import { captureView } from '@/platform/files/capture'
import type { ViewRef } from '@/platform/files/capture'

/** Holds all screens, but no overlay. */
export const screens: ViewRef = createRef()

/** A picture of what the screens show, as a data address. */
export const capture = () => captureView(screens)
