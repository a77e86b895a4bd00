import { getValueUsingKey } from '@/core/values/paths'
import { readOwn } from '@/core/values/objects'
import type { ApiResponse } from '@/network/types'

const names = ['service', 'adsBanner', 'recentTransaction', 'loadNSendMoney'] as const

/** Only these texts count. A section with the same values as numbers is hidden. */
const USED: readonly unknown[] = ['0', '2']

const isVisible = (section: unknown) =>
  readOwn(section, 'enabled') === true && USED.includes(readOwn(section, 'isUsed'))

/** Whether each section is visible, by the bank's configuration. */
export function readSections(answer: ApiResponse | undefined) {
  const layout = getValueUsingKey('data.layout_data', answer)
  return Object.fromEntries(names.map((name) => [name, isVisible(readOwn(layout, name))])) as Record<
    (typeof names)[number],
    boolean
  >
}
