import { useMemo } from 'react'
import { StyleSheet, View } from 'react-native'
import { resolveTileIcon } from '@/assets/resolveIcon'
import { ImageTextButton } from '@/components/buttons/ImageTextButton'
import { AnimatableItem } from '@/components/layout/AnimatableItem'
import { TextView } from '@/components/text/TextView'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import type { ServiceItem } from '@/core/records/services'
import { ServiceGrid } from '@/widgets/services/ServiceGrid'
import { anyService } from '@/widgets/services/ServiceTile'
import { CompanyLogo } from './CompanyLogo'
import { Coupon } from './Coupon'
import { stepOf } from './levels'
import type { Category, Level } from './levels'

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    title: { textAlign: 'center', paddingVertical: space(2) },
    companies: { flexDirection: 'row', flexWrap: 'wrap', rowGap: space(3), paddingHorizontal: space(4) },
    company: { width: `${100 / 3}%`, justifyContent: 'flex-start', paddingHorizontal: space(1) },
    coupons: { gap: space(3), paddingHorizontal: space(4), paddingTop: space(1) },
  })

type Props = {
  level: Level
  categories: readonly Category[]
  onPress: (category: Category) => void
}

function Tiles({ categories, onPress }: Props) {
  const items = useMemo(
    () =>
      new Map<ServiceItem, Category>(
        categories.map((one) => [
          { title: one.categoryName, icon: one.roundIcon, screen_name: 'ServiceListScreenV2' },
          one,
        ]),
      ),
    [categories],
  )
  return (
    <ServiceGrid isNamePressed items={[...items.keys()]} numColumns={4} onPress={(item) => onPress(items.get(item)!)} />
  )
}

/** Users recognise companies by their logos, so these are large. */
function Companies({ level, categories, onPress }: Props) {
  const { size } = useTheme()
  const styles = useStyles(makeStyles)
  return (
    <>
      {level.categoryName !== undefined && (
        <TextView isWording role="heading" kind="heading" weight="semibold" style={styles.title}>
          {level.categoryName}
        </TextView>
      )}
      <View style={styles.companies}>
        {categories.map((one, index) => (
          <ImageTextButton
            key={index}
            isVertical
            icon={resolveTileIcon(one.roundIcon) ?? anyService}
            iconSize={size(70)}
            name={one.categoryName ?? ''}
            kind="caption"
            color="textMuted"
            onPress={() => onPress(one)}
            testLabel={`itb${one.categoryName}`}
            style={styles.company}
          />
        ))}
      </View>
    </>
  )
}

/** Shows categories as tiles, companies with their logos, and the offers of one company as coupons. */
export function CategoryList(props: Props) {
  const styles = useStyles(makeStyles)
  const { level, categories, onPress } = props
  if (stepOf(level) === 0) return <Tiles {...props} />
  if (stepOf(level) !== 2) return <Companies {...props} />
  return (
    <>
      <CompanyLogo icon={level.logoIcon} />
      <View style={styles.coupons}>
        {categories.map((one, index) => (
          <AnimatableItem
            key={index}
            touchable={{
              label: one.categoryName ?? '',
              onPress: () => onPress(one),
              testLabel: `btnReportPress${index}`,
            }}
          >
            <Coupon name={one.categoryName} logo={level.grayIcon} />
          </AnimatableItem>
        ))}
      </View>
    </>
  )
}
