import { createContext, use, useImperativeHandle, useRef, useState } from 'react'
import type { ComponentRef, ReactNode, Ref } from 'react'
import { View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import { captureView } from '@/platform/files/capture'
import { PaperTheme, usePaper } from '../theme'

const Capturing = createContext(false)

/**
 * Whether a picture is being taken. Lists then also draw the rows that are scrolled out of view, and buttons that are
 * useless in a picture are hidden.
 */
export const useCapturing = () => use(Capturing)

/** Draws what only the picture shows in this place, such as buttons that stand at the foot of the screen. */
export const InPicture = ({ children }: { children: () => ReactNode }) => (useCapturing() ? children() : null)

/** Gives a JPEG picture of the region, as a data URL. */
export type Capture = () => Promise<string>

// In milliseconds.
/** Lets the app show that it is working, before it is too busy to draw. */
const PROGRESS_TIME = 250
/** Lets the app draw what only appears in a picture. */
const DRAWING_TIME = 50

const wait = (duration: number) => new Promise((resolve) => setTimeout(resolve, duration))

type Props = {
  ref: Ref<{ capture: Capture }>
  /** The parent has the margins at the sides, so the picture needs its own. */
  isPart?: boolean
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** The user can save or share its content as a picture. */
export function CaptureRegion({ ref, isPart = false, style, children }: Props) {
  const { uiColors, space } = usePaper()
  const view = useRef<ComponentRef<typeof View>>(null)
  const [isCapturing, setCapturing] = useState(false)
  const isWithin = useCapturing()

  useImperativeHandle(ref, () => ({
    async capture() {
      await wait(PROGRESS_TIME)
      setCapturing(true)
      await wait(DRAWING_TIME)
      await wait(DRAWING_TIME) // Images are drawn one step later than their parents.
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
      collapsable={false} // otherwise, Android has no view to capture
      // A picture needs a background, which would hide other content on the screen.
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
