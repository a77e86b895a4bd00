import { StyleSheet, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import type { Capture } from '@/components/layout/CaptureRegion'
import { PageFoot } from '@/components/layout/PageFoot'
import { parseClassName } from '@/components/parseClassName'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { getScreenAndParams } from '@/core/records/configured'
import { Receipt } from '@/core/constants'
import { readData } from '@/core/values/readers'
import { REFUND_PAGE } from '@/banking/payment/refuseMerchant'
import type { TransactionDetailLayout } from '@/banking/report/detailLayout'
import type { SavedData } from '@/forms/page/types'
import { navigate, openRoute } from '@/navigation/navigator'
import { ReceiptContext } from '@/widgets/receipt/context'
import { ReceiptActionBar } from '@/widgets/receipt/ReceiptActionBar'
import { DetailSection } from './DetailSection'
import type { DetailData } from './DetailSection'

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: space(2) },
    /** Two buttons in a row. A last single one fills its row. */
    button: { flexGrow: 1, flexBasis: '40%' },
    /** The foot has the margins. */
    bar: { paddingVertical: 0, paddingHorizontal: 0 },
  })

type Props = {
  footer: TransactionDetailLayout['footer_configuration']
  data: DetailData
  capture: Capture
}

const refund = ({ loadResponse }: SavedData) =>
  navigate('FormScreenNewMMQR', { page_id: REFUND_PAGE, responseBindFromObject: readData(loadResponse) })

/** The page's own fields, or else its buttons and the receipt's actions. */
export function DetailFooter({ footer = {}, data, capture }: Props) {
  const theme = useTheme()
  const styles = useStyles(makeStyles)
  const { enabled, classname, fieldConfiguration: rows, buttons = [], utilities } = footer
  if (enabled && rows) {
    return (
      <ReceiptContext value={{ capture, handlers: { refund: () => refund(data.context) }, isStored: true }}>
        <PageFoot>
          <View style={parseClassName(classname, theme)}>
            <DetailSection rows={rows} {...data} />
          </View>
        </PageFoot>
      </ReceiptContext>
    )
  }
  if (buttons.length === 0 && !utilities) return null
  return (
    <PageFoot>
      {buttons.length > 0 && (
        <View style={styles.buttons}>
          {buttons.map(({ label = '', screen_name }, index) => (
            <Button
              key={index}
              title={label}
              isSmall
              variant={index === 0 ? 'fill' : 'border'}
              onPress={() => getScreenAndParams(screen_name).screenName && openRoute(screen_name)}
              style={styles.button}
            />
          ))}
        </View>
      )}
      {utilities && (
        <ReceiptActionBar
          utilities={utilities}
          type={Receipt.Type.Detailed}
          status={Receipt.StatusDetailed.PENDING}
          capture={capture}
          rows={[data.context]}
          style={styles.bar}
        />
      )}
    </PageFoot>
  )
}
