import { ScrollView, StyleSheet } from 'react-native'
import { SafeView } from '@/components/layout/SafeView'
import { useSpoken } from '@/components/layout/useSpoken'
import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { ListEmptyComponent } from '@/components/states/ListEmptyComponent'
import { ListLoader } from '@/components/states/ListLoader'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { asText } from '@/core/values/convert'
import { useText } from '@/localisation/strings'
import { useAsked } from '@/navigation/loading/useAsked'
import { goHome, navigate } from '@/navigation/navigator'
import { useParams } from '@/navigation/params'
import { ApiEndpoints } from '@/network/endpoints'
import { AppCache } from '@/store/preferences'
import { useRun } from '@/store/run'
import { CategoryList } from './CategoryList'
import { LAST_STEP, categoriesOf, categoryPath, isTelevision, levelBelow, productsOf, stepOf } from './levels'
import type { Level } from './levels'
import { ProductList } from './ProductList'
import { useBuy } from './useBuy'

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    /** The padding leaves room for the shadows of the first tiles. */
    page: { flexGrow: 1, paddingTop: space(1), paddingBottom: space(4) },
  })

/** Loads the products of the last level, or the categories of another one. */
function useLevel(level: Level) {
  const { run } = useRun()
  return useAsked(() =>
    stepOf(level) === LAST_STEP
      ? run('GET_API_RESPONSE_NEW', {
          url: ApiEndpoints.getproduct,
          request: { userIdentifier: asText(AppCache.get('LOGINUSERNAME')), category: level.productId },
        })
      : run('GET_PAGE_CONTENTS', { page_id: categoryPath(level) }, { isCMSApiCall: false }),
  )
}

/** One level of the catalogue of vouchers or television. The next level opens as another screen. */
export function ServiceListScreenV2() {
  const level = useParams('ServiceListScreenV2')
  const { status, answer, reason, retry } = useLevel(level)
  const buy = useBuy(level)
  const styles = useStyles(makeStyles)
  const text = useText()
  const { title = text(isTelevision(level) ? 'common.tvsubscription' : 'common.eVoucher') } = level
  // All levels have the same title, so the screen reader also says the name of the category.
  useSpoken(level.categoryName ?? '')

  function draw() {
    if (status === 'loading') return <ListLoader />
    if (status === 'failed') return <CouldNotLoad reason={reason} onRetry={retry} />
    const isLast = stepOf(level) === LAST_STEP
    const [products, categories] = isLast ? [productsOf(answer), []] : [[], categoriesOf(answer)]
    if (products.length + categories.length === 0) {
      return <ListEmptyComponent message={text('common.noRecordsFound')} descriptions="" />
    }
    return (
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.page}>
        {isLast ? (
          <ProductList level={level} products={products} onPress={(product) => void buy(product)} />
        ) : (
          <CategoryList
            level={level}
            categories={categories}
            onPress={(chosen) => navigate('ServiceListScreenV2', levelBelow(level, chosen))}
          />
        )}
      </ScrollView>
    )
  }

  return (
    <SafeView>
      <CustomToolbar
        title={title}
        isBack
        rightMenu={text('lbl.backToHome')}
        rightIcon="IC_HOME"
        onRightMenuPress={goHome}
      />
      {draw()}
    </SafeView>
  )
}
