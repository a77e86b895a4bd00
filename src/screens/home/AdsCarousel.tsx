import { useMemo } from 'react'
import { StyleSheet, View } from 'react-native'
import { ListLoader } from '@/components/states/ListLoader'
import { PageDots } from '@/components/layout/PageDots'
import { SideScroll } from '@/components/layout/SideScroll'
import { useTurning } from '@/components/layout/useTurning'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { readBanners } from '@/core/records/services'
import type { ServiceItem } from '@/core/records/services'
import { getImageHeightFromRatio } from '@/core/text/formats'
import { getTitle } from '@/localisation/localised'
import { onPressDynamicNavigation } from '@/navigation/onPressDynamicNavigation'
import { useLoaded } from '@/navigation/loading/useLoaded'
import { useAppWindow } from '@/platform/screen/appWindow'
import { getUserType } from '@/store/bindings'
import { OfferPicture } from './OfferPicture'

const RATIO = 692 / 215

const makeStyles = ({ uiColors, radius, size, space }: Theme) =>
  StyleSheet.create({
    carousel: { marginTop: -space(1) },
    banner: {
      marginTop: space(1), // space for the focus ring
      marginBottom: space(1),
      marginHorizontal: space(4),
      borderRadius: radius.card,
      overflow: 'hidden',
      backgroundColor: uiColors.accentTint,
    },
    waiting: { marginTop: 0, marginBottom: size(15) },
  })

const nameOf = ({ title, name }: ServiceItem) => getTitle(title) || getTitle(name)

/** The bank's offers for this kind of user, which change by themselves. If they fail to load, the section is hidden. */
export function AdsCarousel() {
  const userType = getUserType()
  const { status, answer } = useLoaded('GET_DASHBOARD_ADS_CONFIGURATION', { userType })
  const banners = useMemo(
    () => (readBanners(answer?.data) ?? []).filter((banner) => (banner.userType ?? userType) === userType),
    [answer, userType],
  )
  const { page, setPage, hold } = useTurning(banners.length)
  const { space } = useTheme()
  const styles = useStyles(makeStyles)
  const width = useAppWindow().width - 2 * space(4)
  const height = getImageHeightFromRatio(RATIO, width)

  if (status === 'loading') return <ListLoader isShowLoadingText={false} style={[styles.waiting, { height }]} />
  if (status === 'failed' || banners.length === 0) return null
  return (
    <View {...hold} style={styles.carousel}>
      <SideScroll isPaged isEndless current={page} onSwipe={setPage}>
        {banners.map((banner, index) => (
          <TouchableButton
            key={index}
            label={nameOf(banner)}
            onPress={() => onPressDynamicNavigation(banner)}
            style={styles.banner}
          >
            <OfferPicture source={getTitle(banner.image)} name={nameOf(banner)} width={width} height={height} />
          </TouchableButton>
        ))}
      </SideScroll>
      <PageDots count={banners.length} current={page} />
    </View>
  )
}
