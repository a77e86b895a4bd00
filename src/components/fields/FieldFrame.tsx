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

/** What all fields have in common. */
export type FieldFrameProps = FieldHeaderProps & {
  /** What the line above asks, for whoever is led straight to the control. */
  question?: string
  error?: string
  helpText?: Wording
  style?: StyleProp<ViewStyle>
}

const makeStyles = ({ space }: Theme) => StyleSheet.create({ frame: { gap: space(1) } })

/** A control with its label above, and what must be said of it below. */
export function FieldFrame(props: FieldFrameProps & { children: ReactNode }) {
  const { error, helpText, style, children, ...header } = props
  return (
    <PlainView style={[useStyles(makeStyles).frame, style]}>
      <FieldHeader {...header} />
      {children}
      {!!error && <FieldError label={header.label}>{error}</FieldError>}
      {!!helpText && (
        <TextView isWording kind="caption" color="textMuted">
          {helpText}
        </TextView>
      )}
    </PlainView>
  )
}

/**
 * What else browsers tell a screen reader of the control, if its role allows that. React Native has nothing like it, and
 * drops it.
 */
export const spokenState = ({ isRequired, error }: Pick<FieldFrameProps, 'isRequired' | 'error'>) => ({
  'aria-required': isRequired || undefined,
  'aria-invalid': !!error || undefined,
})

/** What a screen reader says of the control: also what it answers, and what is wrong with it. */
export const spokenLabel = ({ question, label = '', error }: FieldFrameProps) =>
  [question, plainWords(error ? `${label}, ${error}` : label)].filter(Boolean).join(', ')
