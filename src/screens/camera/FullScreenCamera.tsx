import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { CameraButton } from '@/components/camera/CameraButton'
import { CameraStage } from '@/components/camera/CameraStage'
import { useCamera } from '@/components/camera/useCamera'
import { SafeView } from '@/components/layout/SafeView'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import type { Theme } from '@/components/theme'
import type { PickedFile } from '@/core/files/pickedFile'
import { useText } from '@/localisation/strings'
import { useReply } from '@/navigation/openForResult'
import { useParams } from '@/navigation/params'
import { launchInAppGallery } from '@/navigation/phone/pictures'
import { Frame } from './Frame'

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    panel: { backgroundColor: 'rgba(0, 0, 0, 0.6)', padding: space(4), paddingTop: space(2), gap: space(2) },
    note: { textAlign: 'center' },
    actions: { flexDirection: 'row', justifyContent: 'space-evenly' },
  })

/** Photographs a document or a face, and returns the photo to the screen that opened the camera. */
export function FullScreenCamera() {
  const { cameraTypeIsFront: isFront = false, size, ...params } = useParams('FullScreenCamera')
  const { isGalleryPickAvailable: hasGallery = !isFront } = params
  const styles = useStyles(makeStyles)
  const text = useText()
  const camera = useCamera()
  const reply = useReply<'FullScreenCamera'>()
  const [hasFlash, setFlash] = useState(false)

  async function replyWith(photo: Promise<PickedFile | undefined>) {
    const file = await photo
    if (file) reply(file)
  }

  return (
    <SafeView>
      <CustomToolbar
        title={text(isFront ? 'fileUpload.takeSelfiePageTitle' : 'fileUpload.takePhotoPageTitle')}
        isBack
        isCorner={false}
      />
      <CameraStage camera={camera} isFront={isFront} hasFlash={hasFlash} frame={<Frame isFace={isFront} />}>
        <View style={styles.panel}>
          <TextView isWording color="white" style={styles.note} testLabel="tvTtitleCaptureNote">
            {params.cameraNote ?? text(isFront ? 'lbl.alignFace' : 'lbl.alignId')}
          </TextView>
          <View style={styles.actions}>
            <CameraButton
              icon="ic_flash"
              label={text('camera.flash')}
              isOn={hasFlash}
              onPress={() => setFlash(!hasFlash)}
              testLabel="itbFlashCamera"
            />
            {hasGallery && (
              <CameraButton
                icon="ic_gallery"
                label={text('fileUpload.chooseFromLibraryButtonTitle')}
                onPress={() => void replyWith(launchInAppGallery({ size }))}
                testLabel="itbGalleryCamera"
              />
            )}
          </View>
          <Button
            title={text(isFront ? 'fileUpload.takeSelfieButtonTitle' : 'fileUpload.takePhotoButtonTitle')}
            disabled={!camera.isReady}
            isDisableAfterClick={false}
            onPress={() => void replyWith(camera.capture(size))}
            testLabel="btnCapture"
          />
        </View>
      </CameraStage>
    </SafeView>
  )
}
