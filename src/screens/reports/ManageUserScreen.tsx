import { useMemo } from 'react'
import { SafeView } from '@/components/layout/SafeView'
import { ListLoader } from '@/components/states/ListLoader'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { ReportComponentType } from '@/core/constants'
import type { HistoryRow } from '@/core/records/serviceNames'
import { asText } from '@/core/values/convert'
import { readOwn } from '@/core/values/objects'
import { readText } from '@/core/values/readers'
import { fillPage } from '@/banking/payment/fillPage'
import { firstFilter } from '@/banking/report/filter'
import type { ReportLayout } from '@/banking/report/layout'
import { assignValue } from '@/forms/page/assignValue'
import { mapFields } from '@/forms/page/mapFields'
import { parseResponse } from '@/forms/page/parseResponse'
import { readFields } from '@/forms/request/readFields'
import { goBack, openRoute } from '@/navigation/navigator'
import { useParams } from '@/navigation/params'
import type { RouteParams } from '@/navigation/routes'
import { openDirections } from '@/navigation/phone/openDirections'
import { useGeoLocation } from '@/navigation/phone/useGeoLocation'
import { ListPage } from './ListPage'
import type { ListPreset } from './preset'

const isNearby = ({ componentType }: RouteParams['ManageUserScreen']) => componentType === 'NEARBYAGENT'

/** The app's maps lead there. A record without both numbers stands nowhere. */
function navigateToDistance({ GEOLOCATION }: HistoryRow) {
  const [latitude = '', longitude = ''] = asText(GEOLOCATION ?? '').split(' ')
  if ([latitude, longitude].every((degrees) => degrees !== '' && Number.isFinite(Number(degrees))))
    void openDirections({ latitude, longitude })
}

/** Opens the profile, or whatever else the page names. */
const openUser =
  ({ action: { view } }: ReportLayout) =>
  ({ UserEntityId, UserAccountIdentifier }: HistoryRow) =>
    openRoute(readText(view.screen_name), {
      userEntityId: UserEntityId,
      userIdentifier: UserAccountIdentifier,
      transactionPageId: readText(view.transaction_page_id) ?? '',
      isManageUser: true,
    })

/** The filter has fields alone, which know the user and where they are. */
const withPlace =
  (geoLocation: string) =>
  (layout: ReportLayout): ReportLayout => ({
    ...layout,
    categories: [],
    customFields: fillPage({ ...parseResponse([]), page_field_configuration: layout.customFields }, { geoLocation })
      .page_field_configuration,
    showsCustomFields: layout.showsCustomFields && layout.hasServiceFilter,
    noRecord: layout.noRecord ?? { message: 'common.noRecordsFound', hasPicture: true, picture: undefined },
  })

function presetOf(params: RouteParams['ManageUserScreen'], geoLocation: string): ListPreset {
  const { filter: given = {} } = params
  return {
    type: isNearby(params) ? ReportComponentType.COMPONENT_TYPE_NEAR_BY : ReportComponentType.COMPONENT_TYPE_AGENTLIST,
    adapt: withPlace(geoLocation),
    first: (layout) => ({
      ...firstFilter(layout),
      fields: mapFields(layout.customFields, ({ input_type, options }) => {
        const value = readOwn(given, options.name ?? '')
        // "Clear" still returns to the page's own values.
        return value === undefined
          ? {}
          : { ...assignValue(input_type, options, value), defaultValue: options.defaultValue }
      }),
    }),
    clear: (layout) => firstFilter(layout),
    request: ({ filter, user }) =>
      readFields(
        'filter',
        filter.fields.flatMap(({ row }) => row),
        user,
      ),
    actions: (layout) => ({
      view: isNearby(params) ? navigateToDistance : 'enabled' in layout.action.view ? openUser(layout) : undefined,
    }),
    leave: goBack,
  }
}

/** The users in somebody's care, or the agents near by. */
export function ManageUserScreen() {
  const params = useParams('ManageUserScreen')
  const geoLocation = useGeoLocation(isNearby(params))
  const preset = useMemo(
    () => geoLocation !== undefined && presetOf(params, geoLocation || '0 0'),
    [params, geoLocation],
  )
  if (preset) return <ListPage page_id={params.page_id ?? ''} preset={preset} />
  return (
    <SafeView>
      <CustomToolbar isBack />
      <ListLoader />
    </SafeView>
  )
}
