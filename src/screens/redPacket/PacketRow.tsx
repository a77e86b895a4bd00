import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { images } from '@/assets/images'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { Picture } from '@/components/pictures/Picture'
import { TextView } from '@/components/text/TextView'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import type { UiColor } from '@/core/theme/uiColors'
import { getRowStyle } from '@/widgets/report/TwoLineRow'

const makeStyles = ({ uiColors }: Theme) =>
  StyleSheet.create({
    first: { backgroundColor: uiColors.accentTint },
    words: { flex: 1 },
    /** An amount is never cut off. */
    amount: { flexShrink: 0 },
  })

type Props = {
  start?: ReactNode
  title: string
  time: string
  amount: string
  amountColor?: UiColor
  isFirst?: boolean
  onPress?: () => void
}

/** An amount that was put into a packet, or claimed from one. */
export function PacketRow({ start, title, time, amount, amountColor, isFirst = false, onPress }: Props) {
  const { icon, uiColors } = useTheme()
  const rowStyle = useStyles(getRowStyle)
  const styles = useStyles(makeStyles)
  const content = (
    <>
      {start}
      <View style={styles.words}>
        <TextView weight="bold" color={isFirst ? 'accentText' : 'text'}>
          {title}
        </TextView>
        <TextView kind="caption" color="textMuted" numberOfLines={1}>
          {time}
        </TextView>
      </View>
      <TextView weight="bold" color={amountColor ?? (isFirst ? 'accentText' : 'text')} style={styles.amount}>
        {amount}
      </TextView>
      {onPress && (
        <Picture
          source={images.IC_RightArrow}
          width={icon.row}
          height={icon.row}
          tint={uiColors.textMuted}
          isDirected
        />
      )}
    </>
  )
  if (!onPress) return <View style={[rowStyle, isFirst && styles.first]}>{content}</View>
  return (
    <TouchableButton
      label={[title, amount, time].filter(Boolean).join(', ')}
      type="TouchableOpacity"
      onPress={onPress}
      style={rowStyle}
    >
      {content}
    </TouchableButton>
  )
}
