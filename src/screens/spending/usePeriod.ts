import dayjs from 'dayjs'
import { useState } from 'react'
import { useText } from '@/localisation/strings'
import { firstOption, periodOf, periods } from './periods'
import type { PeriodName } from './periods'

/** Computed once for each choice. With a new "now" at each render, the figures would be loaded again and again. */
const choose = (name: PeriodName, option?: number) => {
  const now = dayjs()
  const chosen = option ?? firstOption(name, now)
  return { name, option: chosen, options: periods[name].options(now), period: periodOf(name, chosen, now) }
}

/** The period that the user has chosen. */
export function usePeriod(first: PeriodName) {
  const [{ name, option, options, period }, setChoice] = useState(() => choose(first))
  const text = useText()
  const row = periods[name]
  const word = 'word' in row ? row.word : undefined

  /** The closed field has other texts than the list. */
  function item(value: number, isInList: boolean) {
    if (!word) return { value, label: String(value) }
    const isOne = value === 1
    const key = isInList
      ? isOne
        ? (`spending.dropdown.dialog.display.single${word}` as const)
        : (`spending.dropdown.dialog.multiple${word}` as const)
      : (`spending.dropdown.display.${isOne ? 'single' : 'multiple'}${word}` as const)
    return { value, label: text(key, { count: value }) }
  }

  return {
    name,
    period,
    title: text(row.title),
    items: options.map((value) => item(value, true)),
    chosen: item(option, false),
    choose: (next: PeriodName, value?: number) => setChoice(choose(next, value)),
  }
}
