/*
 * Shows three pictures that turn by themselves above a button that ends the first run.
 * `useTurning` owns the current page, and a swipe reports back to it through `setPage`. The
 * pictures are sized from the space that is left above the button, which is known only after the
 * first layout.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { introBanner } from '@/assets/images'
import { Button } from '@/components/buttons/Button'
import { Picture } from '@/components/pictures/Picture'
import { PageFoot } from '@/components/layout/PageFoot'
import { SafeView } from '@/components/layout/SafeView'
import { SideScroll } from '@/components/layout/SideScroll'
import { useTurning } from '@/components/layout/useTurning'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { useText } from '@/localisation/strings'
import { useParams } from '@/navigation/params'
import { useAppWindow } from '@/platform/screen/appWindow'
import { finishFirstRun } from './finishFirstRun'

/** Height to width of the pictures, and the visible part of their height. The rest is white. */
const RATIO = 844 / 390
/**
 * A share of the height. The card is this much of the picture's height and cuts off what lies
 * below.
 */
const VISIBLE = 0.8

const makeStyles = ({ radius }: Theme) =>
  StyleSheet.create({
    fill: { flex: 1 },
    slide: { flex: 1, alignItems: 'center', justifyContent: 'center' },
    card: { overflow: 'hidden', borderRadius: radius.card },
  })

/**
 * The pictures also serve as the keys of the list, so the same one can't be listed twice.
 */
const slides = [introBanner.introBanner1, introBanner.introBanner2, introBanner.introBanner3]

/** Pictures of what the app can do, which change by themselves. */
export function IntroductionScreen() {
  const params = useParams('IntroductionScreen')
  const { page, setPage, hold } = useTurning(slides.length)
  const { space } = useTheme()
  const text = useText()
  const styles = useStyles(makeStyles)
  // Zero until `onLayout` reports the height, so the cards have no size in the first render.
  const [availableHeight, setAvailableHeight] = useState(0)
  // Takes the smaller of two widths: the window without its margins, and the width at which the
  // visible part just fills the height. With 600 points of height, a picture may be 600 / 0.8 =
  // 750 high and so about 347 wide. A window that leaves 358 points across is then limited by its
  // height.
  const width = Math.min(useAppWindow().width - 2 * space(4), availableHeight / VISIBLE / RATIO)
  // The height of the whole picture, including the part that the card hides. In the example it is
  // 750, of which 600 are visible.
  const height = width * RATIO
  return (
    <SafeView statusBar="background">
      <View {...hold} style={styles.fill}>
        <View onLayout={({ nativeEvent }) => setAvailableHeight(nativeEvent.layout.height)} style={styles.fill}>
          <SideScroll isPaged isEndless current={page} onSwipe={setPage} style={styles.fill}>
            {slides.map((picture) => (
              <View key={picture} style={styles.slide}>
                <View style={[styles.card, { width, height: height * VISIBLE }]}>
                  <Picture source={picture} width={width} height={height} />
                </View>
              </View>
            ))}
          </SideScroll>
        </View>
        <PageFoot>
          <Button title={text('common.getStarted')} onPress={() => finishFirstRun(params)} />
        </PageFoot>
      </View>
    </SafeView>
  )
}
