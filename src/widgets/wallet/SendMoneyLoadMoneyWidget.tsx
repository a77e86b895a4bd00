import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { ViewStyle } from 'react-native'
import { ImageTextButton } from '@/components/buttons/ImageTextButton'
import { useSpoken } from '@/components/layout/useSpoken'
import { TextView } from '@/components/text/TextView'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import type {
  BalanceCaptionOptions as Caption,
  BalanceShortcut,
  BalanceWidgetLayout,
} from '@/core/records/balanceWidget'
import { readOwn } from '@/core/values/objects'
import { isEmpty } from '@/core/values/validators'
import { getTitle } from '@/localisation/localised'
import { useText } from '@/localisation/strings'
import { resolveIcon } from '@/assets/resolveIcon'
import { openRoute } from '@/navigation/navigator'
import { showToast } from '@/navigation/overlays/toast'
import { useAppWindow } from '@/platform/screen/appWindow'
import { getCurrentTimebaseWord } from '@/store/bindings'
import { BalanceBox } from './BalanceBox'
import { BalanceCaption } from './BalanceCaption'
import { BalanceText } from './balance'

const makeStyles = ({ uiColors, size, space, text, touch }: Theme) =>
  StyleSheet.create({
    // Keeps its height while the name loads, so that the buttons below don't move before the user presses them.
    greeting: { minHeight: text.heading.lineHeight, paddingHorizontal: space(4) },
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space(1),
      paddingVertical: space(2),
      paddingHorizontal: size(2),
    },
    narrow: { flexWrap: 'wrap', justifyContent: 'space-between', paddingHorizontal: space(2) },
    // In a narrow window, they shrink to leave space for the balance.
    shortcut: { width: size(60), minWidth: touch, flexShrink: 1, gap: size(3) },
    others: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space(3),
      paddingBottom: space(2),
      paddingHorizontal: space(4),
    },
    half: { flex: 1 },
    rule: { width: 1, height: size(30), backgroundColor: uiColors.white, opacity: 0.5 },
  })

/** In narrower windows, the balance has no space between the shortcuts, and stands below them. */
const NARROW = 277

/** The margins of the balance, by its position. */
const margins: Readonly<Record<string, ViewStyle>> = {
  left: { marginEnd: '30%' },
  center: { marginHorizontal: '15%' },
  right: { marginStart: '30%' },
}

type ShortcutProps = {
  shortcut: BalanceShortcut | undefined
  usualIcon: string
  testLabel: string
  nameLabel: string
}

/** A button beside the balance. If it is off, its space stays empty, which keeps the balance in the middle. */
function Shortcut({ shortcut = {}, usualIcon, ...labels }: ShortcutProps) {
  const { icon } = useTheme()
  const styles = useStyles(makeStyles)
  const text = useText()
  const { screen_name, page_id } = shortcut
  if (!shortcut.enabled) return <View style={styles.shortcut} />
  const open = () =>
    isEmpty(screen_name) || isEmpty(page_id)
      ? showToast(text('common.temporaryUnavailable'))
      : openRoute(screen_name, { page_id })
  return (
    <ImageTextButton
      name={getTitle(shortcut.label)}
      icon={resolveIcon(shortcut.icon ?? usualIcon)}
      iconSize={icon.tile}
      color="white"
      kind="caption"
      weight="semibold"
      numberOfLines={2}
      isVertical
      onPress={open}
      {...labels}
      style={styles.shortcut}
    />
  )
}

type Props = {
  configuration: BalanceWidgetLayout
  /** For the greeting, if the bank configures one. */
  name?: string
  /** The results of `balanceOf`. */
  totalWallets?: string
  categoryOneWallets?: string
  categoryTwoWallets?: string
  isLoading?: boolean
  /** Loads the balances again. It runs each time the user shows or hides them. */
  onRefresh: () => void
}

/** The balance header: a greeting, the balance between two shortcuts, and up to two more balances. */
export function SendMoneyLoadMoneyWidget({ configuration, name, isLoading = false, onRefresh, ...amounts }: Props) {
  const { viewBalance, showBalance, showOtherBalances, leftService, rightService } = configuration
  const balance = viewBalance ?? showBalance
  const styles = useStyles(makeStyles)
  const { space } = useTheme()
  const [isHidden, setHidden] = useState(true)
  const margin = readOwn(margins, viewBalance?.position ?? '')
  const hasShortcuts = leftService?.enabled || rightService?.enabled
  const isNarrow = useAppWindow().width < NARROW
  const right = hasShortcuts && (
    <Shortcut
      shortcut={rightService}
      usualIcon="ic_send_white"
      testLabel="btnRightServiceLabel"
      nameLabel="tvRightLabel"
    />
  )
  const [one, two] = showOtherBalances?.category ?? []

  const greeting = balance?.showUserName && !isEmpty(name) ? `${getCurrentTimebaseWord()} ${name}` : ''
  // The home screen has no title, so this tells screen readers that the login has worked.
  useSpoken(greeting)

  const pressEye = () => {
    setHidden(!isHidden)
    onRefresh()
  }
  return (
    <View>
      {balance?.showUserName && (
        <TextView
          kind="heading"
          weight="bold"
          color="white"
          numberOfLines={1}
          testLabel="tvFullName"
          style={styles.greeting}
        >
          {greeting}
        </TextView>
      )}
      <View style={[styles.row, isNarrow && styles.narrow, !hasShortcuts && [{ paddingHorizontal: space(4) }, margin]]}>
        {hasShortcuts && (
          <Shortcut
            shortcut={leftService}
            usualIcon="ic_load_white"
            testLabel="btnLeftServiceLabel"
            nameLabel="tvLeftServiceLabel"
          />
        )}
        {isNarrow && right}
        {balance?.enabled ? (
          <BalanceBox
            balance={balance}
            amount={amounts.totalWallets}
            isHidden={isHidden}
            isLoading={isLoading}
            onEye={pressEye}
          />
        ) : (
          <View style={styles.half} />
        )}
        {!isNarrow && right}
      </View>
      {showOtherBalances?.enabled && (
        <View style={styles.others}>
          <View style={styles.half}>
            <OtherBalance
              caption={one}
              amount={amounts.categoryOneWallets}
              isHidden={isHidden}
              testLabels={['tvPoits-PtsValue', 'tvPoits-PtsValue']}
            />
          </View>
          <View style={styles.rule} />
          <View style={[styles.half, { alignItems: 'flex-end' }]}>
            <OtherBalance
              caption={two}
              amount={amounts.categoryTwoWallets}
              isHidden={isHidden}
              testLabels={['tvPromoWallet', 'tvPromoWalletValue']}
            />
          </View>
        </View>
      )}
    </View>
  )
}

type OtherBalanceProps = {
  caption: Caption | undefined
  amount: string | undefined
  isHidden: boolean
  /** Of the caption and of the amount. */
  testLabels: readonly [string, string]
}

function OtherBalance({ caption, amount, isHidden, testLabels: [captionLabel, amountLabel] }: OtherBalanceProps) {
  return (
    <>
      <BalanceCaption caption={caption} isKnown={amount !== undefined} testLabel={captionLabel} />
      <BalanceText amount={amount} isHidden={isHidden} color="white" testLabel={amountLabel} />
    </>
  )
}
