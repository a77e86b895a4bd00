import { useMemo } from 'react'
import { parseResponse } from '@/forms/page/parseResponse'
import { bindDetail, withoutAnswer } from '@/banking/report/detailLayout'
import type { FieldRow, SavedData } from '@/forms/page/types'
import { FormComponent } from '@/widgets/form/FormComponent'
import { useForm } from '@/widgets/form/useForm'

/** What is known of the record. */
export type Known = Readonly<{
  context: SavedData
  user: string
  /** The bank was asked for more, in vain. */
  hasFailed: boolean
}>

/** Some of the page's fields, filled with what is known. */
export function DetailSection({ rows, context, user, hasFailed }: Known & { rows: readonly FieldRow[] }) {
  const page = useMemo(
    () => ({
      ...parseResponse([]),
      page_field_configuration: bindDetail(hasFailed ? withoutAnswer(rows) : rows, context, user),
    }),
    [rows, context, user, hasFailed],
  )
  return <FormComponent form={useForm(page, { savedData: context })} isPart />
}
