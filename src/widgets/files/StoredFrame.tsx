import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { FieldFrame } from '@/components/fields/FieldFrame'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { readId } from '@/core/values/readers'
import { fileState } from '@/forms/page/fileState'
import { useText } from '@/localisation/strings'
import { KycFileViewer } from '../display/KycFileViewer'
import { useField } from '../field'
import type { WidgetProps } from '../field'
import { frameOf } from '../frame'

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    /** The touch area of the link is larger than its text, so this removes the extra height. */
    line: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      marginVertical: -space(1),
    },
  })

/** A photo or a signature below its label, with a link to the file that the bank has. */
export function StoredFrame({ style, children }: WidgetProps & { children: ReactNode }) {
  const { options } = useField()
  const styles = useStyles(makeStyles)
  const text = useText()
  const state = fileState(options)
  const isAtBank = state === 'sent' || state === 'stored'
  return (
    <FieldFrame {...frameOf(options, style)} titleLabel="tvFilePickerTitle">
      {isAtBank && (
        <View style={styles.line}>
          <TextView isWording color="textMuted" testLabel="tvFileCount">
            {text('fileUpload.fileCount', { count: '1' })}
          </TextView>
          <KycFileViewer file={readId(options.updatedValue)} label={options.label} isView />
        </View>
      )}
      {children}
    </FieldFrame>
  )
}
