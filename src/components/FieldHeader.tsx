import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { getAlignment } from '../core/configured'
import { TextView } from './TextView'

export type FieldHeaderProps = {
  /** Without it there is no header at all. */
  label?: string
  isRequired?: boolean
  /** "center", "right", "top-right"; anything else is the start of the line. */
  labelAlignment?: string
  /** What else stands in the line, such as a link. */
  headerEnd?: ReactNode
}

/** The line above a field. */
export function FieldHeader({ label, isRequired, labelAlignment, headerEnd }: FieldHeaderProps) {
  if (!label) return null
  const title = (
    <TextView weight="bold" ink="quiet" testLabel="tvEditTextTitle">
      {label}
      {isRequired && (
        <TextView weight="bold" ink="error">
          {' *'}
        </TextView>
      )}
    </TextView>
  )
  if (!headerEnd && !labelAlignment) return title
  return (
    <View style={[styles.line, { justifyContent: getAlignment({ align: labelAlignment }) }]}>
      {title}
      {headerEnd}
    </View>
  )
}

const styles = StyleSheet.create({ line: { flexDirection: 'row', alignItems: 'center' } })
