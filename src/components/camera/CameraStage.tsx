import { useEffect } from 'react'
import type { ReactNode } from 'react'
import { Platform, StyleSheet, View } from 'react-native'
import { useText } from '@/localisation/strings'
import { Camera } from '@/platform/views/camera'
import { Button } from '../buttons/Button'
import { WaitingDots } from '../states/WaitingDots'
import { SpokenView } from '../states/SpokenView'
import { TextView } from '../text/TextView'
import { useStyles } from '../theme'
import type { Theme } from '../theme'
import { DrawnCamera } from './DrawnCamera'
import { useAccess } from './useAccess'
import type { CameraControl } from './useCamera'

type Props = {
  camera: CameraControl
  /** For a selfie. */
  isFront?: boolean
  hasFlash?: boolean
  /** For QR codes instead of photos. */
  isScanner?: boolean
  /** Called with each QR code, repeatedly while the camera sees it. */
  onCode?: (text: string) => void
  /** Drawn over the picture when the camera is ready. */
  frame?: ReactNode
  /** Texts and buttons at the bottom. They are visible without a camera, too. */
  children?: ReactNode
}

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    stage: { flex: 1, backgroundColor: 'black', overflow: 'hidden' },
    middle: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: space(2) },
    centred: { textAlign: 'center' },
    reason: { alignItems: 'center', gap: space(2), paddingHorizontal: space(4) },
  })

/** Why there is no picture, and how to get one. */
function Reason({ isRefused, onRetry }: { isRefused: boolean; onRetry: () => void }) {
  const styles = useStyles(makeStyles)
  const text = useText()
  const reason = text(isRefused ? 'permissions.camera.accessDescription' : 'camera.missing')
  return (
    <SpokenView words={reason} style={styles.reason}>
      {isRefused && (
        <TextView
          isWording
          kind="heading"
          weight="bold"
          color="white"
          style={styles.centred}
          testLabel="tvCameraAccess"
        >
          {text('permissions.camera.title')}
        </TextView>
      )}
      <TextView isWording color="white" style={styles.centred} testLabel="tvCameraAccessDescription">
        {reason}
      </TextView>
      <Button
        title={text(isRefused ? 'permissions.grant' : 'common.tryAgain')}
        isSmall
        isDisableAfterClick={false}
        onPress={onRetry}
        testLabel="btnCamPermission"
      />
    </SpokenView>
  )
}

/** Shows the camera's picture, or why there is none. The camera runs only while the user sees it. */
export function CameraStage({
  camera,
  isFront = false,
  hasFlash = false,
  isScanner = false,
  onCode,
  frame,
  children,
}: Props) {
  const { isReady, setReady, lens } = camera
  const { access, retry, fail } = useAccess(!isScanner)
  const styles = useStyles(makeStyles)
  // After each start, and with another lens, the camera has to become ready again.
  useEffect(() => () => setReady(false), [access, isFront, setReady])

  const Lens = access === 'drawn' ? DrawnCamera : Camera
  const isOn = access === 'granted' || access === 'drawn'
  const isOff = access === 'refused' || access === 'missing'
  return (
    <View style={styles.stage}>
      {isOn && (
        <Lens
          // Android's views share one camera: the removed one could switch off that of the new one.
          key={Platform.OS === 'android' ? undefined : String(isFront)}
          ref={lens}
          isFront={isFront}
          isScanner={isScanner}
          hasFlash={hasFlash}
          onCode={onCode}
          onReady={() => setReady(true)}
          onFailure={fail}
        />
      )}
      <View style={styles.middle}>
        {isOff ? (
          <Reason isRefused={access === 'refused'} onRetry={retry} />
        ) : isReady ? (
          frame
        ) : (
          <WaitingDots color="white" />
        )}
      </View>
      {children}
    </View>
  )
}
