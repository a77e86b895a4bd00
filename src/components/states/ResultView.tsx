import { StyleSheet, View } from 'react-native'
import { resolveIcon } from '@/assets/resolveIcon'
import { paymentStates } from '@/banking/receipt/receiptStates'
import type { PaymentStatus } from '@/banking/payment/types'
import { useText } from '@/localisation/strings'
import { titleRef } from '@/platform/screen/readerFocus'
import { usePressGuard } from '@/platform/screen/pressGuard'
import { Button } from '../buttons/Button'
import { PageFoot } from '../layout/PageFoot'
import { ScrollPage } from '../layout/ScrollPage'
import { ConfiguredIcon } from '../pictures/ConfiguredIcon'
import { SpokenView } from './SpokenView'
import { TextView } from '../text/TextView'
import { useStyles, useTheme } from '../theme'
import type { Theme } from '../theme'

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    page: { flex: 1 },
    outcome: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: space(3), padding: space(4) },
    message: { textAlign: 'center', maxWidth: '100%' },
  })

type Props = {
  status?: PaymentStatus
  message: string
  /** Why it has failed. */
  reason?: string
  /** The name or address of a picture that replaces the default one. */
  image?: string
  onBackPress: () => void
  /** The button leads to the screen below, such as the list with the changed record, instead of home. */
  isToLast?: boolean
  /** A second button. */
  more?: Readonly<{ title: string; onPress: () => void; testLabel: string }>
}

/** Shows the result of a service, and the buttons to leave it. It fills its parent. */
export function ResultView({ status = 'success', message, reason, image, onBackPress, isToLast = false, more }: Props) {
  const { icon, uiColors } = useTheme()
  const styles = useStyles(makeStyles)
  const text = useText()
  usePressGuard()
  const { picture, color } = paymentStates[status].result
  // Otherwise the user could think that nothing has happened, and pay again.
  const advice = status === 'pending' ? text('common.noAnswerYet') : reason
  return (
    <View style={styles.page}>
      <ScrollPage
        foot={
          <PageFoot>
            <Button
              title={text(isToLast ? 'lbl.back' : 'lbl.backToHome')}
              variant="grey"
              onPress={onBackPress}
              testLabel="btnEdit"
            />
            {more && <Button {...more} variant="text" isSmall />}
          </PageFoot>
        }
      >
        <SpokenView words={[message, advice].filter(Boolean).join('. ')} style={styles.outcome}>
          <ConfiguredIcon
            icon={resolveIcon(image) ?? { image: picture }}
            width={icon.outcome}
            height={icon.outcome}
            tint={uiColors[color]}
            testLabel="itbSuccessFailure"
          />
          <TextView
            ref={titleRef}
            hasLines
            kind="heading"
            weight="bold"
            color={color}
            role="heading"
            style={styles.message}
            testLabel="tvSuccessFailureMsg"
          >
            {message}
          </TextView>
          {!!advice && (
            <TextView isWording style={styles.message}>
              {advice}
            </TextView>
          )}
        </SpokenView>
      </ScrollPage>
    </View>
  )
}
