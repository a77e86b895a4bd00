import { useEffect, useRef } from 'react'
import type { ComponentRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { spokenLabel } from '@/components/fields/FieldFrame'
import { useFieldBox } from '@/components/fields/fieldBox'
import { Picture } from '@/components/pictures/Picture'
import { ImageTextButton } from '@/components/buttons/ImageTextButton'
import { TextView } from '@/components/text/TextView'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { formatFileSize } from '@/core/text/formats'
import { plainWords } from '@/core/text/markup'
import { fileState, isFullScreen } from '@/forms/page/fileState'
import { wordsOf } from '@/localisation/localised'
import { useText } from '@/localisation/strings'
import { launchInAppCamera } from '@/navigation/phone/pictures'
import { focusControl } from '@/platform/screen/readerFocus'
import { useField } from '../field'
import type { WidgetProps } from '../field'
import { FullScreenFile } from './FullScreenFile'
import { maxPhotoSize } from './maxPhotoSize'
import { StoredFrame } from './StoredFrame'
import { useAddFile } from './useAddFile'

const makeStyles = ({ uiColors, radius, size, space }: Theme) =>
  StyleSheet.create({
    empty: { justifyContent: 'center', minHeight: size(80), borderStyle: 'dashed' },
    file: {
      flex: 1,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'flex-start',
      gap: space(2),
      paddingVertical: space(1),
    },
    thumb: { borderRadius: radius.field, overflow: 'hidden', backgroundColor: uiColors.chip },
    words: { flexShrink: 1 },
  })

/** A photo of a document, or a selfie, for the bank. */
export const FilePicker = (props: WidgetProps) =>
  isFullScreen(useField().options) ? <FullScreenFile {...props} /> : <PhotoField {...props} />

function PhotoField({ style }: WidgetProps) {
  const { options, remove } = useField()
  const addFile = useAddFile()
  const { file, isDisabled, error, isEnabledFrontCamera: isSelfie = false } = options
  const { size, icon } = useTheme()
  const styles = useStyles(makeStyles)
  const box = useFieldBox({ error, isDisabled })
  const text = useText()
  const label = spokenLabel(options)
  const chooser = useRef<ComponentRef<typeof View>>(null)
  const isDeleted = useRef(false)
  // The pressed button is gone, so keyboards and screen readers continue at the one that takes a new photo.
  useEffect(() => {
    if (!isDeleted.current || !chooser.current) return
    isDeleted.current = false
    focusControl(chooser.current)
  })

  function deleteFile() {
    isDeleted.current = true
    remove()
  }

  async function pick() {
    addFile(
      await launchInAppCamera({
        cameraTypeIsFront: isSelfie,
        cameraNote: options.cameraNote,
        isGalleryPickAvailable: !isSelfie && !options.isHideGalleryPick,
        size: maxPhotoSize(options),
      }),
    )
  }

  if (fileState(options) === 'none') {
    const words = text(isSelfie ? 'fileUpload.takeSelfieButtonTitle' : 'fileUpload.chooseFile')
    return (
      <StoredFrame style={style}>
        <TouchableButton
          ref={chooser}
          label={`${label}, ${plainWords(words)}`}
          disabled={isDisabled}
          onPress={() => void pick()}
          style={[box, styles.empty]}
        >
          <TextView
            isWording
            weight="semibold"
            color={isDisabled ? 'textDisabled' : 'accentText'}
            testLabel="tvChooseFile"
          >
            {words}
          </TextView>
        </TouchableButton>
      </StoredFrame>
    )
  }
  const name = file?.fileName ?? wordsOf(options.updatedValue)
  return (
    <StoredFrame style={style}>
      <View style={box}>
        <TouchableButton
          label={`${label}, ${name}`}
          disabled={isDisabled}
          onPress={() => void pick()}
          style={styles.file}
        >
          {file && (
            <View style={styles.thumb}>
              <Picture source={file.uri} width={size(50)} height={size(50)} fit="cover" />
            </View>
          )}
          <View style={styles.words}>
            <TextView weight="semibold" numberOfLines={2} testLabel="tvSelectedVal">
              {name}
            </TextView>
            {file && (
              <TextView kind="caption" color="textMuted" testLabel="tvFileSize">
                {formatFileSize(file.fileSize)}
              </TextView>
            )}
          </View>
        </TouchableButton>
        {!isDisabled && (
          <ImageTextButton
            label={`${text('common.delete')}, ${label}`}
            icon="IC_DELETE"
            iconSize={icon.row}
            color="textMuted"
            onPress={deleteFile}
            testLabel="itbDeleteFile"
          />
        )}
      </View>
    </StoredFrame>
  )
}
