import { BuildOptions } from '@/platform/app/build'
import type { FieldOptions } from './types'

type Row<Item> = Readonly<{ id: string | number; row: readonly Item[] }>

/** Fields that are drawn together, in their rows. */
export type FieldGroup<Item> = Readonly<{ groupId: string; className: string; list: readonly Row<Item>[] }>

type Open<Item> = { groupId: string; className: string; list: { id: string | number; row: Item[] }[] }

/**
 * Splits the page into groups. Of grouped fields that follow each other, the first one starts its group, and the
 * others join it, unless they name a group that exists.
 */
export function groupRows<Item>(
  rows: readonly Row<Item>[],
  groupingOf: (item: Item) => FieldOptions['grouping'],
): readonly FieldGroup<Item>[] {
  const groups: Open<Item>[] = []
  let isInRun = false
  let count = 0

  for (const { id, row } of rows) {
    for (const item of row) {
      const { enabled, ...grouping } = groupingOf(item) ?? {}
      const [groupId, className] = enabled ? [grouping.groupId ?? '', grouping.groupClass ?? ''] : ['', '']
      const isGrouped = BuildOptions.cmsForm.grouping && enabled === true
      if (isGrouped !== isInRun) {
        isInRun = isGrouped
        count = 0
      }
      const last = groups.at(-1)
      const continuesPlain = last?.groupId === '' && groupId === ''
      let group = groupId === '' ? undefined : groups.find((one) => one.groupId === groupId)
      if (count === 0 && !group && !continuesPlain) {
        group = { groupId, className, list: [] }
        groups.push(group)
      }
      const target = group ?? last
      const part = target?.list.at(-1)
      if (part?.id === id) part.row.push(item)
      else target?.list.push({ id, row: [item] })
      count += 1
    }
  }

  const [first] = groups
  const plain = groups.filter((group) => group.groupId === '' && group.className === '')
  if (first && plain.length === 1 && !groups.some((group) => group.groupId !== '' && group.className !== '')) {
    first.className = 'flex-1'
  }
  return groups
}
