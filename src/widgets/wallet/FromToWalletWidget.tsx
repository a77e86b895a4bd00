import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { images } from '@/assets/images'
import { DropDown } from '@/components/fields/DropDown'
import { FieldFrame } from '@/components/fields/FieldFrame'
import { FieldHeader } from '@/components/fields/FieldHeader'
import { Picture } from '@/components/pictures/Picture'
import { Separator } from '@/components/layout/Separator'
import { Spinner } from '@/components/states/Spinner'
import { TextView } from '@/components/text/TextView'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { shownBalance } from '@/forms/open/balances'
import { isChosen } from '@/forms/page/choices'
import type { SideName, WalletSide } from '@/forms/page/types'
import { useField } from '../field'
import type { WidgetProps } from '../field'
import { fitFontSize } from '../wordsStyle'

const makeStyles = ({ size, space, text }: Theme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', gap: space(2) },
    side: { flex: 1, gap: space(1) },
    /** Wider, since its text is beside an arrow. */
    selector: { flex: 1.3 },
    wallet: { minHeight: size(45), justifyContent: 'center' },
    between: { width: size(25) },
    arrow: { height: size(45), justifyContent: 'center' },
    belowLabels: { marginTop: text.body.lineHeight + space(1) },
    spinner: { alignItems: 'flex-start', minHeight: text.body.lineHeight },
    line: { marginHorizontal: 0 },
  })

/** Whether the user still has to choose this wallet. If so, the error is below it, otherwise below both. */
const isMissing = ({ type, name, selectedValue }: Partial<WalletSide> = {}) =>
  type === '1' && name !== undefined && !isChosen(selectedValue)

/** The name of a wallet, or a list to choose one from. */
function Wallet({ side }: { side: SideName }) {
  const { options, openList, choose, reload } = useField()
  const styles = useStyles(makeStyles)
  const { label, type = '0', value = '', selectedValue, status, options: items = [] } = options[side] ?? {}
  if (type === '1') {
    return (
      <DropDown
        label={label}
        titleLabel="tvBalanceText"
        error={isMissing(options[side]) ? options.error : undefined}
        items={items}
        getItems={() => openList(side)}
        chosen={selectedValue}
        onPick={(item) => choose(item, side)}
        status={status}
        onRetry={() => reload(side)}
        searchable={false}
        style={[styles.side, styles.selector]}
      />
    )
  }
  return (
    <View style={styles.side}>
      <FieldHeader label={label} titleLabel="tvBalanceText" />
      {type === '0' && (
        <View style={styles.wallet}>
          <TextView hasLines weight="semibold" numberOfLines={2} testLabel="tvWalletName">
            {value.replace(' ', '\n')}
          </TextView>
        </View>
      )}
    </View>
  )
}

function Balance({ side }: { side: SideName }) {
  const { options } = useField()
  const styles = useStyles(makeStyles)
  const { balanceLabel, extrernalId, type } = options[side] ?? {}
  const balance = shownBalance(options[side])
  const { fontSize, lineHeight } = useTheme().text.body
  const [width, setWidth] = useState(Infinity)
  /** An amount that breaks inside its number looks like another one. */
  const longest = Math.max(...(balance ?? '').split(' ').map(({ length }) => length))
  return (
    <View
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={[styles.side, type === '1' && styles.selector]}
    >
      {balanceLabel !== undefined && (
        <TextView isWording kind="caption" color="textMuted" testLabel="tvBalanceText">
          {balanceLabel}
        </TextView>
      )}
      {balance === undefined && type !== '1' && extrernalId !== undefined && (
        <View style={styles.spinner}>
          <Spinner />
        </View>
      )}
      {balance !== undefined && (
        <TextView
          weight="semibold"
          color="accentText"
          testLabel="tvBalance"
          style={{ fontSize: fitFontSize(longest, width, fontSize), lineHeight }}
        >
          {balance}
        </TextView>
      )}
    </View>
  )
}

/** The two wallets of a transfer, and their balances. */
export function FromToWalletWidget({ style }: WidgetProps) {
  const { from, to, error } = useField().options
  const { icon, uiColors } = useTheme()
  const styles = useStyles(makeStyles)
  const hasLabels = Boolean(from?.label ?? to?.label)
  return (
    <FieldFrame style={style} error={[from, to].some(isMissing) ? undefined : error}>
      <View style={styles.row}>
        <Wallet side="from" />
        <View testID="itbArrow" style={[styles.between, styles.arrow, hasLabels && styles.belowLabels]}>
          <Picture source={images.IC_ARROW} width={icon.row} height={icon.row} tint={uiColors.accent} isDirected />
        </View>
        <Wallet side="to" />
      </View>
      <View style={styles.row}>
        <Balance side="from" />
        <View style={styles.between} />
        <Balance side="to" />
      </View>
      <Separator style={styles.line} />
    </FieldFrame>
  )
}
