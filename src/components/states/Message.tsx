import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import type { UiColor } from '@/core/theme/uiColors'
import { SpokenView } from './SpokenView'
import { TextView } from '../text/TextView'
import { useStyles, useTheme } from '../theme'
import type { Theme } from '../theme'

const makeStyles = ({ size, space }: Theme) =>
  StyleSheet.create({
    page: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: space(4), gap: space(1) },
    disc: {
      width: size(100),
      height: size(100),
      marginBottom: space(2),
      borderRadius: size(50),
      alignItems: 'center',
      justifyContent: 'center',
    },
    centred: { textAlign: 'center' },
  })

const sentence = { kind: 'heading', weight: 'bold' } as const

type Props = {
  picture?: ReactNode
  /** The colour of the disc under the picture. */
  background: UiColor
  title?: string
  description?: string
  /** What the user can do about it. */
  children?: ReactNode
  /** "alert" for a failure. */
  role?: 'alert' | 'status'
  /** The test label of the title. */
  titleLabel?: string
  style?: StyleProp<ViewStyle>
}

/** Replaces missing content. A single sentence always looks the same, whether it is the title or the description. */
export function Message({ picture, background, title, description, children, role = 'status', ...rest }: Props) {
  const { titleLabel = 'tvEmptyMsg', style } = rest
  const styles = useStyles(makeStyles)
  const { uiColors } = useTheme()
  return (
    <SpokenView role={role} words={title || description || ''} style={[styles.page, style]}>
      {picture && <View style={[styles.disc, { backgroundColor: uiColors[background] }]}>{picture}</View>}
      {!!title && (
        <TextView isWording {...sentence} style={styles.centred} testLabel={titleLabel}>
          {title}
        </TextView>
      )}
      {!!description && (
        <TextView
          isWording
          {...(title ? { color: 'textMuted' } : sentence)}
          style={styles.centred}
          testLabel="tvDesciption"
        >
          {description}
        </TextView>
      )}
      {children}
    </SpokenView>
  )
}
