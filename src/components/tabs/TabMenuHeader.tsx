import { StyleSheet, View } from 'react-native'
import { SideScroll } from '../layout/SideScroll'
import { TextView } from '../text/TextView'
import { TouchableButton } from '../buttons/TouchableButton'
import { useStyles } from '../theme'
import type { Theme } from '../theme'
import { useTabs } from './useTabs'

type Props = {
  /** An empty title is hidden, but keeps its position. */
  titles: readonly string[]
  position: number
  onTitlePress: (position: number) => void
}

const makeStyles = ({ uiColors, size, space }: Theme) =>
  StyleSheet.create({
    /** Leaves space for the ring round the focused title. */
    titles: { paddingHorizontal: space(2), paddingVertical: space(1) },
    title: { paddingHorizontal: space(2) },
    line: {
      position: 'absolute',
      bottom: size(3),
      start: space(2),
      width: size(20),
      height: 3,
      borderRadius: 2,
      backgroundColor: uiColors.iconSecondary,
    },
  })

/** Tabs for the lists of a menu or a report. */
export function TabMenuHeader({ titles, position, onTitlePress }: Props) {
  const styles = useStyles(makeStyles)
  const { list, tab } = useTabs(titles, position, onTitlePress)
  return (
    <View {...list}>
      <SideScroll current={position} style={styles.titles}>
        {titles.map((title, index) => {
          if (!title) return <View key={index} />
          const isSelected = index === position
          return (
            <TouchableButton key={index} {...tab(index)} style={styles.title}>
              <TextView
                isWording
                weight={isSelected ? 'bold' : 'regular'}
                color={isSelected ? 'accentText' : 'text'}
                numberOfLines={1}
                testLabel={`tv${title}`}
              >
                {title}
              </TextView>
              {isSelected && <View style={styles.line} />}
            </TouchableButton>
          )
        })}
      </SideScroll>
    </View>
  )
}
