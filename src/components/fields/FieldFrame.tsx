import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import { plainWords } from '@/core/text/markup'
import type { Wording } from '@/core/text/markup'
import { PlainView } from '@/platform/views/plainView'
import { FieldHeader } from './FieldHeader'
import type { FieldHeaderProps } from './FieldHeader'
import { FieldError } from './FieldError'
import { TextView } from '../text/TextView'
import { useStyles } from '../theme'
import type { Theme } from '../theme'

/** The props that all fields have. */
export type FieldFrameProps = FieldHeaderProps & {
  /** The question above the field, for screen readers that start at the control. */
  question?: string
  error?: string
  helpText?: Wording
  style?: StyleProp<ViewStyle>
}

const makeStyles = ({ space }: Theme) => StyleSheet.create({ frame: { gap: space(1) } })

/** A control with its label above, and its error and help text below. */
export function FieldFrame(props: FieldFrameProps & { children: ReactNode }) {
  const { error, helpText, style, children, ...header } = props
  return (
    <PlainView style={[useStyles(makeStyles).frame, style]}>
      <FieldHeader {...header} />
      {children}
      {!!error && <FieldError label={header.label}>{error}</FieldError>}
      {!!helpText && (
        <TextView isWording kind="caption" color="textMuted" testLabel={`tv${plainWords(helpText)}`}>
          {helpText}
        </TextView>
      )}
    </PlainView>
  )
}

/**
 * Further attributes for screen readers, if the control's role allows them. Only browsers use them; React Native
 * ignores them.
 */
export const spokenState = ({ isRequired, error }: Pick<FieldFrameProps, 'isRequired' | 'error'>) => ({
  'aria-required': isRequired || undefined,
  'aria-invalid': !!error || undefined,
})

/** The control's label for screen readers, with its question and its error. */
export const spokenLabel = ({ question, label = '', error }: FieldFrameProps) =>
  [question, plainWords(error ? `${label}, ${error}` : label)].filter(Boolean).join(', ')
