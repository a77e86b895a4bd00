import { useRef } from 'react'
import type { ComponentRef } from 'react'
import type { KeyDownEvent, Pressable } from 'react-native'
import { isRightToLeft } from '@/platform/screen/direction'

/**
 * What makes buttons into tabs: a keyboard reaches the current one, or else the first, and the others from there by
 * arrow keys. One without a title has a place, but isn't there.
 */
export function useTabs(titles: readonly string[], current: number, onChoose: (index: number) => void) {
  const tabs = useRef<(ComponentRef<typeof Pressable> | null)[]>([])
  const there = titles.map((_, index) => index).filter((index) => titles[index])
  const stop = there.includes(current) ? current : there[0]

  function pressKey({ nativeEvent }: KeyDownEvent) {
    const forward = isRightToLeft() ? 'ArrowLeft' : 'ArrowRight'
    const back = isRightToLeft() ? 'ArrowRight' : 'ArrowLeft'
    const place = there.findIndex((index) => index === stop)
    const next = { [forward]: there[place + 1], [back]: there[place - 1], Home: there[0], End: there.at(-1) }[
      nativeEvent.key
    ]
    if (next === undefined) return
    onChoose(next)
    tabs.current[next]?.focus()
  }

  return {
    list: { role: 'tablist', onKeyDown: pressKey },
    tab: (index: number) =>
      ({
        ref: (tab: ComponentRef<typeof Pressable> | null) => {
          tabs.current[index] = tab
        },
        role: 'tab',
        label: titles[index] ?? '',
        'aria-selected': index === current,
        tabIndex: index === stop ? 0 : -1,
        testLabel: `btn${titles[index] ?? ''}`,
        onPress: () => onChoose(index),
      }) as const,
  } as const
}
