import type { ComponentProps } from 'react'
import { StyleSheet, View } from 'react-native'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { FoldArrow } from '@/components/pictures/FoldArrow'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import type { ServiceItem } from '@/core/records/services'
import { plainWords } from '@/core/text/markup'
import { isEmpty } from '@/core/values/validators'
import { ServiceTile } from './ServiceTile'

const makeStyles = ({ size, space }: Theme) =>
  StyleSheet.create({
    title: {
      flexDirection: 'row',
      alignItems: 'center',
      paddingTop: space(3),
      paddingBottom: space(2),
      paddingHorizontal: space(4),
    },
    words: { flex: 1 },
    /** The space above the tiles if they have no title. */
    untitled: { paddingTop: space(2) },
    tiles: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: size(6) },
    wides: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      paddingHorizontal: space(3),
      marginTop: -space(1),
      marginBottom: space(1),
    },
  })

type TitleProps = { title?: string; isFolded?: boolean; onFold?: () => void; testLabel?: string }

type TilesProps = Omit<ComponentProps<typeof ServiceTile>, 'item'> & {
  /** In the order in which they are drawn. */
  items: readonly ServiceItem[]
}

/** The title above some tiles. With `onFold`, a press hides or shows them. */
export function GridTitle({ title = '', isFolded, onFold, testLabel = `tv${title}` }: TitleProps) {
  const styles = useStyles(makeStyles)
  if (isEmpty(title)) return <View style={styles.untitled} />
  const words = (
    <TextView isWording role="heading" kind="heading" weight="bold" style={styles.words} testLabel={testLabel}>
      {title}
    </TextView>
  )
  if (!onFold) return <View style={styles.title}>{words}</View>
  return (
    <TouchableButton label={plainWords(title)} aria-expanded={!isFolded} onPress={onFold} style={styles.title}>
      {words}
      <FoldArrow isFolded={isFolded} testLabel="itbStatus" />
    </TouchableButton>
  )
}

/** Tiles, row by row. */
export function GridTiles({ items, numColumns, ...rest }: TilesProps) {
  const styles = useStyles(makeStyles)
  return (
    <View style={numColumns === 2 ? styles.wides : styles.tiles}>
      {items.map((item, index) => (
        <ServiceTile key={index} item={item} numColumns={numColumns} {...rest} />
      ))}
    </View>
  )
}

/** A category of the bank's services. It doesn't scroll by itself. */
export const ServiceGrid = ({ title, ...tiles }: TilesProps & Pick<TitleProps, 'title'>) => (
  <View>
    <GridTitle title={title} />
    <GridTiles {...tiles} />
  </View>
)
