import { useMemo } from 'react'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { Configuration } from '@/core/constants'
import { mapFields } from '@/forms/page/mapFields'
import { useParams } from '@/navigation/params'
import { FormComponent } from '@/widgets/form/FormComponent'
import { useForm, usePage } from '@/widgets/form/useForm'
import { LoadedPage } from '@/widgets/form/LoadedPage'

/** Each switch takes effect at once, so the form is never submitted. */
function Permissions({ layout }: { layout: unknown }) {
  const page = usePage(layout)
  const lined = useMemo(
    () => ({
      ...page,
      page_field_configuration: mapFields(page.page_field_configuration, () => ({ separator: true })),
    }),
    [page],
  )
  const form = useForm(lined, {})
  return (
    <>
      <CustomToolbar title={page.page_title} description={page.page_description} isBack />
      <FormComponent form={form} />
    </>
  )
}

/** The app's permissions on the phone, and the login by fingerprint or face. */
export function PermissionManagerScreen() {
  const { page_id = Configuration.ManagePermission } = useParams('PermissionManagerScreen')
  return (
    <LoadedPage type="GET_PERMISSION_MANAGER_CONFIGURATION" page_id={page_id}>
      {(layout) => <Permissions layout={layout} />}
    </LoadedPage>
  )
}
