import { StyleSheet, View } from 'react-native'
import { images } from '@/assets/images'
import { Picture } from '@/components/pictures/Picture'
import { TextView } from '@/components/text/TextView'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { useAppWindow } from '@/platform/screen/appWindow'
import { titleRef } from '@/platform/screen/readerFocus'
import { FactRow } from './FactRow'
import type { ReceiptTexts } from './receiptOf'

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    receipt: { paddingHorizontal: space(4), paddingBottom: space(2), gap: space(3) },
    head: { alignItems: 'center', gap: space(1), paddingTop: space(1) },
    status: { alignItems: 'center', gap: space(1), marginBottom: space(1) },
    beside: { flexDirection: 'row', gap: space(2) },
    centred: { textAlign: 'center', maxWidth: '100%' },
  })

/** The receipt's texts, on the screen and in its picture. */
export function TransactionReceipt({ title, total, date, status, ...facts }: ReceiptTexts) {
  const { icon, uiColors } = useTheme()
  const styles = useStyles(makeStyles)
  // Saves height: the status is beside a smaller picture.
  const { isLow } = useAppWindow()
  const side = isLow ? icon.tile : icon.outcome
  const list = [...facts.parties, ...facts.charges, ...facts.note, ...facts.details]
  return (
    <View style={styles.receipt}>
      <View style={styles.head}>
        <View style={[styles.status, isLow && styles.beside]}>
          <Picture source={images[status.picture]} width={side} height={side} tint={uiColors[status.color]} />
          {!!status.word && (
            <TextView isWording kind="heading" weight="bold" color={status.color}>
              {status.word}
            </TextView>
          )}
        </View>
        <TextView ref={titleRef} role="heading" weight="semibold" style={styles.centred}>
          {title}
        </TextView>
        {!!total && (
          <TextView kind="title" weight="bold" style={styles.centred}>
            {total}
          </TextView>
        )}
        {!!date && (
          <TextView kind="caption" color="textMuted">
            {date}
          </TextView>
        )}
      </View>
      <View>
        {list.map((fact, index) => (
          <FactRow key={index} fact={fact} hasLine={index < list.length - 1} />
        ))}
      </View>
    </View>
  )
}
