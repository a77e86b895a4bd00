import { getValueUsingKey } from '@/core/values/paths'
import { readOwn } from '@/core/values/objects'
import type { ApiResponse } from '@/network/types'

const names = ['service', 'adsBanner', 'recentTransaction', 'loadNSendMoney'] as const

/** Texts; the same numbers leave a section off. */
const USED: readonly unknown[] = ['0', '2']

const isOn = (section: unknown) => readOwn(section, 'enabled') === true && USED.includes(readOwn(section, 'isUsed'))

/** Which sections the bank has switched on. */
export function readSections(answer: ApiResponse | undefined) {
  const layout = getValueUsingKey('data.layout_data', answer)
  return Object.fromEntries(names.map((name) => [name, isOn(readOwn(layout, name))])) as Record<
    (typeof names)[number],
    boolean
  >
}
