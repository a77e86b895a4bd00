import { useMemo } from 'react'
import { parseResponse } from '../../forms/parseResponse'
import { bindDetail } from '../../forms/report/detailLayout'
import type { FieldRow, SavedData } from '../../forms/types'
import { FormComponent } from '../../widgets/FormComponent'
import { useForm } from '../../widgets/useForm'

type Props = { rows: readonly FieldRow[]; context: SavedData; user: string }

/** Some of the page's fields, filled with what is known. */
export function DetailSection({ rows, context, user }: Props) {
  const page = useMemo(
    () => ({ ...parseResponse([]), page_field_configuration: bindDetail(rows, context, user) }),
    [rows, context, user],
  )
  return <FormComponent form={useForm(page, { savedData: context })} isPart />
}
