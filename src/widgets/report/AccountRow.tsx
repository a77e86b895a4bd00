import { StyleSheet, View } from 'react-native'
import { images } from '@/assets/images'
import { resolveIcon } from '@/assets/resolveIcon'
import { CardView } from '@/components/layout/CardView'
import { ConfiguredIcon } from '@/components/pictures/ConfiguredIcon'
import { Picture } from '@/components/pictures/Picture'
import { TextView } from '@/components/text/TextView'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import type { HistoryRow } from '@/core/records/serviceNames'
import { asText } from '@/core/values/convert'
import { getValueUsingKey } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import { fieldValue } from '@/forms/records/fieldValue'
import { accountItem } from '@/forms/records/valueItems'
import { getTitle } from '@/localisation/localised'
import type { RowProps } from './groupByDay'

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    card: { marginHorizontal: space(4), marginVertical: space(1) },
    content: { flexDirection: 'row', alignItems: 'center', gap: space(2) },
    lines: { flex: 1, gap: space(1) },
  })

/** The logo of the record's bank, if `path` leads to the bank's name. Otherwise `path` is the name of an icon. */
function iconOf(path: string, row: HistoryRow) {
  const bank = getValueUsingKey(path, row)
  return (isEmpty(bank) ? undefined : resolveIcon(`ic_${asText(bank).toLowerCase()}`)) ?? resolveIcon(path)
}

/** A linked account, a meter or another person that the user has saved. */
export function AccountRow({ item: { row }, fields = [], onPress }: RowProps) {
  const { icon, uiColors } = useTheme()
  const styles = useStyles(makeStyles)
  const path = fields[0]?.icon
  const lines = fields.map((field) => ({
    label: getTitle(field.label),
    value: fieldValue(accountItem(field), row),
    isHighLight: field.isHighLight,
  }))
  const content = (
    <View style={styles.content}>
      {path !== undefined && (
        // A bank without a logo begins where the others do.
        <View style={{ width: icon.row }}>
          <ConfiguredIcon icon={iconOf(path, row)} width={icon.row} height={icon.row} />
        </View>
      )}
      <View style={styles.lines}>
        {lines.map(({ label, value, isHighLight }, index) => (
          <TextView key={index}>
            {label !== '' && <TextView color="textMuted">{label}: </TextView>}
            <TextView weight={isHighLight ? 'bold' : 'semibold'} color={isHighLight ? 'accentText' : 'text'}>
              {value}
            </TextView>
          </TextView>
        ))}
      </View>
      {onPress && (
        <Picture
          source={images.IC_RightArrow}
          width={icon.row}
          height={icon.row}
          tint={uiColors.textMuted}
          isDirected
        />
      )}
    </View>
  )
  if (!onPress) return <CardView style={styles.card}>{content}</CardView>
  const name = lines.map(({ label, value }) => `${label} ${value}`.trim()).join(', ')
  return (
    <CardView label={name} onPress={() => onPress(row)} style={styles.card}>
      {content}
    </CardView>
  )
}
