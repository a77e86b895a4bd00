import { useMemo } from 'react'
import { parseResponse } from '@/forms/page/parseResponse'
import { bindDetail, withoutAnswer } from '@/banking/report/detailLayout'
import type { FieldRow, SavedData } from '@/forms/page/types'
import { FormComponent } from '@/widgets/form/FormComponent'
import { useForm } from '@/widgets/form/useForm'

/** The data of the transaction. */
export type DetailData = Readonly<{
  context: SavedData
  user: string
  /** The page's own request has failed. */
  hasFailed: boolean
}>

/** Some fields of the page, filled with the transaction's data. */
export function DetailSection({ rows, context, user, hasFailed }: DetailData & { rows: readonly FieldRow[] }) {
  const page = useMemo(
    () => ({
      ...parseResponse([]),
      page_field_configuration: bindDetail(hasFailed ? withoutAnswer(rows) : rows, context, user),
    }),
    [rows, context, user, hasFailed],
  )
  return <FormComponent form={useForm(page, { savedData: context })} isPart />
}
