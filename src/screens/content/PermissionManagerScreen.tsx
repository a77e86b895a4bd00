import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { Configuration } from '@/core/constants'
import { useParams } from '@/navigation/params'
import { FormComponent } from '@/widgets/form/FormComponent'
import { useForm, usePage } from '@/widgets/form/useForm'
import { LoadedPage } from '@/widgets/form/LoadedPage'

/** Its switches do at once what they say, so nothing is sent. */
function Permissions({ layout }: { layout: unknown }) {
  const page = usePage(layout)
  const form = useForm(page, {})
  return (
    <>
      <CustomToolbar title={page.page_title} description={page.page_description} isBack />
      <FormComponent form={form} />
    </>
  )
}

/** What the app may use of the phone, and whether a finger or a face opens it. */
export function PermissionManagerScreen() {
  const { page_id = Configuration.ManagePermission } = useParams('PermissionManagerScreen')
  return (
    <LoadedPage type="GET_PERMISSION_MANAGER_CONFIGURATION" page_id={page_id}>
      {(layout) => <Permissions layout={layout} />}
    </LoadedPage>
  )
}
