import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { TextInputInstance } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { CodeInputComponent } from '@/components/fields/CodeInputComponent'
import { FieldFrame, spokenLabel, spokenState } from '@/components/fields/FieldFrame'
import { CardView } from '@/components/layout/CardView'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { formatWording } from '@/core/values/paths'
import { useText } from '@/localisation/strings'
import { goBack } from '@/navigation/navigator'
import { useParams } from '@/navigation/params'
import { PacketPage } from './PacketPage'
import { readPacketLink } from './packetLink'
import { useClaim } from './useClaim'

const LENGTH = 6
/** Longer wishes have a smaller font, so that they fit into two lines. */
const SHORT = 40

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({ centred: { textAlign: 'center' }, card: { gap: space(4), padding: space(4) } })

/** The marks in the wishes become single ones. Otherwise, the rest would look like the app's own words. */
const quoted = (wishes: string) => `“${wishes.replace(/["“”„‟″＂]/g, "'")}”`

/** A packet's link opens this screen. The user enters the password to claim a share. */
export function RedPacketClaimScreen() {
  const link = readPacketLink(useParams('RedPacketClaimScreen'))
  const { senderName, senderMobile, wishes } = link
  const styles = useStyles(makeStyles)
  const text = useText()
  const [password, setPassword] = useState('')
  const claim = useClaim(link, () => setPassword(''))
  const input = useRef<TextInputInstance>(null)
  const [isIncomplete, setIncomplete] = useState(false)

  const type = (next: string) => {
    setPassword(next)
    setIncomplete(false)
    // A further key in a full field doesn't change the password, and must not claim again.
    if (next.length === LENGTH && next !== password) void claim(next)
  }
  const press = () => {
    if (password.length === LENGTH) return void claim(password)
    setIncomplete(true)
    input.current?.focus()
  }
  const field = {
    label: text('common.redPacketPasswordLbl'),
    isRequired: true,
    error: isIncomplete ? text('common.redPacketPasswordValidation') : undefined,
  }
  const [before, after] = [text('common.redPacketPacketFrom'), text('common.redPacketPacketFrom2')]
  return (
    <PacketPage
      title={text('common.redPacketTitle')}
      onBackPress={goBack}
      below={
        <CardView style={styles.card}>
          <FieldFrame {...field}>
            <CodeInputComponent
              ref={input}
              label={spokenLabel(field)}
              {...spokenState(field)}
              code={password}
              codeLength={LENGTH}
              onCode={type}
              isWrong={isIncomplete}
              secureTextEntry
              keyboardType="numeric"
              onSubmitEditing={press}
            />
          </FieldFrame>
          <Button
            title={text('common.redPacketBtnClaim')}
            allCaps={false}
            isDisableAfterClick={false}
            onPress={press}
          />
        </CardView>
      }
    >
      <View>
        <TextView isWording numberOfLines={2} style={styles.centred}>
          {formatWording(`${before} <bold><pink>{senderName}</pink></bold> ${after}`.trim(), { senderName })}
        </TextView>
        <TextView color="textMuted" numberOfLines={1} style={styles.centred}>
          {senderMobile}
        </TextView>
      </View>
      <TextView
        kind={wishes.length > SHORT ? 'heading' : 'figure'}
        weight="bold"
        color="accentText"
        numberOfLines={2}
        style={styles.centred}
      >
        {wishes && quoted(wishes)}
      </TextView>
    </PacketPage>
  )
}
