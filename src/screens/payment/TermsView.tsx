import { StyleSheet, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { ListLoader } from '@/components/states/ListLoader'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { usePageLoad } from '@/components/web/usePageLoad'
import { setting, useText } from '@/localisation/strings'
import { withProgress } from '@/navigation/overlays/progress'
import { WebView } from '@/platform/views/webView'
import { reloadLanguages } from '@/store/languages'

const makeStyles = ({ uiColors, space }: Theme) =>
  StyleSheet.create({
    page: { flex: 1, backgroundColor: uiColors.background },
    strip: { minHeight: 70, alignItems: 'center', justifyContent: 'center', padding: space(2) },
    button: { width: 200 },
    waiting: { flexGrow: 0 },
  })

/** The payment scheme's terms, to which payers have to agree. The app ignores messages from their web page. */
export function TermsView({ onAgree }: { onAgree: () => void }) {
  const styles = useStyles(makeStyles)
  const text = useText()
  const { state, events, reload } = usePageLoad()
  const address = setting('common.mmqr.termsandconditionurl')
  // The address is one of the bank's texts.
  if (address === '') return <CouldNotLoad onRetry={() => void withProgress(reloadLanguages())} />
  if (state === 'failed') return <CouldNotLoad onRetry={reload} />
  return (
    <View style={styles.page}>
      <WebView
        {...events}
        isRequired
        label={text('common.mmqr.termsandcondition')}
        page={{ address }}
        style={styles.page}
      />
      {state === 'loading' && <ListLoader style={styles.waiting} />}
      <View style={styles.strip}>
        <Button
          title={text('common.mmqr.agree')}
          disabled={state !== 'loaded'}
          onPress={onAgree}
          testLabel="AgreeC"
          style={styles.button}
        />
      </View>
    </View>
  )
}
