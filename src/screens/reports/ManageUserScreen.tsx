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
import { ReportListPage } from './ListPage'
import type { ListPreset } from './preset'

const isNearby = ({ componentType }: RouteParams['ManageUserScreen']) => componentType === 'NEARBYAGENT'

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

/** What the bank is told by a phone that doesn't know its place. */
const NOWHERE = '0 0'

const empty = (message: string) => ({ message, hasPicture: true, picture: undefined })

/** The filter has fields alone, which know the user and where they are. */
const withPlace =
  (geoLocation: string, isLost: boolean) =>
  (layout: ReportLayout): ReportLayout => ({
    ...layout,
    categories: [],
    customFields: fillPage({ ...parseResponse([]), page_field_configuration: layout.customFields }, { geoLocation })
      .page_field_configuration,
    showsCustomFields: layout.showsCustomFields && layout.hasServiceFilter,
    noRecord: isLost ? empty(text('message.enableLocation')) : (layout.noRecord ?? empty('common.noRecordsFound')),
  })

function presetOf(params: RouteParams['ManageUserScreen'], geoLocation: string, locate: () => void): ListPreset {
  const { filter: given = {} } = params
  const isLost = isNearby(params) && geoLocation === NOWHERE
  return {
    type: isNearby(params) ? ReportComponentType.COMPONENT_TYPE_NEAR_BY : ReportComponentType.COMPONENT_TYPE_AGENTLIST,
    adapt: withPlace(geoLocation, isLost),
    add: (layout, rows) =>
      isLost && rows.length === 0 ? { title: text('common.tryAgain'), onPress: locate } : pageButton(layout),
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
    request: ({ filter, user }) => readFields('filter', currentRows(openFilter(filter).fields.rows).flat(), user),
    actions: (layout) => ({ view: 'enabled' in layout.action.view ? openUser(layout) : undefined }),
    leave: goBack,
  }
}

function ManagedUsers({ onLocate }: { onLocate: () => void }) {
  const params = useParams('ManageUserScreen')
  const geoLocation = useGeoLocation(isNearby(params))
  const preset = useMemo(
    () => geoLocation !== undefined && presetOf(params, geoLocation || NOWHERE, onLocate),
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

/** The users in somebody's care, or the agents near by. */
export function ManageUserScreen() {
  const [attempt, setAttempt] = useState(0)
  // Without a place nobody knows who is near, so the list begins anew once it can be found.
  const locate = useCallback(
    () => void ensurePermission('Location').then((isAllowed) => isAllowed && setAttempt((count) => count + 1)),
    [],
  )
  return <ManagedUsers key={attempt} onLocate={locate} />
}
