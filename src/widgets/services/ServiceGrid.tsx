import { StyleSheet, View } from 'react-native'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import type { ServiceItem } from '@/core/records/services'
import { isEmpty } from '@/core/values/validators'
import { ServiceTile } from './ServiceTile'
import type { Tiles } from './ServiceTile'

const makeStyles = ({ size, space }: Theme) =>
  StyleSheet.create({
    title: { paddingTop: space(3), paddingBottom: space(2), paddingHorizontal: space(4) },
    tiles: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: size(6) },
    wides: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      paddingHorizontal: space(3),
      marginTop: -space(1),
      marginBottom: space(1),
    },
  })

type Props = {
  title?: string
  /** In the order in which they are drawn. */
  items: readonly ServiceItem[]
  numColumns?: number
  onPress: (item: ServiceItem) => void
  /** Where the tiles tell of themselves. */
  tiles?: Tiles
}

/** A category of the bank's services. It doesn't scroll by itself. */
export function ServiceGrid({ title, items, numColumns = 3, onPress, tiles }: Props) {
  const styles = useStyles(makeStyles)
  return (
    <View>
      {!isEmpty(title) && (
        <TextView isWording role="heading" kind="heading" weight="bold" style={styles.title} testLabel={`tv${title}`}>
          {title}
        </TextView>
      )}
      <View style={numColumns === 2 ? styles.wides : styles.tiles}>
        {items.map((item, index) => (
          <ServiceTile key={index} item={item} numColumns={numColumns} onPress={onPress} tiles={tiles} />
        ))}
      </View>
    </View>
  )
}
