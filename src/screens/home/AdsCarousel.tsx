import { useIsFocused } from '@react-navigation/native'
import { useEffect, useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ListLoader } from '@/components/states/ListLoader'
import { Picture } from '@/components/pictures/Picture'
import { SideScroll } from '@/components/layout/SideScroll'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { readBanners } from '@/core/records/services'
import { getImageHeightFromRatio } from '@/core/text/formats'
import { getTitle } from '@/localisation/localised'
import { onPressDynamicNavigation } from '@/navigation/onPressDynamicNavigation'
import { useLoaded } from '@/navigation/loading/useLoaded'
import { useAppWindow } from '@/platform/screen/appWindow'
import { isMotionReduced } from '@/platform/screen/motion'
import { getUserType } from '@/store/bindings'

/** In milliseconds. */
const STAY = 3000
const RATIO = 692 / 215

const makeStyles = ({ inks, radius, size, space }: Theme) =>
  StyleSheet.create({
    carousel: { marginTop: -space(1) },
    banner: {
      marginTop: space(1), // for the ring of a keyboard's focus
      marginBottom: space(1),
      marginHorizontal: space(4),
      borderRadius: radius.card,
      overflow: 'hidden',
      backgroundColor: inks.tint,
    },
    waiting: { marginTop: 0, marginBottom: size(15) },
    dots: { flexDirection: 'row', justifyContent: 'center', alignItems: 'center', gap: space(1), height: size(10) },
    dot: { width: size(5), height: size(5), borderRadius: size(3), backgroundColor: inks.quiet, opacity: 0.4 },
    shown: { width: size(17), backgroundColor: inks.accent, opacity: 1 },
  })

/** Turns to the next page after a while, as long as somebody looks on and nobody is about to press. */
function useTurning(count: number) {
  const [page, setPage] = useState(0)
  const [isHeld, setHeld] = useState(false)
  const isFront = useIsFocused()
  useEffect(() => {
    if (count < 2 || isHeld || !isFront) return
    const clock = setTimeout(() => !isMotionReduced() && setPage((page + 1) % count), STAY)
    return () => clearTimeout(clock)
  }, [count, isHeld, isFront, page])
  return { page, setPage, hold: { onFocus: () => setHeld(true), onBlur: () => setHeld(false) } }
}

/** The bank's offers to this kind of user, one after another. Nobody misses them if they can't be loaded. */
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
            label={getTitle(banner.title) || getTitle(banner.name)}
            onPress={() => onPressDynamicNavigation(banner)}
            style={styles.banner}
          >
            <Picture source={banner.image ?? ''} width={width} height={height} />
          </TouchableButton>
        ))}
      </SideScroll>
      <View style={styles.dots}>
        {banners.map((_, index) => (
          <View key={index} style={[styles.dot, index === page && styles.shown]} />
        ))}
      </View>
    </View>
  )
}
