import { useMemo, useRef } from 'react'
import type { ComponentRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { CaptureRegion, InPicture } from '@/components/layout/CaptureRegion'
import { PageFoot } from '@/components/layout/PageFoot'
import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { ListEmptyComponent } from '@/components/states/ListEmptyComponent'
import { ListLoader } from '@/components/states/ListLoader'
import { SafeView } from '@/components/layout/SafeView'
import { ScrollPage } from '@/components/layout/ScrollPage'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { Configuration, Receipt } from '@/core/constants'
import { getScreenAndParams } from '@/core/records/configured'
import { getValueUsingKey } from '@/core/values/paths'
import { readAny, readList, readRecord, readText } from '@/core/values/readers'
import { isRecord } from '@/core/values/objects'
import { readUtilities } from '@/forms/options/receiptOptions'
import { valuesForNextScreen } from '@/forms/request/valuesForNextScreen'
import { getTitle } from '@/localisation/localised'
import { openRoute } from '@/navigation/navigator'
import { useParams } from '@/navigation/params'
import { useLoaded } from '@/navigation/loading/useLoaded'
import { useAppWindow } from '@/platform/screen/appWindow'
import { AppCache } from '@/store/preferences'
import { ReceiptActionBar } from '@/widgets/receipt/ReceiptActionBar'
import { receiptOf } from './receiptOf'
import type { TransactionViewFieldMap } from './receiptOf'
import { TransactionReceipt } from './TransactionReceipt'

const readActions = readList(readRecord({ label: readAny, screenName: readText, isDisabled: readAny }))

/** Returns nothing if the page doesn't configure where the receipt's values are in the record. */
function readLayout(layout: unknown) {
  const view = getValueUsingKey('view_configuration', layout)
  if (!isRecord(view) || !isRecord(view.field_configuration)) return undefined
  const paths = Object.entries(view.field_configuration).map(([name, path]) => [name, readText(path) ?? ''])
  return {
    map: Object.fromEntries(paths) as TransactionViewFieldMap,
    actions: (readActions(view.action_configuration) ?? []).filter(({ isDisabled }) => isDisabled === false),
    utilities: readUtilities(getValueUsingKey('utilities', layout)),
  }
}

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    fill: { flex: 1 },
    actions: { flexDirection: 'row', flexWrap: 'wrap', gap: space(2) },
    /** Two buttons in a row. A last single one fills its row. */
    action: { flexGrow: 1, flexBasis: '40%' },
  })

/** The receipt of a past payment, or of a request. */
export function TransactionDetailViewScreen() {
  const params = useParams('TransactionDetailViewScreen')
  const { response, page_id = Configuration.TransactionDetails, componentType, type = Receipt.Type.Detailed } = params
  const user = params.userIdentifier ?? AppCache.get('LOGINUSERNAME')
  const { status, answer, reason, reload } = useLoaded('GET_TRANSACTION_CONFIGURATION', page_id)
  const region = useRef<ComponentRef<typeof CaptureRegion>>(null)
  const styles = useStyles(makeStyles)
  const { isLow } = useAppWindow()

  const layout = useMemo(
    () => (status === 'ready' ? readLayout(getValueUsingKey('data.layout_data', answer)) : undefined),
    [status, answer],
  )
  const receipt = layout && receiptOf(response, layout.map, { user, componentType })

  /** Passes on this screen's parameters. Those in the button's route replace them. */
  function openAction(screenName = '') {
    if (getScreenAndParams(screenName).screenName)
      openRoute(screenName, { ...params, responseBindFromObject: valuesForNextScreen(screenName, receipt?.record) })
  }

  const bar = layout && receipt && (
    <ReceiptActionBar
      utilities={layout.utilities}
      type={type}
      status={receipt.status.detailed}
      capture={async () => (await region.current?.capture()) ?? ''}
      rows={[receipt.record]}
    />
  )
  const buttons = layout && receipt?.hasActions && layout.actions.length > 0 && (
    <PageFoot>
      <View style={styles.actions}>
        {layout.actions.map(({ label, screenName }, index) => (
          <Button
            key={index}
            title={getTitle(label)}
            isSmall
            variant={index === 0 ? 'fill' : 'border'}
            onPress={() => openAction(screenName)}
            testLabel={`btn${getTitle(label)}`}
            style={styles.action}
          />
        ))}
      </View>
    </PageFoot>
  )
  // On small phones, the bar scrolls with the receipt, as it does below a new one. Otherwise it hides the last lines.
  const foot = isLow ? (
    buttons
  ) : (
    <>
      {bar}
      {buttons}
    </>
  )

  return (
    <SafeView>
      <CustomToolbar isBack />
      {status === 'loading' && <ListLoader />}
      {status !== 'loading' && !layout && <CouldNotLoad reason={reason} onRetry={reload} />}
      {layout && !receipt && <ListEmptyComponent descriptions="" />}
      {layout && receipt && (
        <View style={styles.fill}>
          <ScrollPage foot={foot}>
            <CaptureRegion ref={region}>
              <TransactionReceipt {...receipt} />
              <InPicture>{() => buttons}</InPicture>
            </CaptureRegion>
            {isLow && bar}
          </ScrollPage>
        </View>
      )}
    </SafeView>
  )
}
