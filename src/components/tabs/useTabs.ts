import { useRef } from 'react'
import type { ComponentRef } from 'react'
import type { KeyDownEvent, Pressable } from 'react-native'
import { isRightToLeft } from '@/platform/screen/direction'

/**
 * Props that turn buttons into tabs. The Tab key reaches the current tab, or else the first one, and arrow keys move to
 * the others. Tabs without a title are hidden, but keep their index.
 */
export function useTabs(titles: readonly string[], current: number, onChoose: (index: number) => void) {
  const tabs = useRef<(ComponentRef<typeof Pressable> | null)[]>([])
  const visible = titles.map((_, index) => index).filter((index) => titles[index])
  const stop = visible.includes(current) ? current : visible[0]

  function pressKey({ nativeEvent }: KeyDownEvent) {
    const forward = isRightToLeft() ? 'ArrowLeft' : 'ArrowRight'
    const back = isRightToLeft() ? 'ArrowRight' : 'ArrowLeft'
    const position = visible.findIndex((index) => index === stop)
    const next = {
      [forward]: visible[position + 1],
      [back]: visible[position - 1],
      Home: visible[0],
      End: visible.at(-1),
    }[nativeEvent.key]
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
