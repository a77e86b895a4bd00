import { createContext, use, useImperativeHandle, useRef, useState } from 'react'
import type { ComponentRef, ReactNode, Ref } from 'react'
import { View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import { captureView } from '@/platform/files/capture'
import { PaperTheme, usePaper } from '../theme'

const Capturing = createContext(false)

/**
 * Whether a picture is being taken. Then lists draw rows that are out of sight, and buttons hide that mean nothing in a
 * picture.
 */
export const useCapturing = () => use(Capturing)

/** Gives a JPEG picture of the region as a data address. */
export type Capture = () => Promise<string>

// In milliseconds.
/** For the user to see that the app is at work, before it is too busy to show it. */
const SHOWING = 250
/** For all to be drawn that stands in a picture alone. */
const DRAWING = 50

const wait = (duration: number) => new Promise((resolve) => setTimeout(resolve, duration))

type Props = {
  ref: Ref<{ capture: Capture }>
  /** What surrounds it keeps its sides free, so the picture needs some room of its own. */
  isPart?: boolean
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** What it holds can leave the app as a picture. */
export function CaptureRegion({ ref, isPart = false, style, children }: Props) {
  const { uiColors, space } = usePaper()
  const view = useRef<ComponentRef<typeof View>>(null)
  const [isCapturing, setCapturing] = useState(false)
  const isWithin = useCapturing()

  useImperativeHandle(ref, () => ({
    async capture() {
      await wait(SHOWING)
      setCapturing(true)
      await wait(DRAWING)
      await wait(DRAWING) // Pictures come one step later than what they stand in.
      try {
        return await captureView(view)
      } finally {
        setCapturing(false)
      }
    },
  }))

  return (
    <View
      ref={view}
      collapsable={false} // else Android has no view to take a picture of
      // A picture needs a background of its own. On the screen it would hide what lies behind.
      style={[
        isCapturing && { backgroundColor: uiColors.background, paddingVertical: space(4) },
        isCapturing && isPart && { paddingHorizontal: space(4) },
        style,
      ]}
    >
      <PaperTheme isPaper={isCapturing}>
        <Capturing value={isWithin || isCapturing}>{children}</Capturing>
      </PaperTheme>
    </View>
  )
}
