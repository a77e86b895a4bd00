import { StyleSheet, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { ListLoader } from '@/components/states/ListLoader'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { usePageLoad } from '@/components/web/usePageLoad'
import { useText } from '@/localisation/strings'
import { WebView } from '@/platform/views/webView'

const makeStyles = ({ inks, space }: Theme) =>
  StyleSheet.create({
    page: { flex: 1, backgroundColor: inks.page },
    strip: { minHeight: 70, alignItems: 'center', justifyContent: 'center', padding: space(2) },
    button: { width: 200 },
    waiting: { flexGrow: 0 },
  })

/** What the national scheme wants its payers to agree to. Nobody hears what its page has to say to the app. */
export function TermsView({ onAgree }: { onAgree: () => void }) {
  const styles = useStyles(makeStyles)
  const text = useText()
  const { state, events, reload } = usePageLoad()
  if (state === 'failed') return <CouldNotLoad onRetry={reload} />
  return (
    <View style={styles.page}>
      <WebView
        {...events}
        label={text('common.mmqr.termsandcondition')}
        page={{ address: text('common.mmqr.termsandconditionurl') }}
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
