import { StyleSheet } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import { useText } from '@/localisation/strings'
import { ImageTextButton } from '../buttons/ImageTextButton'
import { SpokenView } from './SpokenView'
import { TextView } from '../text/TextView'
import { useStyles } from '../theme'
import type { Theme } from '../theme'

type Props = {
  /** In the user's language. */
  reason?: string
  /** Without it, another try would give the same. */
  onRetry?: () => void
  /** The row is on the accent colour instead of the page. */
  isOnAccent?: boolean
  style?: StyleProp<ViewStyle>
}

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', gap: space(2), paddingHorizontal: space(4) },
    reason: { flex: 1 },
  })

/** Replaces a part of a page that couldn't be loaded, while the other parts work. */
export function RetryRow({ reason, onRetry, isOnAccent = false, style }: Props) {
  const text = useText()
  const styles = useStyles(makeStyles)
  const words = reason ?? text('error.message.serverError2')
  return (
    <SpokenView words={words} style={[styles.row, style]}>
      <TextView isWording kind="caption" color={isOnAccent ? 'white' : 'textMuted'} style={styles.reason}>
        {words}
      </TextView>
      {onRetry && (
        <ImageTextButton
          name={text('common.tryAgain')}
          weight="bold"
          color={isOnAccent ? 'white' : 'accentText'}
          onPress={onRetry}
        />
      )}
    </SpokenView>
  )
}
