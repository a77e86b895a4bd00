import { memo } from 'react'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { getAlignment } from '@/core/records/configured'
import { TextView } from '../text/TextView'
import { TipButton } from './TipButton'
import { useStyles } from '../theme'
import type { Theme } from '../theme'

export type FieldHeaderProps = {
  /** Without a label, there is no header. */
  label?: string
  isRequired?: boolean
  /** "center", "right", "top-right"; anything else is the start of the line. */
  labelAlignment?: string
  /** An explanation of the field, which a question mark opens. */
  tooltip?: string
  /** At the end of the line, such as a link. */
  headerEnd?: ReactNode
  /** The test label of the label. */
  titleLabel?: string
}

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    line: { flexDirection: 'row', alignItems: 'center', gap: space(1) },
    title: { flexShrink: 1 },
    end: { flexShrink: 1, marginStart: 'auto' },
  })

/** The line above a field. It isn't redrawn when the field's value or error changes. */
export const FieldHeader = memo(function FieldHeader(props: FieldHeaderProps) {
  const { label, isRequired, labelAlignment, tooltip, headerEnd, titleLabel = 'tvEditTextTitle' } = props
  const { line, title, end } = useStyles(makeStyles)
  if (!label) return null
  const words = (
    <TextView
      isWording
      isPlain
      isRequired={isRequired}
      weight="bold"
      color="textMuted"
      style={title}
      testLabel={titleLabel}
    >
      {label}
    </TextView>
  )
  if (!labelAlignment && !tooltip && !headerEnd) return words
  return (
    <View style={[line, { justifyContent: getAlignment({ align: labelAlignment }) }]}>
      {words}
      {!!tooltip && <TipButton text={tooltip} />}
      {!!headerEnd && <View style={end}>{headerEnd}</View>}
    </View>
  )
})
