import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { images } from '@/assets/images'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { Picture } from '@/components/pictures/Picture'
import { TextView } from '@/components/text/TextView'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import type { Ink } from '@/core/theme/inks'
import { getRowStyle } from '@/widgets/report/TwoLineRow'

const makeStyles = ({ inks }: Theme) =>
  StyleSheet.create({
    first: { backgroundColor: inks.tint },
    words: { flex: 1 },
    /** Never cut. */
    amount: { flexShrink: 0 },
  })

type Props = {
  start?: ReactNode
  title: string
  time: string
  amount: string
  amountInk?: Ink
  isFirst?: boolean
  onPress?: () => void
}

/** Money that went into a packet or came out of one. */
export function PacketRow({ start, title, time, amount, amountInk, isFirst = false, onPress }: Props) {
  const { icon, inks } = useTheme()
  const rowStyle = useStyles(getRowStyle)
  const styles = useStyles(makeStyles)
  const content = (
    <>
      {start}
      <View style={styles.words}>
        <TextView weight="bold" ink={isFirst ? 'tone' : 'ink'} numberOfLines={1}>
          {title}
        </TextView>
        <TextView kind="caption" ink="quiet" numberOfLines={1}>
          {time}
        </TextView>
      </View>
      <TextView weight="bold" ink={amountInk ?? (isFirst ? 'tone' : 'ink')} style={styles.amount}>
        {amount}
      </TextView>
      {onPress && (
        <Picture source={images.IC_RightArrow} width={icon.row} height={icon.row} tint={inks.quiet} isDirected />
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
