/*
 * Shows the introduction as slides of HTML that the user swipes or turns with arrows. The loaded
 * answer is reduced to the slides that have a text, and `page` is the one state that the scroll
 * view, the arrows and the dots share. The user leaves through the arrow on the last slide or the
 * skip button, and both call `finishFirstRun`.
 */
import { useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { images } from '@/assets/images'
import { LoadingHtml } from '@/components/web/LoadingHtml'
import { LoadedView } from '@/components/states/LoadedView'
import { PageDots } from '@/components/layout/PageDots'
import { Picture } from '@/components/pictures/Picture'
import { SafeView } from '@/components/layout/SafeView'
import { SideScroll } from '@/components/layout/SideScroll'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { parseArray, readOwn } from '@/core/values/objects'
import { readData, readText } from '@/core/values/readers'
import { findInLanguage } from '@/localisation/localised'
import { useText } from '@/localisation/strings'
import { useBackPress } from '@/navigation/back'
import { useLoaded } from '@/navigation/loading/useLoaded'
import { goBack } from '@/navigation/navigator'
import type { ApiResponse } from '@/network/types'
import { Layer } from '@/platform/screen/layer'
import { isInside } from '@/store/session'
import { finishFirstRun } from './finishFirstRun'
import { SkipButton } from './SkipButton'

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    fill: { flex: 1 },
    steps: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: space(2) },
    arrow: { alignItems: 'center' },
    back: { transform: [{ rotate: '180deg' }] },
  })

/**
 * Looks for the content in the user's language first. If the Burmese content is '', the English
 * one is used. A block without any text gives undefined, which `slidesIn` filters out.
 */
const readContent = (block: unknown) => {
  const locale = readData(readOwn(block, 'locale')) ?? null
  return findInLanguage({ locale }, (entry) => readText(readOwn(entry, 'content')))
}

/** The slides that have a text. */
const slidesIn = (answer: ApiResponse | undefined) =>
  parseArray(answer?.data)
    .map(readContent)
    .filter((content) => content !== undefined)

type ArrowProps = { label: string; onPress: () => void; disabled?: boolean; isBack?: boolean; testLabel: string }

/**
 * One picture serves both directions: the back arrow is the right arrow turned by 180 degrees. The
 * label, the handler and the test label pass through to the button.
 */
function Arrow({ disabled = false, isBack = false, ...rest }: ArrowProps) {
  const { icon, uiColors } = useTheme()
  const styles = useStyles(makeStyles)
  // The colour has to show the disabled state, since the arrow has no text.
  const tint = disabled ? uiColors.textMuted : uiColors.accent
  return (
    <TouchableButton {...rest} disabled={disabled} style={styles.arrow}>
      <View style={isBack && styles.back}>
        <Picture source={images.IC_RIGHT_ARROW} width={icon.bar} height={icon.bar} tint={tint} isDirected />
      </View>
    </TouchableButton>
  )
}

/** The bank's introduction to the app, for new users. */
export function AppIntroScreen() {
  const loaded = useLoaded('GET_PAGE_BLOCK_DATA')
  // Depends on the answer alone, so turning a page doesn't parse the blocks again.
  const slides = useMemo(() => slidesIn(loaded.answer), [loaded.answer])
  const [page, setPage] = useState(0)
  const styles = useStyles(makeStyles)
  const text = useText()
  // Only a user who is inside the app has a screen to go back to. For others no handler is passed.
  useBackPress(isInside() ? goBack : undefined)
  // Without slides this compares 0 with -1 and is false, but then the arrows aren't drawn either.
  const isLast = page === slides.length - 1

  // Each slide keeps its layer, so the scroll positions stay right, but only the visible slide and
  // its neighbours hold HTML: on page 5 these are 4, 5 and 6. The page number stays in range
  // because the back arrow is disabled on the first slide, and the next arrow finishes on the
  // last. The skip button stands outside `LoadedView`, so it is there while the slides load, and
  // also if none has a text.
  return (
    <SafeView statusBar="background">
      <LoadedView {...loaded} isEmpty={false}>
        <SideScroll isPaged current={page} onSwipe={setPage} style={styles.fill}>
          {slides.map((html, index) => (
            <Layer key={index} isBeside isCovered={index !== page} style={styles.fill}>
              {Math.abs(index - page) <= 1 && (
                <LoadingHtml label={`${index + 1} / ${slides.length}`} kind="landing" data={html} />
              )}
            </Layer>
          ))}
        </SideScroll>
      </LoadedView>
      {slides.length > 0 && (
        <View style={styles.steps}>
          <Arrow
            isBack
            label={text('common.previous')}
            disabled={page === 0}
            onPress={() => setPage(page - 1)}
            testLabel="itbPrevArrow"
          />
          <PageDots count={slides.length} current={page} />
          <Arrow
            label={text('common.next')}
            onPress={() => (isLast ? finishFirstRun() : setPage(page + 1))}
            testLabel="itbRight"
          />
        </View>
      )}
      <SkipButton />
    </SafeView>
  )
}
