import { useEffect } from 'react'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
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
  /** Looks for QR codes, not for a photo. */
  isScanner?: boolean
  /** Hears of the codes that it sees, again and again. */
  onCode?: (text: string) => void
  /** Over the picture, once there is one. */
  frame?: ReactNode
  /** Words and buttons at the bottom. They stay if there is no camera. */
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

/** What the camera sees, or why it sees nothing. It runs only while somebody looks at it. */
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
  // Each start and each lens has to become ready anew.
  useEffect(() => () => setReady(false), [access, isFront, setReady])

  const Lens = access === 'drawn' ? DrawnCamera : Camera
  const isOn = access === 'granted' || access === 'drawn'
  const isOff = access === 'refused' || access === 'missing'
  return (
    <View style={styles.stage}>
      {isOn && (
        <Lens
          key={String(isFront)}
          ref={lens}
          isFront={isFront}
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
