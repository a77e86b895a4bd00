import { useMemo } from 'react'
import { StyleSheet, View } from 'react-native'
import { AnimatableItem } from '@/components/layout/AnimatableItem'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import type { ServiceItem } from '@/core/records/services'
import { ServiceGrid } from '@/widgets/services/ServiceGrid'
import { CompanyLogo } from './CompanyLogo'
import { Coupon } from './Coupon'
import { stepOf } from './levels'
import type { Category, Level } from './levels'

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    coupons: { gap: space(3), paddingHorizontal: space(4), paddingTop: space(1) },
  })

type Props = {
  level: Level
  categories: readonly Category[]
  onPress: (category: Category) => void
}

function Tiles({ level, categories, onPress }: Props) {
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
    <ServiceGrid
      title={level.categoryName}
      items={[...items.keys()]}
      numColumns={stepOf(level) === 1 ? 3 : 4}
      onPress={(item) => onPress(items.get(item)!)}
    />
  )
}

/** Shows categories and companies as tiles, and the offers of one company as coupons. */
export function CategoryList(props: Props) {
  const styles = useStyles(makeStyles)
  const { level, categories, onPress } = props
  if (stepOf(level) !== 2) return <Tiles {...props} />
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
