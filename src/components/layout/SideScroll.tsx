import { Children, useEffect, useEffectEvent, useRef, useState } from 'react'
import type { ComponentRef, ReactNode } from 'react'
import { ScrollView, View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import { isRightToLeft } from '@/platform/screen/direction'
import { Layer } from '@/platform/screen/layer'
import { isMotionReduced } from '@/platform/screen/motion'

/** Longer than any system takes to scroll from one page to another, in milliseconds. */
const MOVE = 700

type Props = {
  /** The child to keep in view. */
  current: number
  /** Every child is as wide as the view, and a swipe leads from one to the next. */
  isPaged?: boolean
  /** With pages: the first one follows the last one. */
  isEndless?: boolean
  /** A swipe has ended at this child. */
  onSwipe?: (index: number) => void
  /** Of the view itself, where nothing in it can be pressed. */
  tabIndex?: 0 | -1
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/**
 * Children side by side, the first where reading begins. Each system counts a mirrored scroll view's positions in its
 * own way, so the view itself always runs from left to right, and only its content is turned round.
 */
export function SideScroll({ current, isPaged = false, isEndless = false, onSwipe, tabIndex, style, children }: Props) {
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null)
  const [width, setWidth] = useState(0)
  const measured = useRef<{ x: number; width: number }[]>([])
  const inView = useRef(current)
  const settling = useRef<ReturnType<typeof setTimeout>>(undefined)
  /** Until then the view moves by itself, and where it is says nothing of a swipe. */
  const movesUntil = useRef(0)
  const isMirrored = isRightToLeft()
  const all = Children.toArray(children)
  const count = all.length
  /** Beyond each end then stands a copy of the page at the other end. The view rests on the page itself. */
  const copies = isEndless && count > 1 ? 1 : 0
  /** Pages are counted from the left. */
  const place = (index: number) => (isMirrored ? count - 1 - index : index) + copies
  const indexAt = (place: number) => (isMirrored ? count - 1 - (place - copies) : place - copies)

  /** A strip also shows the child before the current one, so that the user sees where it comes from. */
  function positionOf(index: number) {
    if (isPaged) return place(index) * width
    const box = measured.current[Math.max(0, index - 1)]
    return box && (isMirrored ? box.x + box.width - width : box.x)
  }

  function show(isAnimated: boolean) {
    const isRound = copies > 0 && isAnimated && inView.current === count - 1 && current === 0
    inView.current = current
    const x = positionOf(isRound ? count : current)
    if (!width || x === undefined) return
    clearTimeout(settling.current)
    movesUntil.current = Date.now() + MOVE
    scroller.current?.scrollTo({ x, animated: isAnimated && !isMotionReduced() })
  }

  function settle(x: number) {
    // Below another screen a browser gives the view no width, and no page can be told from that.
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
  useEffect(() => begin(), [width])
  useEffect(() => () => clearTimeout(settling.current), [])

  /** As high as the view, too, in which browsers put a box of their own round it. */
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
      // Pages have buttons or tabs for whoever uses keys. A browser would stop at the view itself, and say nothing.
      tabIndex={isPaged ? -1 : tabIndex}
      showsHorizontalScrollIndicator={false}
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
      {copies > 0 && copyOf(all[count - 1])}
      {all.map((child, index) => (
        <View
          key={index}
          onLayout={({ nativeEvent }) => {
            measured.current[index] = nativeEvent.layout
          }}
          style={[{ direction: isMirrored ? 'rtl' : 'ltr' }, isPaged ? page : count === 1 && { flexGrow: 1 }]}
        >
          {child}
        </View>
      ))}
      {copies > 0 && copyOf(all[0])}
    </ScrollView>
  )
}
