import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { CameraWidget } from '@/components/camera/CameraWidget'
import { useCamera } from '@/components/camera/useCamera'
import { ImageTextButton } from '@/components/buttons/ImageTextButton'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { fileState } from '@/forms/page/fileState'
import { useText } from '@/localisation/strings'
import { useField } from '../field'
import type { WidgetProps } from '../field'
import { maxPhotoSize } from './maxPhotoSize'
import { StoredFrame } from './StoredFrame'
import { useAddFile } from './useAddFile'

const makeStyles = ({ uiColors, radius, shadow, size, space }: Theme) => {
  const shutter = size(60)
  return StyleSheet.create({
    field: { flexGrow: 1 },
    camera: { flexGrow: 1, flexBasis: size(280), borderRadius: radius.card, overflow: 'hidden' },
    next: { marginTop: space(1) },
    shutter: {
      marginTop: space(1),
      alignSelf: 'center',
      alignItems: 'center',
      width: shutter,
      height: shutter,
      borderRadius: shutter / 2,
      backgroundColor: uiColors.accentBackground,
      boxShadow: shadow.button,
    },
  })
}

/** The camera is part of the page, and is replaced by the picture, which the user can check before it is sent. */
export function FullScreenFile({ style }: WidgetProps) {
  const { options, remove, hasNextAction, pressNext } = useField()
  const { file, allowBrowse, isDisabled, isEnabledFrontCamera = false } = options
  const [isFront, setFront] = useState(isEnabledFrontCamera)
  const { icon } = useTheme()
  const styles = useStyles(makeStyles)
  const text = useText()
  const camera = useCamera()
  const size = maxPhotoSize(options)

  const addFile = useAddFile()
  const capture = async () => addFile(await camera.capture(size))

  return (
    <StoredFrame style={[styles.field, style]}>
      {(file || !isDisabled) && (
        <View style={styles.camera}>
          <CameraWidget
            camera={camera}
            isFront={isFront}
            onSwitchLens={() => setFront(!isFront)}
            allowBrowse={allowBrowse}
            size={size}
            onImageResult={addFile}
            uri={file?.uri}
            onCancelImage={isDisabled ? undefined : remove}
          />
        </View>
      )}
      {!file && !isDisabled && (
        <ImageTextButton
          label={text(isFront ? 'fileUpload.takeSelfieButtonTitle' : 'fileUpload.takePhotoButtonTitle')}
          icon="IC_CAMERA"
          iconSize={icon.tile}
          color="white"
          disabled={!camera.isReady}
          onPress={() => void capture()}
          testLabel="itbCloseSelectedImage"
          style={styles.shutter}
        />
      )}
      {fileState(options) !== 'none' && hasNextAction() && (
        <Button title={text('common.next')} onPress={() => void pressNext()} testLabel="btnNext" style={styles.next} />
      )}
    </StoredFrame>
  )
}
