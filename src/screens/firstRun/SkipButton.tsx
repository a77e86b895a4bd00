/*
 * Draws a text button that ends the first run without opening a particular route. The screen that
 * uses it may choose the text colour.
 */
import { StyleSheet } from 'react-native'
import { TextView } from '@/components/text/TextView'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import type { UiColor } from '@/core/theme/uiColors'
import { useText } from '@/localisation/strings'
import { finishFirstRun } from './finishFirstRun'

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    button: { alignSelf: 'center', paddingHorizontal: space(4), marginBottom: space(2) },
    capitals: { textTransform: 'uppercase' },
  })

/** Always visible, since an iPhone has no button to go back. */
export function SkipButton({ color = 'textMuted' }: { color?: UiColor }) {
  const styles = useStyles(makeStyles)
  const text = useText()
  // The handler is wrapped so that the press event isn't passed on as parameters. The capitals are
  // only a style, so the label for screen readers keeps the normal spelling.
  return (
    <TouchableButton
      label={text('common.skip')}
      onPress={() => finishFirstRun()}
      style={styles.button}
      testLabel="itbSkip"
    >
      <TextView isWording color={color} style={styles.capitals}>
        {text('common.skip')}
      </TextView>
    </TouchableButton>
  )
}
