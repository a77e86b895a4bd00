import { useCallback, useMemo, useState } from 'react'
import { SafeView } from '@/components/layout/SafeView'
import { ListLoader } from '@/components/states/ListLoader'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { ReportComponentType } from '@/core/constants'
import type { HistoryRow } from '@/core/records/serviceNames'
import { readOwn } from '@/core/values/objects'
import { readText } from '@/core/values/readers'
import { fillPage } from '@/banking/payment/fillPage'
import { firstFilter, openFilter } from '@/banking/report/filter'
import type { ReportLayout } from '@/banking/report/layout'
import { assignValue } from '@/forms/page/assignValue'
import { mapFields } from '@/forms/page/mapFields'
import { currentRows } from '@/forms/open/currentRows'
import { parseResponse } from '@/forms/page/parseResponse'
import { readFields } from '@/forms/request/readFields'
import { text } from '@/localisation/strings'
import { goBack, openRoute } from '@/navigation/navigator'
import { useParams } from '@/navigation/params'
import type { RouteParams } from '@/navigation/routes'
import { ensurePermission } from '@/navigation/phone/permissions'
import { useGeoLocation } from '@/navigation/phone/useGeoLocation'
import { pageButton } from '@/widgets/report/ReportList'
import { ReportListPage } from './ReportListPage'
import type { ListPreset } from './preset'

const isNearby = ({ componentType }: RouteParams['ManageUserScreen']) => componentType === 'NEARBYAGENT'

/** Opens the user's profile, or another screen that the page configures. */
const openUser =
  ({ action: { view } }: ReportLayout) =>
  ({ UserEntityId, UserAccountIdentifier }: HistoryRow) =>
    openRoute(readText(view.screen_name), {
      userEntityId: UserEntityId,
      userIdentifier: UserAccountIdentifier,
      transactionPageId: readText(view.transaction_page_id) ?? '',
      isManageUser: true,
    })

/** The bank gets this if the phone's location is unknown. */
const UNKNOWN_LOCATION = '0 0'

/** The filter has only custom fields, which can be filled with the location. */
const withLocation =
  (geoLocation: string, lacksLocation: boolean) =>
  (layout: ReportLayout): ReportLayout => ({
    ...layout,
    categories: [],
    customFields: fillPage({ ...parseResponse([]), page_field_configuration: layout.customFields }, { geoLocation })
      .page_field_configuration,
    showsCustomFields: layout.showsCustomFields && layout.hasServiceFilter,
    noRecord: lacksLocation
      ? { message: text('message.enableLocation'), hasPicture: true, picture: undefined }
      : layout.noRecord,
  })

function presetOf(params: RouteParams['ManageUserScreen'], geoLocation: string, locate: () => void): ListPreset {
  const { filter: values = {} } = params
  const lacksLocation = isNearby(params) && geoLocation === UNKNOWN_LOCATION
  return {
    type: isNearby(params) ? ReportComponentType.COMPONENT_TYPE_NEAR_BY : ReportComponentType.COMPONENT_TYPE_AGENTLIST,
    filterIcon: 'ic_filter_icon',
    adapt: withLocation(geoLocation, lacksLocation),
    add: (layout, rows) =>
      lacksLocation && rows.length === 0
        ? { title: text('common.tryAgain'), onPress: locate }
        : pageButton(layout, true),
    first: (layout) => ({
      ...firstFilter(layout),
      fields: mapFields(layout.customFields, ({ input_type, options }) => {
        const value = readOwn(values, options.name ?? '')
        // "Clear" still resets the fields to the page's own values.
        return value === undefined
          ? {}
          : { ...assignValue(input_type, options, value), defaultValue: options.defaultValue }
      }),
    }),
    clear: (layout) => firstFilter(layout),
    request: ({ filter, user }) => readFields('filter', currentRows(openFilter(filter).fields.rows).flat(), user),
    actions: (layout) => ({ view: 'enabled' in layout.action.view ? openUser(layout) : undefined }),
    leave: goBack,
  }
}

function ManagedUsers({ onLocate }: { onLocate: () => void }) {
  const params = useParams('ManageUserScreen')
  const geoLocation = useGeoLocation(isNearby(params))
  const preset = useMemo(
    () => geoLocation !== undefined && presetOf(params, geoLocation || UNKNOWN_LOCATION, onLocate),
    [params, geoLocation, onLocate],
  )
  if (preset) return <ReportListPage page_id={params.page_id ?? ''} preset={preset} />
  return (
    <SafeView>
      <CustomToolbar showsKnownTitle isBack />
      <ListLoader />
    </SafeView>
  )
}

/** The users whom the user manages, or the agents nearby. */
export function ManageUserScreen() {
  const [attempt, setAttempt] = useState(0)
  // The agents nearby depend on the location, so the list opens again after the user has allowed it.
  const locate = useCallback(
    () => void ensurePermission('Location').then((isAllowed) => isAllowed && setAttempt((count) => count + 1)),
    [],
  )
  return <ManagedUsers key={attempt} onLocate={locate} />
}
