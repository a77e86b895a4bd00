import { useEffect, useMemo, useReducer } from 'react'
import type { ReactNode } from 'react'
import type { OnboardSection } from '@/banking/kyc/buildOnboardFieldConfiguration'
import { detailRows } from '@/banking/kyc/detailRows'
import { ScrollPage } from '@/components/layout/ScrollPage'
import { useTheme } from '@/components/theme'
import { mapFields } from '@/forms/page/mapFields'
import { useForm } from '@/widgets/form/useForm'
import { DetailList } from './DetailList'

type Props = {
  section: OnboardSection
  /** Shown instead of the phone number in the record. */
  number?: string
  /** The buttons below it. */
  foot?: ReactNode
}

/** One section of a profile. It uses a form, which loads the lists that contain the names of stored choices. */
export function ProfileSection({ section, number, foot }: Props) {
  const { space } = useTheme()
  const page = useMemo(() => {
    // The first item of a list would be only a suggestion, and not the user's data.
    const rows = mapFields(section.page.page_field_configuration, () => ({ defaultFirstSelected: false }))
    return { ...section.page, page_field_configuration: rows }
  }, [section])
  const form = useForm(page, {})
  const [, redraw] = useReducer((count: number) => count + 1, 0)
  useEffect(() => {
    const names = form.rows.flatMap(({ row }) => row.map(({ options }) => options.name ?? ''))
    const ends = names.map((name) => form.find(name)?.subscribe(redraw))
    return () => ends.forEach((end) => end?.())
  }, [form])
  const rows = detailRows(form.rows.flatMap(({ row }) => row))
  return (
    <ScrollPage contentContainerStyle={{ paddingHorizontal: space(4), paddingVertical: space(2) }} foot={foot}>
      <DetailList rows={rows.map((row) => (row.name === 'PHONE' && number ? { ...row, value: number } : row))} />
    </ScrollPage>
  )
}
