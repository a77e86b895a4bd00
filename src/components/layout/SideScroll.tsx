import { Children, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import type { ComponentRef, ReactNode } from 'react'
import { ScrollView, View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import { isRightToLeft } from '@/platform/screen/direction'
import { Layer } from '@/platform/screen/layer'
import { isMotionReduced } from '@/platform/screen/motion'

/** In milliseconds. No system needs longer to scroll from one page to another. */
const MOVE_TIME = 700

type Props = {
  /** The child to keep visible. */
  current: number
  /** Each child is as wide as the view, and the user swipes from one to the next. */
  isPaged?: boolean
  /** With pages: the first one follows the last one. */
  isEndless?: boolean
  /** Called when a swipe has ended at this child. */
  onSwipe?: (index: number) => void
  /** For the view itself, if nothing in it can be pressed. */
  tabIndex?: 0 | -1
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/**
 * Children side by side, in the direction of reading. Each system has its own positions in a mirrored scroll view, so
 * the view itself always runs from left to right, and only its content is mirrored.
 */
export function SideScroll({ current, isPaged = false, isEndless = false, onSwipe, tabIndex, style, children }: Props) {
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null)
  const [lastWidth, setWidth] = useState<number>()
  const width = lastWidth ?? 0
  const measured = useRef<{ x: number; width: number }[]>([])
  const inView = useRef(current)
  const settling = useRef<ReturnType<typeof setTimeout>>(undefined)
  /** Until this time, the view scrolls by itself, so its position doesn't come from a swipe. */
  const movesUntil = useRef(0)
  const isMirrored = isRightToLeft()
  const all = Children.toArray(children)
  const count = all.length
  /** Each end has a copy of the page at the other end. After a swipe to a copy, the view jumps to the page itself. */
  const copies = isEndless && count > 1 ? 1 : 0
  /** The position of a page from the left. */
  const slotOf = (index: number) => (isMirrored ? count - 1 - index : index) + copies
  const indexAt = (slot: number) => (isMirrored ? count - 1 - (slot - copies) : slot - copies)

  /** A strip also shows the child before the current one, so that the user sees that there are more. */
  function positionOf(index: number) {
    if (isPaged) return slotOf(index) * width
    const box = measured.current[Math.max(0, index - 1)]
    return box && (isMirrored ? box.x + box.width - width : box.x)
  }

  function show(isAnimated: boolean) {
    const isRound = copies > 0 && isAnimated && inView.current === count - 1 && current === 0
    inView.current = current
    const x = positionOf(isRound ? count : current)
    if (!width || x === undefined) return
    clearTimeout(settling.current)
    movesUntil.current = Date.now() + MOVE_TIME
    scroller.current?.scrollTo({ x, animated: isAnimated && !isMotionReduced() })
  }

  function settle(x: number) {
    // Browsers give the view no width below another screen, so the page is unknown.
    if (!width) return
    const shown = indexAt(Math.round(x / width))
    const index = (shown + count) % count
    if (index !== shown) scroller.current?.scrollTo({ x: positionOf(index), animated: false })
    if (index === inView.current) return
    inView.current = index
    onSwipe?.(index)
  }

  const follow = useEffectEvent(() => {
    if (inView.current !== current) show(true)
  })
  useEffect(() => follow(), [current])
  const begin = useEffectEvent(() => show(false))
  // Before the next frame is drawn: it would show another page.
  useLayoutEffect(() => begin(), [width])
  useEffect(() => () => clearTimeout(settling.current), [])

  /** Until the view is measured, only the current page is visible, since the others would lie on it. */
  const hasPages = isPaged && lastWidth !== undefined
  /** Also as high as the view, since browsers put another box round each page. */
  const page = { width, flexGrow: 1 }
  const copyOf = (child: ReactNode) => (
    <Layer isCovered style={[{ direction: isMirrored ? 'rtl' : 'ltr' }, page]}>
      {child}
    </Layer>
  )
  return (
    <ScrollView
      ref={scroller}
      horizontal
      pagingEnabled={isPaged}
      // With a keyboard, users reach pages by buttons or tabs. Browsers would also stop at the view, which has no name.
      tabIndex={isPaged ? -1 : tabIndex}
      showsHorizontalScrollIndicator={false}
      // Otherwise, the first tap on a tab in a form would only close the phone's keyboard.
      keyboardShouldPersistTaps="handled"
      scrollEventThrottle={16}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      onContentSizeChange={() => show(false)}
      onScroll={({ nativeEvent }) => {
        const { x } = nativeEvent.contentOffset
        clearTimeout(settling.current)
        if (onSwipe) settling.current = setTimeout(() => settle(x), Math.max(60, movesUntil.current - Date.now()))
      }}
      style={[{ direction: 'ltr' }, style]}
      contentContainerStyle={{ flexDirection: isMirrored ? 'row-reverse' : 'row', minWidth: '100%' }}
    >
      {hasPages && copies > 0 && copyOf(all[count - 1])}
      {all.map((child, index) => (
        <View
          key={index}
          onLayout={({ nativeEvent }) => {
            measured.current[index] = nativeEvent.layout
          }}
          style={[
            { direction: isMirrored ? 'rtl' : 'ltr' },
            isPaged ? page : count === 1 && { flexGrow: 1 },
            isPaged && !hasPages && index !== current && { display: 'none' },
          ]}
        >
          {child}
        </View>
      ))}
      {hasPages && copies > 0 && copyOf(all[0])}
    </ScrollView>
  )
}
