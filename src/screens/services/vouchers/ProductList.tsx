import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AnimatableItem } from '@/components/layout/AnimatableItem'
import { CardView } from '@/components/layout/CardView'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { getTitle } from '@/localisation/localised'
import { CompanyLogo } from './CompanyLogo'
import { Coupon } from './Coupon'
import type { Level, Product } from './levels'

const makeStyles = ({ uiColors, space, touch }: Theme) =>
  StyleSheet.create({
    banner: { paddingHorizontal: space(4), paddingTop: space(1) },
    products: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: space(3), paddingTop: space(3) },
    cell: { width: '50%', padding: space(1) },
    card: { minHeight: touch, justifyContent: 'center', backgroundColor: uiColors.surfaceMuted, boxShadow: 'none' },
    name: { textAlign: 'center' },
  })

type Props = {
  level: Level
  products: readonly Product[]
  onPress: (product: Product) => void
}

/** The products that the user can buy. All cards are as high as the highest. */
export function ProductList({ level, products, onPress }: Props) {
  const styles = useStyles(makeStyles)
  const [height, setHeight] = useState(0)
  return (
    <>
      <CompanyLogo icon={level.logoIcon} />
      <View style={styles.banner}>
        <Coupon name={level.categoryName} logo={level.whiteIcon} isDark />
      </View>
      <View style={styles.products}>
        {products.map((product, index) => {
          const name = getTitle(product.Name)
          return (
            <AnimatableItem key={index} style={styles.cell}>
              <CardView
                label={name}
                onPress={() => onPress(product)}
                testLabel={`btnReportPress${index}`}
                onLayout={({ nativeEvent: { layout } }) => setHeight((highest) => Math.max(highest, layout.height))}
                style={[styles.card, height > 0 && { minHeight: height }]}
              >
                <TextView weight="semibold" style={styles.name} testLabel="tvValidity">
                  {name}
                </TextView>
              </CardView>
            </AnimatableItem>
          )
        })}
      </View>
    </>
  )
}
