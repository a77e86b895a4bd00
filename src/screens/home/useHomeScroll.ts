import { useEffect, useMemo, useRef, useState } from 'react'
import type { ComponentRef } from 'react'
import type { ScrollView, ScrollViewProps } from 'react-native'
import { useTheme } from '@/components/theme'
import { measure } from '@/platform/screen/appWindow'
import type { Drawn, WindowRect } from '@/platform/screen/appWindow'
import { isMotionReduced } from '@/platform/screen/motion'
import { restingPlace } from './restingPlace'

/** Without an event for so many milliseconds, nobody scrolls. */
const REST = 150

/** Where the view stands once it no longer moves, be it with its screen. */
async function measureAtRest(view: Drawn, last?: WindowRect): Promise<WindowRect> {
  const place = await measure(view)
  if (last && place.x === last.x && place.y === last.y) return place
  await new Promise((resolve) => setTimeout(resolve, 50))
  return measureAtRest(view, place)
}

/** Lets the page rest in the right places, and brings into view what has to be seen. */
export function useHomeScroll() {
  const { size } = useTheme()
  /** Of what is seen of the page. */
  const [height, setHeight] = useState(0)
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null)
  const page = useRef({ offset: 0, content: 0 })
  const resting = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(resting.current), [])

  return useMemo(() => {
    const placeOf = (offset: number) => restingPlace(offset, { content: page.current.content, window: height }, size)
    const scroll = (y: number, animated: boolean) => scroller.current?.scrollTo({ y, animated })
    const settle = () => {
      const { offset } = page.current
      if (Math.abs(placeOf(offset) - offset) >= 1) scroll(placeOf(offset), !isMotionReduced())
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
        clearTimeout(resting.current)
        resting.current = setTimeout(settle, REST)
      },
    } satisfies ScrollViewProps & { ref: typeof scroller }

    /** Tells where the view is in the window, once it stands clear of what else is there. */
    async function reveal(view: Drawn, frame: Drawn, covered: number) {
      const place = await measureAtRest(view)
      const { y: top, height: seen } = await measure(frame)
      const below = place.y + place.height - (top + seen - covered)
      const delta = below > 0 ? below : Math.min(0, place.y - top)
      if (delta === 0) return place
      scroll(placeOf(page.current.offset + delta), false)
      return measureAtRest(view)
    }
    return { height, scrollProps, reveal }
  }, [height, size])
}
