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

/** How long somebody who can't see the picture tries to meet the code with it, in milliseconds. */
const PATIENCE = 15_000

/** Pages that the bank may offer beside the camera. Their addresses are the app's own. */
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
  /** Hears of each code, again and again as long as the camera sees it. A picked picture without one gives "". */
  onCode: (text: string, isPicked: boolean) => void
  /** The camera has begun to look for codes, or does so again: after an alert, or after another screen. */
  onLook?: () => void
  height?: DimensionValue
  showFlash?: boolean
  QRCodeFromGallary?: boolean
  isNFC?: Switched
  /** The national scheme's logo, and a button for those who have no code at hand. */
  showMMLogo?: boolean
  /** Whom one pays can be typed, too. */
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
    scheme: { alignItems: 'center' },
  })

/** Looks for QR codes through the camera or in a picture. What they mean is for others to say. */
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
  const { uiColors } = useTheme()
  const styles = useStyles(makeStyles)
  const text = useText()
  const { width } = useAppWindow()
  const camera = useCamera()
  const [isLit, setLit] = useState(false)
  const [isPicking, setPicking] = useState(false)
  // Nobody sees what a code would do behind an alert, or behind the gallery, which leaves the camera on.
  const isCovered = useValue(overlays).length > 0 || isPicking
  const isLooking = camera.isReady && !isCovered
  const tellLook = useEffectEvent(() => onLook?.())
  const guide = useEffectEvent(() => say(text('scanner.aim')))
  const tellOtherWays = useEffectEvent(() => {
    const ways = [QRCodeFromGallary && text('scanner.orPicture'), onManualDetailEnterPress && text('scanner.orByHand')]
    say(ways.filter(Boolean).join(' '))
  })
  useEffect(() => {
    if (!isLooking) return
    tellLook()
    guide()
    const clock = setTimeout(() => tellOtherWays(), PATIENCE)
    return () => clearTimeout(clock)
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
        frame={<CornerFrame width={0.55 * width} height={0.55 * width} color={uiColors.accentBackground} />}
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
              {offered.map(({ title, params }, place) => (
                <Button
                  key={title}
                  title={text(title)}
                  isSmall
                  isDisableAfterClick={false}
                  onPress={() => navigate('FormScreenNew', params)}
                  testLabel={`btnCam${place}`}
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
          <View style={[styles.band, styles.scheme]}>
            <SchemeLogo />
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
