import { use, useMemo, useState, useSyncExternalStore } from 'react'
import type { ReactNode } from 'react'
import { View } from 'react-native'
import { ErrorLinesContext } from '@/components/fields/FieldError'
import type { ErrorLines } from '@/components/fields/FieldError'
import { KeyboardAvoidingView } from '@/components/layout/KeyboardAvoidingView'
import { usePaper } from '@/components/theme'
import type { ReceiptHandlers } from '@/banking/receipt/receiptActions'
import type { Form, FormField } from '@/forms/open/createForm'
import { text } from '@/localisation/strings'
import { showToast } from '@/navigation/overlays/toast'
import { deliver } from '@/navigation/phone/deliver'
import { FieldContext } from '../field'
import { ScrollingList, ShownListsContext } from '../list/ListWidget'
import type { ShownLists } from '../list/ListWidget'
import { makeListFile } from '../list/makeListFile'
import { ReceiptContext } from '../receipt/context'
import { drawGroups, groupKey } from './FieldGroup'
import type { PageScroll } from './useScrollToError'

const isList = ({ input_type }: FormField) => input_type === 'listwidgetType2'

export const listsOf = ({ groups }: Form) =>
  groups.flatMap((group) => group.list.flatMap(({ row }) => row)).filter(isList)

/** Splits the page into the fields above and below the list. Fields beside it are put above. */
function splitAt(groups: Form['groups'], list: FormField) {
  const groupIndex = groups.findIndex((group) => group.list.some(({ row }) => row.includes(list)))
  const { list: rows, ...group } = groups[groupIndex]!
  const rowIndex = rows.findIndex(({ row }) => row.includes(list))
  const beside = rows[rowIndex]!.row.filter((field) => field !== list)
  const upper = [...rows.slice(0, rowIndex), ...(beside.length > 0 ? [{ ...rows[rowIndex]!, row: beside }] : [])]
  const isUsed = ({ list: own }: Form['groups'][number]) => own.length > 0
  return {
    above: [...groups.slice(0, groupIndex), { ...group, list: upper }].filter(isUsed),
    below: [{ ...group, list: rows.slice(rowIndex + 1) }, ...groups.slice(groupIndex + 1)].filter(isUsed),
  }
}

type Props = {
  form: Form
  list: FormField
  /** Receives the scroll view. */
  attach: (view: PageScroll | null) => void
  errorLines: ErrorLines
  /** The buttons of the page. */
  foot: ReactNode
  children: ReactNode
}

/** A page whose other fields scroll with its first list. Files contain all visible lists. */
export function ListPage({ form, list, attach, errorLines, foot, children }: Props) {
  const state = useSyncExternalStore(list.subscribe, list.getState)
  const receipt = use(ReceiptContext)
  const theme = usePaper()
  const [shown] = useState((): ShownLists => new Map())
  const { above, below } = useMemo(() => splitAt(form.groups, list), [form, list])

  const findShown = () => listsOf(form).flatMap((one) => shown.get(groupKey(one)) ?? [])
  const deliverAs = (action: 'download' | 'share' | 'print') => () => {
    const lists = findShown()
    const filled = lists.filter(({ lines }) => lines.length > 0)
    if (filled.length > 0) void deliver(makeListFile(action === 'print' ? 'html' : 'pdf', filled, theme), action)
    else if (lists.some(({ status }) => status !== 'ready')) showToast(text('common.tryAgain'))
    else showToast(text(action === 'print' ? 'common.noRecordsFoundToPrint' : 'common.noRecordsFoundToExport'))
  }
  const handlers: ReceiptHandlers = {
    download(saveTable, kind) {
      const rows = findShown().flatMap(({ lines }) => lines.map(({ record }) => record))
      if (kind === 'csv' && rows.length > 0) saveTable(rows)
      else deliverAs('download')()
    },
    share: deliverAs('share'),
    print: deliverAs('print'),
    ...receipt.handlers,
  }
  return (
    <ReceiptContext value={{ capture: async () => '', ...receipt, handlers }}>
      <KeyboardAvoidingView>
        <ErrorLinesContext value={errorLines}>
          <ShownListsContext value={shown}>
            <FieldContext value={{ ...list, ...state }}>
              <ScrollingList
                attach={attach}
                foot={foot}
                above={<View>{drawGroups(above)}</View>}
                below={<View>{drawGroups(below)}</View>}
              />
            </FieldContext>
          </ShownListsContext>
        </ErrorLinesContext>
        {children}
      </KeyboardAvoidingView>
    </ReceiptContext>
  )
}
