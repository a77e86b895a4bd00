import { useMemo, useState } from 'react'
import { getValueUsingKey } from '@/core/values/paths'
import { readRecord, readText, readTrue } from '@/core/values/readers'
import { firstFilter } from '@/banking/report/filter'
import type { ReportFilter } from '@/banking/report/filter'
import { readReportLayout } from '@/banking/report/layout'
import type { FieldDescriptor, OpenField } from '@/forms/page/types'
import { useText } from '@/localisation/strings'
import { useAsked } from '@/navigation/loading/useAsked'
import { navigate } from '@/navigation/navigator'
import { getUserType } from '@/store/bindings'
import { useRun } from '@/store/run'

const readAllowFilter = readRecord({ enabled: readTrue, page_id: readText })

/** The values of the visible fields. */
function visibleValues(filter: ReportFilter) {
  const fields: readonly (FieldDescriptor & Partial<OpenField>)[] = filter.fields.flatMap(({ row }) => row)
  const visible = fields.filter(({ isVisible }) => isVisible !== false)
  return Object.fromEntries(visible.map(({ options: { name = '', updatedValue } }) => [name, updatedValue]))
}

/**
 * Lets agents search for one of their customers while they fill in a form. The toolbar's "Filter" shows the filter of
 * the customers' list, and submitting it opens that list.
 */
export function useUserFilter(allowFilter: unknown) {
  const { enabled, page_id = '' } = readAllowFilter(allowFilter) ?? {}
  const { run } = useRun()
  const text = useText()
  const { answer } = useAsked(enabled && page_id ? () => run('GET_REPORT_CONFIGURATION_NEW', page_id) : undefined)
  const layout = useMemo(() => {
    const read = readReportLayout(getValueUsingKey('data.layout_data', answer), getUserType())
    return read && { ...read, categories: [] }
  }, [answer])
  /** The values that were submitted last. */
  const [filter, setFilter] = useState<ReportFilter>()
  const [isOpen, setOpen] = useState(false)
  if (!layout?.showsCustomFields) return { panel: undefined, close: () => {}, menu: {} }

  function openList(wanted?: ReportFilter) {
    setFilter(wanted)
    setOpen(false)
    navigate('ManageUserScreen', { page_id, filter: wanted && visibleValues(wanted) })
  }
  return {
    panel: isOpen ? { layout, filter: filter ?? firstFilter(layout), onSubmit: openList } : undefined,
    close: () => setOpen(false),
    menu: isOpen
      ? { rightMenu: text('passbook.clear'), onRightMenuPress: () => openList() }
      : {
          rightMenu: text('passbook.filter'),
          rightIcon: 'IC_FILTER_OUTLINE' as const,
          onRightMenuPress: () => setOpen(true),
        },
  }
}
