import { useRef, useState } from 'react'
import type { ComponentRef } from 'react'
import { StyleSheet, View } from 'react-native'
import type { ViewStyle } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { FieldHeader } from '@/components/fields/FieldHeader'
import type { FieldHeaderProps } from '@/components/fields/FieldHeader'
import { Centre } from '@/components/overlays/Frames'
import { OwnedOverlay } from '@/components/overlays/OwnedOverlay'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { plainWords } from '@/core/text/markup'
import type { PickedFile } from '@/core/files/pickedFile'
import { useText } from '@/localisation/strings'
import { importPicture } from '@/navigation/phone/pictures'
import { captureView } from '@/platform/files/capture'
import { PenLine } from '@/platform/views/penLine'
import { useStrokes } from './useStrokes'

/** Otherwise, two fingers would zoom the page in browsers. */
const still = { touchAction: 'none' } as ViewStyle

const makeStyles = ({ uiColors, radius, space }: Theme) =>
  StyleSheet.create({
    pad: {
      width: '90%',
      height: '40%',
      minHeight: 260,
      padding: space(3),
      gap: space(2),
      borderRadius: radius.card,
      backgroundColor: uiColors.background,
    },
    edge: { flex: 1, borderWidth: 1, borderColor: uiColors.border, borderRadius: radius.field, overflow: 'hidden' },
    /** Without the border, which isn't part of the signature. White in dark mode, too, as it is sent to the bank. */
    area: { flex: 1, backgroundColor: uiColors.white, userSelect: 'none', ...still },
    drawing: { pointerEvents: 'none' },
    buttons: { flexDirection: 'row', gap: space(2) },
    button: { flex: 1 },
  })

type Props = Pick<FieldHeaderProps, 'isRequired' | 'labelAlignment'> & {
  label: string
  onCancel: () => void
  /** Called without a file if the user has drawn nothing. */
  onDone: (file?: PickedFile) => void
}

/** The area on which the user signs. */
export function SignaturePad({ label, onCancel, onDone, ...look }: Props) {
  const { uiColors } = useTheme()
  const styles = useStyles(makeStyles)
  const text = useText()
  const area = useRef<ComponentRef<typeof View>>(null)
  const [{ width, height }, setSize] = useState({ width: 0, height: 0 })
  const { path, touches } = useStrokes()

  async function finish() {
    if (path === '') return onDone()
    const file = await importPicture(() => captureView(area), { prefix: 'Signature' })
    // If the picture couldn't be stored, the pad stays open, so that the user can try again.
    if (file) onDone(file)
  }

  return (
    <OwnedOverlay requestClose={onCancel}>
      <Centre aria-label={plainWords(label)}>
        <View style={styles.pad}>
          <FieldHeader {...look} label={label} titleLabel="tvFilePickerTitle" />
          <View style={styles.edge}>
            <View
              ref={area}
              collapsable={false} // otherwise Android has no view to capture
              onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}
              accessible
              role="img"
              aria-label={plainWords(label)}
              tabIndex={-1} // a key can't draw
              testID="signature"
              style={styles.area}
              {...touches}
            >
              <View style={styles.drawing}>
                <PenLine path={path} color={uiColors.black} width={width} height={height} />
              </View>
            </View>
          </View>
          <View style={styles.buttons}>
            <Button
              title={text('common.cancel')}
              variant="border"
              isSmall
              onPress={onCancel}
              testLabel="btnReset"
              style={styles.button}
            />
            <Button
              title={text('common.ok')}
              isSmall
              isDisableAfterClick={false}
              onPress={() => void finish()}
              testLabel="btnOk"
              style={styles.button}
            />
          </View>
        </View>
      </Centre>
    </OwnedOverlay>
  )
}
