import { useEffect, useRef, useState } from 'react'
import type { ComponentRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { ImageTextButton } from '@/components/buttons/ImageTextButton'
import { TextView } from '@/components/text/TextView'
import { useSpoken } from '@/components/layout/useSpoken'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { WaitingDots } from '@/components/states/WaitingDots'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import type { BalanceWidgetLayout } from '@/core/records/balanceWidget'
import { removeCommas } from '@/core/money/amounts'
import { getTitle } from '@/localisation/localised'
import { useText } from '@/localisation/strings'
import { announce } from '@/platform/screen/announce'
import { focusControl } from '@/platform/screen/readerFocus'
import { fitFontSize } from '../wordsStyle'
import { BalanceCaption } from './BalanceCaption'
import { BalanceText } from './balance'

/** The minimum width for an amount of millions beside the eye icon. */
const WIDTH = 175

const makeStyles = ({ uiColors, radius, size, space, touch }: Theme) =>
  StyleSheet.create({
    box: {
      flex: 1,
      minWidth: WIDTH,
      flexDirection: 'row',
      alignItems: 'center',
      gap: space(2),
      minHeight: size(60),
      paddingHorizontal: space(2),
      borderRadius: radius.card,
      borderWidth: 1,
      borderColor: 'rgba(255, 255, 255, 0.3)',
      backgroundColor: 'rgba(0, 0, 0, 0.1)',
    },
    eye: {
      width: touch,
      height: touch,
      justifyContent: 'center',
      borderRadius: radius.card,
      backgroundColor: 'rgba(0, 0, 0, 0.2)',
    },
    words: { flex: 1 },
    pill: {
      flex: 1,
      minWidth: WIDTH,
      minHeight: touch,
      marginVertical: (size(60) - touch) / 2, // as high as the box that replaces it
      alignItems: 'center',
      paddingHorizontal: space(2),
      borderWidth: 2,
      borderColor: uiColors.white,
      borderRadius: size(20),
    },
    buttonLabel: { textAlign: 'center', textTransform: 'uppercase' },
  })

/** Long amounts have a smaller font, so that they fit on small phones, too. */
function amountStyle({ size }: Theme, amount = '', width: number) {
  const usual = size(removeCommas(amount).length < 8 ? 21 : 16)
  const fontSize = fitFontSize(amount.length, width, usual)
  return { fontSize, lineHeight: fontSize * 1.25 }
}

type Props = {
  balance: NonNullable<BalanceWidgetLayout['showBalance']>
  amount: string | undefined
  isHidden: boolean
  isLoading: boolean
  onEye: () => void
}

/** The balance, with an eye icon that shows and hides it. The user may have to press a button first. */
export function BalanceBox({ balance, amount, isHidden, isLoading, onEye }: Props) {
  const theme = useTheme()
  const styles = useStyles(makeStyles)
  const text = useText()
  const [isAsked, setAsked] = useState(false)
  const [width, setWidth] = useState(Infinity)
  const eye = useRef<ComponentRef<typeof View>>(null)
  // The pressed button is gone, so keyboards and screen readers continue at the eye icon.
  useEffect(() => {
    if (isAsked && eye.current) focusControl(eye.current)
  }, [isAsked])

  const shown = isHidden || isLoading ? undefined : amount
  useSpoken(shown ?? '', announce)

  if (!isAsked && !balance.isDirectShow) {
    const buttonLabel = getTitle(balance.buttonLabel) || text('dashboard.viewBalance')
    return (
      <TouchableButton
        label={buttonLabel}
        onPress={() => setAsked(true)}
        testLabel="btnShowBalLabel"
        style={styles.pill}
      >
        <TextView isWording weight="semibold" color="white" numberOfLines={1} style={styles.buttonLabel}>
          {buttonLabel}
        </TextView>
      </TouchableButton>
    )
  }
  return (
    <View style={styles.box}>
      <ImageTextButton
        ref={eye}
        label={text(isHidden ? 'dashboard.showBalance' : 'dashboard.hideBalance')}
        icon={isHidden ? 'IC_EYEVIEW' : 'IC_EYEHIDE'}
        color="white"
        onPress={onEye}
        testLabel="itbEye"
        style={styles.eye}
      />
      <View aria-live="polite" onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)} style={styles.words}>
        <BalanceCaption
          caption={{
            ...balance,
            label: getTitle(balance.title) || getTitle(balance.label) || text('dashboard.walletBalance'),
          }}
          isKnown={amount !== undefined}
          testLabel="tvShowBalText"
        />
        {isLoading ? (
          <View role="progressbar" aria-label={text('common.loading')}>
            <WaitingDots color="white" />
          </View>
        ) : (
          <BalanceText
            amount={amount}
            isHidden={isHidden}
            color="white"
            testLabel="tvBalance"
            style={amountStyle(theme, amount, width)}
          />
        )}
      </View>
    </View>
  )
}
