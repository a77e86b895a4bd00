import { memo } from 'react'
import type { ComponentRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { resolveIcon, resolveTileIcon } from '@/assets/resolveIcon'
import { getCardStyle } from '@/components/layout/CardView'
import { ConfiguredIcon } from '@/components/pictures/ConfiguredIcon'
import { TextView } from '@/components/text/TextView'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import type { ServiceItem } from '@/core/records/services'
import { plainWords } from '@/core/text/markup'
import { isEmpty } from '@/core/values/validators'
import { getTitle } from '@/localisation/localised'
import { forCustomer } from '@/platform/app/build'

const makeStyles = (theme: Theme) => {
  const { colors, radius, size, space } = theme
  const card = getCardStyle(theme)
  return StyleSheet.create({
    tile: { alignItems: 'center', gap: space(1), paddingBottom: space(3) },
    card: {
      ...card,
      width: size(50),
      height: size(50),
      padding: 0,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: radius.sheet,
    },
    /** The padding separates the names of neighbouring tiles. */
    title: { textAlign: 'center', paddingHorizontal: size(2) },
    chip: {
      position: 'absolute',
      top: -size(5),
      end: 0,
      maxWidth: '100%',
      paddingHorizontal: size(6),
      borderRadius: size(8),
      backgroundColor: colors.tag,
    },
    wideCell: { padding: space(1) },
    wide: { ...card, flexGrow: 1, flexDirection: 'row', alignItems: 'center', gap: space(2), minHeight: size(60) },
    wideTitle: { flex: 1, minWidth: 0 },
  })
}

/** For a service whose icon the app doesn't have. */
export const anyService = { svg: forCustomer('ic_services_more_ca', 'ic_services_more_pa') } as const

/** The buttons of all tiles on the screen. */
export type Tiles = Map<ServiceItem, ComponentRef<typeof View>>

type Props = {
  item: ServiceItem
  /** Tiles in a row. With 2 of them, the title is beside the icon. */
  numColumns?: number
  onPress: (item: ServiceItem) => void
  /** A press on the name below the icon counts, too. */
  isNamePressed?: boolean
  /** Receives the button of this tile. */
  tiles?: Tiles
}

/** One service of the bank's catalogue. If it has no screen yet, its title is muted, but it can still be pressed. */
export const ServiceTile = memo(({ item, numColumns = 3, onPress, isNamePressed = false, tiles }: Props) => {
  const { icon } = useTheme()
  const styles = useStyles(makeStyles)
  const title = getTitle(item.title)
  const tag = numColumns === 2 ? '' : getTitle(item.servicePromotionTag?.promotionTagText)
  const color = isEmpty(item.screen_name) ? 'textMuted' : 'text'
  const width = `${100 / numColumns}%` as const
  const button = {
    ref: (view: ComponentRef<typeof View>) => {
      tiles?.set(item, view)
      return () => void tiles?.delete(item)
    },
    label: plainWords(isEmpty(tag) ? title : `${title}, ${tag}`),
    onPress: () => onPress(item),
    type: 'TouchableOpacity',
    testLabel: `itb${title}`,
  } as const

  if (numColumns === 2) {
    return (
      <View style={[styles.wideCell, { width }]}>
        <TouchableButton {...button} style={styles.wide}>
          <ConfiguredIcon icon={resolveIcon(item.icon) ?? anyService} width={icon.tile} height={icon.tile} />
          <TextView
            isWording
            weight="bold"
            color={color}
            numberOfLines={2}
            style={styles.wideTitle}
            testLabel={`tv${title}`}
          >
            {title}
          </TextView>
        </TouchableButton>
      </View>
    )
  }
  return (
    <View style={[styles.tile, { width }]}>
      <View>
        <TouchableButton {...button} style={styles.card}>
          <ConfiguredIcon icon={resolveTileIcon(item.icon) ?? anyService} width={icon.tile} height={icon.tile} />
        </TouchableButton>
      </View>
      {/* Hidden from screen readers, since the button has the same label. */}
      <TextView
        isWording
        aria-hidden
        onPress={isNamePressed ? button.onPress : undefined}
        kind="caption"
        weight="semibold"
        color={color}
        numberOfLines={3}
        style={styles.title}
        testLabel={`tv${title}`}
      >
        {title}
      </TextView>
      {!isEmpty(tag) && (
        <View aria-hidden pointerEvents="none" style={styles.chip}>
          <TextView isWording kind="caption" weight="bold" color="white" numberOfLines={1}>
            {tag}
          </TextView>
        </View>
      )}
    </View>
  )
})
