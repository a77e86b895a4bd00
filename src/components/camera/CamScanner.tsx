import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { DimensionValue } from 'react-native'
import { Configuration, UserAvatarType } from '@/core/constants'
import { useText } from '@/localisation/strings'
import { navigate, openRoute } from '@/navigation/navigator'
import { overlays } from '@/navigation/overlays/overlayStack'
import { useValue } from '@/navigation/value'
import { pickCode } from '@/navigation/phone/pictures'
import { say } from '@/platform/screen/announce'
import { useAppWindow } from '@/platform/screen/appWindow'
import { Button } from '../buttons/Button'
import { NfcWidget } from '../buttons/NfcWidget'
import { SchemeLogo } from '../pictures/SchemeLogo'
import { useStyles, useTheme } from '../theme'
import type { Theme } from '../theme'
import { CameraButton } from './CameraButton'
import { CameraStage } from './CameraStage'
import { CornerFrame } from './CornerFrame'
import { useCamera } from './useCamera'

type Switched = Readonly<{ enabled?: boolean; url?: string }>

/** In milliseconds. Then screen readers suggest other ways than the camera. */
const HINT_DELAY = 15_000

/** Pages that the bank may offer beside the camera. The app sets their ids. */
const shortcuts = [
  {
    name: 'showGenerateQRCode',
    title: 'service.generateQRCode',
    params: { page_id: Configuration.GenerateQRCode, userAvatarType: UserAvatarType.GenerateQRCode },
  },
  { name: 'showRequestMoney', title: 'service.requestMoney', params: { page_id: Configuration.RequestMoney } },
  {
    name: 'isExternalCashIN',
    title: 'service.cashInThroughAgentExternal',
    params: { page_id: Configuration.CashInThroughAgentExternal },
  },
] as const

type Props = Readonly<{ [Name in (typeof shortcuts)[number]['name']]?: Switched }> & {
  /** Called with each QR code, repeatedly while the camera sees it, and with "" for a chosen picture without one. */
  onCode: (text: string, isPicked: boolean) => void
  /** Called when the camera starts to look for codes, also after an alert or another screen. */
  onLook?: () => void
  height?: DimensionValue
  showFlash?: boolean
  QRCodeFromGallary?: boolean
  isNFC?: Switched
  /** Shows the national scheme's logo, and a button to type the details instead. */
  showMMLogo?: boolean
  /** Called when the user wants to type the receiver instead. */
  onManualDetailEnterPress?: () => void
}

const makeStyles = ({ uiColors, space }: Theme) =>
  StyleSheet.create({
    band: { backgroundColor: 'rgba(0, 0, 0, 0.6)', padding: space(2), gap: space(2) },
    row: { flexDirection: 'row', justifyContent: 'center', gap: space(4) },
    grid: { flexDirection: 'row', flexWrap: 'wrap', gap: space(2) },
    shortcut: { flexGrow: 1, flexBasis: '40%' },
    nothing: { display: 'none' },
    nfc: { backgroundColor: uiColors.background },
    manual: { alignItems: 'center' },
    /** On the picture, as on a shop's counter. Among the buttons, it looks like one of them. */
    scheme: { position: 'absolute', top: space(2) },
  })

/** Looks for QR codes with the camera or in a picture. The parent decides what they mean. */
export function CamScanner(props: Props) {
  const {
    onCode,
    onLook,
    height = '100%',
    showFlash,
    QRCodeFromGallary,
    isNFC,
    showMMLogo,
    onManualDetailEnterPress,
  } = props
  const { uiColors, size } = useTheme()
  const styles = useStyles(makeStyles)
  const text = useText()
  const { width, isFlat } = useAppWindow()
  const camera = useCamera()
  const [isLit, setLit] = useState(false)
  const [isPicking, setPicking] = useState(false)
  // Behind an alert or the gallery, which leave the camera on, the user wouldn't see what a code does.
  const isCovered = useValue(overlays).length > 0 || isPicking
  const isLooking = camera.isReady && !isCovered
  const reportLook = useEffectEvent(() => onLook?.())
  const guide = useEffectEvent(() => say(text('scanner.aim')))
  const suggestOtherWays = useEffectEvent(() => {
    const ways = [QRCodeFromGallary && text('scanner.orPicture'), onManualDetailEnterPress && text('scanner.orByHand')]
    say(ways.filter(Boolean).join(' '))
  })
  useEffect(() => {
    if (!isLooking) return
    reportLook()
    const cancel = guide()
    const clock = setTimeout(() => suggestOtherWays(), HINT_DELAY)
    return () => {
      // A code may have opened another screen before the words were said.
      cancel()
      clearTimeout(clock)
    }
  }, [isLooking])

  async function pick() {
    setPicking(true)
    const code = await pickCode().finally(() => setPicking(false))
    if (code !== undefined) onCode(code, true)
  }

  const hasTorch = showFlash && camera.isReady
  const offered = shortcuts.filter(({ name }) => props[name]?.enabled)
  return (
    <View style={{ height }}>
      <CameraStage
        camera={camera}
        isScanner
        hasFlash={isLit}
        onCode={isLooking ? (code) => onCode(code, false) : undefined}
        frame={
          <>
            {showMMLogo && !isFlat && (
              <View style={styles.scheme}>
                <SchemeLogo height={size(52)} />
              </View>
            )}
            <CornerFrame width={0.55 * width} height={0.55 * width} color={uiColors.accentBackground} />
          </>
        }
      >
        {(hasTorch || QRCodeFromGallary || offered.length > 0) && (
          <View style={styles.band}>
            <View style={[styles.row, !hasTorch && !QRCodeFromGallary && styles.nothing]}>
              {hasTorch && (
                <CameraButton
                  icon={isLit ? 'IC_FLASH_ON' : 'IC_FLASH_OFF'}
                  label={text('scanner.torch')}
                  isOn={isLit}
                  onPress={() => setLit(!isLit)}
                  testLabel="itbFlashOnOff"
                />
              )}
              {QRCodeFromGallary && (
                <CameraButton
                  icon="IC_GALLERY"
                  label={text('scanner.gallery')}
                  onPress={() => void pick()}
                  testLabel="itbGallery"
                />
              )}
            </View>
            <View style={[styles.grid, offered.length === 0 && styles.nothing]}>
              {offered.map(({ title, params }, index) => (
                <Button
                  key={title}
                  title={text(title)}
                  isSmall
                  isDisableAfterClick={false}
                  onPress={() => navigate('FormScreenNew', params)}
                  testLabel={`btnCam${index}`}
                  style={styles.shortcut}
                />
              ))}
            </View>
          </View>
        )}
        {isNFC?.enabled && (
          <View style={styles.nfc}>
            <NfcWidget onPress={() => isNFC.url && openRoute(isNFC.url)} />
          </View>
        )}
        {showMMLogo && (
          <View style={[styles.band, styles.manual]}>
            <Button
              title={text('common.mmqr.entermanuallydetail').trim()}
              variant="white"
              allCaps={false}
              isRound
              isDisableAfterClick={false}
              onPress={onManualDetailEnterPress}
            />
          </View>
        )}
      </CameraStage>
    </View>
  )
}
