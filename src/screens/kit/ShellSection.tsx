/*
 * Draws a button for each entry of a table of actions: navigation, a push message, sharing, checks
 * of the phone and changes to the session. A press runs the function and drops its result. Since
 * KitScreen is also the target of some actions, the parameters it was opened with are printed
 * above the buttons.
 */
import { View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { TextView } from '@/components/text/TextView'
import { useTheme } from '@/components/theme'
import { checkBiometric } from '@/navigation/phone/biometrics'
import { navigate } from '@/navigation/navigator'
import { useParams } from '@/navigation/params'
import { ensurePermission } from '@/navigation/phone/permissions'
import { openFile } from '@/navigation/push'
import { expireSession } from '@/navigation/session'
import { share } from '@/navigation/phone/share'
import { showToast } from '@/navigation/overlays/toast'
import { moneyMoved } from '@/store/refreshCounters'
import { Section } from './Section'

/**
 * Takes the promise itself, so a caller can pass a running check directly. The toast waits for the
 * answer and does not appear if the check rejects.
 */
const showAnswer = async (answer: Promise<boolean>) => showToast((await answer) ? 'Yes' : 'No')

/**
 * A function rather than a constant, so that each press gets a messageId from the current time.
 * screenParams is JSON inside a string and has to stay valid JSON when it is edited.
 */
const pushMessage = () => ({
  messageId: String(Date.now()),
  notification: { title: 'Payment received', body: 'Min Thu has sent you 1,000.00 Ks' },
  data: { screenName: 'KitScreen', screenParams: '{"page_id":"from a notification"}' },
})

const actions: Readonly<Record<string, () => unknown>> = {
  'Another page': () => navigate('KitScreen', { page_id: 'one more' }),
  'Push message': () => openFile(pushMessage()),
  'Share a text': () => share({ message: 'Hello' }),
  'Share the screen': () => share({ message: '' }),
  'Finger or face': () => showAnswer(checkBiometric()),
  'Use the camera': () => showAnswer(ensurePermission('Camera')),
  'Money has moved': moneyMoved,
  'End the session': () => expireSession(),
}

/** Ways to open a screen, and functions of the phone. */
export function ShellSection() {
  const { space } = useTheme()
  const params = useParams('KitScreen')
  return (
    <Section title="Shell">
      {!!params.page_id && <TextView>{`Opened with ${JSON.stringify(params)}`}</TextView>}
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: space(2) }}>
        {Object.entries(actions).map(([name, act]) => (
          <Button
            key={name}
            title={name}
            variant="grey"
            isSmall
            isDisableAfterClick={false}
            onPress={() => void act()}
          />
        ))}
      </View>
    </Section>
  )
}
