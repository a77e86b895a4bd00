import { useEffect, useMemo, useRef, useState } from 'react'
import type { ComponentRef } from 'react'
import type { ScrollView, ScrollViewProps } from 'react-native'
import { useTheme } from '@/components/theme'
import { measure } from '@/platform/screen/appWindow'
import type { Drawn, WindowRect } from '@/platform/screen/appWindow'
import { isMotionReduced } from '@/platform/screen/motion'
import { snapOffset } from './snapOffset'

/** After so many milliseconds without a scroll event, the user has stopped scrolling. */
const PAUSE = 150

/** Measures the view once it has stopped moving. Its whole screen may still be sliding in. */
async function measureAtRest(view: Drawn, last?: WindowRect): Promise<WindowRect> {
  const rect = await measure(view)
  if (last && rect.x === last.x && rect.y === last.y) return rect
  await new Promise((resolve) => setTimeout(resolve, 50))
  return measureAtRest(view, rect)
}

/** Moves the page to a good position after scrolling, and can scroll to one of its views. */
export function useHomeScroll() {
  const { size } = useTheme()
  /** The height of the page's visible part. */
  const [height, setHeight] = useState(0)
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null)
  const page = useRef({ offset: 0, content: 0 })
  const pause = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(pause.current), [])

  return useMemo(() => {
    const snap = (offset: number) => snapOffset(offset, { content: page.current.content, window: height }, size)
    const scroll = (y: number, animated: boolean) => scroller.current?.scrollTo({ y, animated })
    const scrollToSnap = () => {
      const { offset } = page.current
      if (Math.abs(snap(offset) - offset) >= 1) scroll(snap(offset), !isMotionReduced())
    }
    const scrollProps = {
      ref: scroller,
      scrollEventThrottle: 16,
      onLayout: ({ nativeEvent }) => setHeight(nativeEvent.layout.height),
      onContentSizeChange: (_, content) => {
        page.current.content = content
      },
      onScroll: ({ nativeEvent }) => {
        page.current.offset = nativeEvent.contentOffset.y
        clearTimeout(pause.current)
        pause.current = setTimeout(scrollToSnap, PAUSE)
      },
    } satisfies ScrollViewProps & { ref: typeof scroller }

    /** Scrolls until the whole view is visible in the frame, and returns its position in the window. */
    async function reveal(view: Drawn, frame: Drawn, covered: number) {
      const rect = await measureAtRest(view)
      const { y: top, height: frameHeight } = await measure(frame)
      const below = rect.y + rect.height - (top + frameHeight - covered)
      const delta = below > 0 ? below : Math.min(0, rect.y - top)
      if (delta === 0) return rect
      scroll(snap(page.current.offset + delta), false)
      return measureAtRest(view)
    }
    return { height, scrollProps, reveal }
  }, [height, size])
}
