import { useRef } from 'react'
import type { ComponentRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { CaptureRegion } from '@/components/layout/CaptureRegion'
import { SafeView } from '@/components/layout/SafeView'
import { ScrollPage } from '@/components/layout/ScrollPage'
import { LoadedView } from '@/components/states/LoadedView'
import { TextView } from '@/components/text/TextView'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { Configuration, Receipt } from '@/core/constants'
import { readAny, readList, readRecord, readText, readTrue } from '@/core/values/readers'
import { getValueUsingKey } from '@/core/values/paths'
import { sortArray } from '@/core/values/sortArray'
import { readUtilities } from '@/forms/options/receiptOptions'
import { useText } from '@/localisation/strings'
import { useLoaded } from '@/navigation/loading/useLoaded'
import { isCorvanta } from '@/platform/app/build'
import { titleRef } from '@/platform/screen/readerFocus'
import { useAppWindow } from '@/platform/screen/appWindow'
import { findDetail, useAccount } from '@/store/account'
import { getUserType } from '@/store/bindings'
import { ownQrText } from '@/store/person'
import { QrCode } from '@/widgets/display/QrCode'
import { ReceiptActionBar } from '@/widgets/receipt/ReceiptActionBar'

const makeStyles = ({ uiColors, radius, space }: Theme) =>
  StyleSheet.create({
    page: { alignItems: 'center', paddingHorizontal: space(4), paddingVertical: space(3), gap: space(4) },
    centred: { textAlign: 'center' },
    name: { textAlign: 'center', textTransform: 'capitalize' },
    frame: { padding: space(1), borderWidth: 1, borderColor: uiColors.accent, borderRadius: radius.card },
  })

/** Names with more letters are drawn smaller: the payer reads the whole name, and the QR code stays in sight. */
const LONG_NAME = 24

const readEntries = readList(readRecord({ key: readText, enabled: readTrue, isUsed: readAny, sort_order: readText }))

/** The keys to show, in the bank's order; undefined for an entry that isn't used. `isUsed` 0, 2 or blank means "used". */
function usedEntries(answer: unknown) {
  const entries = sortArray(readEntries(getValueUsingKey('data.layout_data.paramList', answer)) ?? [])
  const isInUse = ({ enabled, isUsed }: (typeof entries)[number]) => enabled && [0, 2].includes(Number(isUsed ?? 0))
  return entries.map((entry) => (isInUse(entry) ? entry.key : undefined))
}

/** The QR code that others scan to pay the user. */
export function MyQRCodeScreen() {
  const { space } = useTheme()
  const { width, height } = useAppWindow()
  const styles = useStyles(makeStyles)
  const text = useText()
  const region = useRef<ComponentRef<typeof CaptureRegion>>(null)
  const { account, status, reload } = useAccount()
  const page = useLoaded('GET_QRCODE_CONFIGURATION', isCorvanta ? Configuration.MyQR : { userType: getUserType() })
  const shown = usedEntries(page.answer)
  const [name, detail] = shown.slice(0, 2).map((key) => findDetail(account, key))
  // The QR code needs the account and the page.
  const loaded = page.status === 'ready' ? { status, reload: () => void reload() } : page
  const referral = shown.indexOf('referral_code')
  return (
    <SafeView>
      <CustomToolbar isBack />
      <LoadedView {...loaded} isEmpty={!shown.some(Boolean)}>
        <ScrollPage
          foot={
            <ReceiptActionBar
              utilities={readUtilities(getValueUsingKey('data.layout_data.utilities', page.answer))}
              type={Receipt.Type.Fresh}
              status={Receipt.Status.PENDING}
              capture={async () => (await region.current?.capture()) ?? ''}
              prefix="MyQRCode"
              style={{ paddingBottom: space(4) }}
            />
          }
        >
          <CaptureRegion ref={region} style={styles.page}>
            {!!name && (
              <TextView
                ref={titleRef}
                role="heading"
                kind={name.length > LONG_NAME ? 'heading' : 'title'}
                weight="bold"
                color="accentText"
                numberOfLines={3}
                style={styles.name}
                testLabel={`tv${shown[0]}`}
              >
                {name}
              </TextView>
            )}
            {!!detail && (
              <TextView weight="semibold" testLabel={`tv${shown[1]}`}>
                {detail}
              </TextView>
            )}
            {shown.includes('qr_code') && (
              <View style={styles.frame}>
                <QrCode text={ownQrText(account)} label={text('myqr.qrCode')} size={0.65 * Math.min(width, height)} />
              </View>
            )}
            {referral >= 0 && (
              <View>
                <TextView isWording color="textMuted" style={styles.centred} testLabel={`tvReferralCode${referral}`}>
                  {text('myqr.referenceCode')}
                </TextView>
                <TextView
                  kind="heading"
                  weight="bold"
                  color="accentText"
                  style={styles.centred}
                  testLabel={`tvReferralVal${referral}`}
                >
                  -
                </TextView>
              </View>
            )}
          </CaptureRegion>
        </ScrollPage>
      </LoadedView>
    </SafeView>
  )
}
