import { StyleSheet, View } from 'react-native'
import type { PickedFile } from '@/core/files/pickedFile'
import { useText } from '@/localisation/strings'
import { launchInAppGallery } from '@/navigation/phone/pictures'
import { Picture } from '../pictures/Picture'
import { useStyles } from '../theme'
import type { Theme } from '../theme'
import { CameraButton } from './CameraButton'
import { CameraStage } from './CameraStage'
import type { CameraControl } from './useCamera'

type Props = {
  camera: CameraControl
  isFront: boolean
  onSwitchLens: () => void
  /** Whether the user may choose a picture from the gallery. */
  allowBrowse?: boolean
  /** The largest allowed picture from the gallery, in bytes. */
  size?: number
  onImageResult: (file: PickedFile) => void
  /** The address of a picture that replaces the camera until the user removes it. */
  uri?: string
  onCancelImage?: () => void
}

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    picture: { flex: 1, backgroundColor: 'black' },
    close: { position: 'absolute', top: space(2), end: space(2) },
    buttons: { flexDirection: 'row', justifyContent: 'center', gap: space(4), padding: space(3) },
  })

/** A camera as part of a page. The parent has the button that takes the picture. */
export function CameraWidget(props: Props) {
  const { camera, isFront, onSwitchLens, allowBrowse = true, size, onImageResult, uri, onCancelImage } = props
  const styles = useStyles(makeStyles)
  const text = useText()

  async function pick() {
    const file = await launchInAppGallery({ size })
    if (file) onImageResult(file)
  }

  if (uri) {
    return (
      <View style={styles.picture}>
        <Picture source={uri} width="100%" height="100%" />
        {onCancelImage && (
          <View style={styles.close}>
            <CameraButton
              icon="IC_CLOSE_CAMERA"
              label={text('common.close')}
              onPress={onCancelImage}
              testLabel="itbCloseSelectedImage"
            />
          </View>
        )}
      </View>
    )
  }
  return (
    <CameraStage camera={camera} isFront={isFront}>
      <View style={styles.buttons}>
        <CameraButton
          icon="IC_REFRESH"
          label={text('camera.switchLens')}
          onPress={onSwitchLens}
          testLabel="itbRotateCamera"
        />
        {allowBrowse && (
          <CameraButton
            icon="IC_CAMERAVIEW_GALLERY"
            label={text('fileUpload.chooseFromLibraryButtonTitle')}
            onPress={() => void pick()}
            testLabel="itbOpenGallery"
          />
        )}
      </View>
    </CameraStage>
  )
}
