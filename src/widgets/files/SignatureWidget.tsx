import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { useFieldBox } from '@/components/fields/fieldBox'
import { spokenLabel } from '@/components/fields/FieldFrame'
import { Picture } from '@/components/pictures/Picture'
import { TextView } from '@/components/text/TextView'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import type { PickedFile } from '@/core/files/pickedFile'
import { wordsOf } from '@/localisation/localised'
import { useField } from '../field'
import type { WidgetProps } from '../field'
import { SignaturePad } from './SignaturePad'
import { StoredFrame } from './StoredFrame'

const makeStyles = ({ size }: Theme) => StyleSheet.create({ frame: { height: size(150), justifyContent: 'center' } })

/** A signature, which the user draws on a pad over the page. */
export function SignatureWidget({ style }: WidgetProps) {
  const { options, remove, setFile } = useField()
  const { file, label = '', error, isDisabled, updatedValue, required: isRequired, labelAlignment } = options
  const styles = useStyles(makeStyles)
  const box = useFieldBox({ error, isDisabled })
  const [isOpen, setOpen] = useState(false)
  const close = () => setOpen(false)

  /** An empty pad removes the signature. */
  function replace(drawn?: PickedFile) {
    close()
    if (drawn) setFile(drawn)
    else remove()
  }

  return (
    <StoredFrame style={style}>
      <TouchableButton
        label={spokenLabel(options)}
        disabled={isDisabled}
        onPress={() => setOpen(true)}
        style={[box, styles.frame]}
      >
        {file ? (
          <Picture source={file.uri} width="100%" height="100%" />
        ) : (
          <TextView color="textMuted" numberOfLines={2}>
            {wordsOf(updatedValue)}
          </TextView>
        )}
      </TouchableButton>
      {isOpen && <SignaturePad {...{ label, isRequired, labelAlignment }} onCancel={close} onDone={replace} />}
    </StoredFrame>
  )
}
