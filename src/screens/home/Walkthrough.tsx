import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { ImageTextButton } from '@/components/buttons/ImageTextButton'
import { useOwnPresence } from '@/components/layout/motion'
import { OwnedOverlay } from '@/components/overlays/OwnedOverlay'
import { startOf } from '@/components/overlays/pick/placeBeside'
import { TextView } from '@/components/text/TextView'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import type { ServiceItem } from '@/core/records/services'
import { getTitle } from '@/localisation/localised'
import { useText } from '@/localisation/strings'
import { useAppWindow } from '@/platform/screen/appWindow'
import type { WindowRect } from '@/platform/screen/appWindow'
import { isRightToLeft } from '@/platform/screen/direction'
import { AppCache } from '@/store/preferences'

const makeStyles = ({ uiColors, radius, shadow, size, space }: Theme) =>
  StyleSheet.create({
    lit: { position: 'absolute', borderRadius: radius.sheet },
    box: {
      position: 'absolute',
      start: space(4),
      end: space(4),
      padding: space(3),
      paddingBottom: space(1),
      gap: space(1),
      borderRadius: size(8),
      backgroundColor: uiColors.card,
      boxShadow: shadow.floating,
    },
    links: { flexDirection: 'row' },
    onward: { marginStart: 'auto' },
  })

type TipProps = {
  message: string
  /** Of the tile that it explains. */
  place: WindowRect
  onPrevious?: () => void
  onNext: () => void
  isLast: boolean
}

/** Darkens all but the tile, and explains it above; below if there is no room. */
function Tip({ message, place, onPrevious, onNext, isLast }: TipProps) {
  const { space } = useTheme()
  const styles = useStyles(makeStyles)
  const text = useText()
  const window = useAppWindow()
  const gap = space(2)
  const isAbove = place.y > window.height / 3
  const start = startOf(place, { ...window, isRightToLeft: isRightToLeft() })
  const link = { weight: 'bold', numberOfLines: 1 } as const
  return (
    <Animated.View role="dialog" aria-label={message} style={[StyleSheet.absoluteFill, { opacity: useOwnPresence() }]}>
      <View
        style={[
          styles.lit,
          { start, top: place.y, width: place.width, height: place.height },
          { boxShadow: `0 0 0 ${window.height + window.width}px rgba(0, 0, 0, 0.5)` },
        ]}
      />
      <View
        style={[
          styles.box,
          isAbove ? { bottom: window.height - place.y + gap } : { top: place.y + place.height + gap },
        ]}
      >
        <TextView isWording kind="caption">
          {message}
        </TextView>
        <View style={styles.links}>
          {onPrevious && <ImageTextButton {...link} name={text('common.previous')} onPress={onPrevious} />}
          <ImageTextButton
            {...link}
            name={text(isLast ? 'common.done' : 'common.next')}
            onPress={onNext}
            style={styles.onward}
          />
        </View>
      </View>
    </Animated.View>
  )
}

type Props = {
  /** Those that are explained, as they stand on the screen. */
  items: readonly ServiceItem[]
  /** Brings the item's tile into view. */
  find: (item: ServiceItem) => Promise<WindowRect | undefined>
  onEnd: () => void
}

/** Leads a new user over the services that the bank wants to explain, once on this phone, whether they follow or not. */
export function Walkthrough({ items, find, onEnd }: Props) {
  const [step, setStep] = useState(0)
  const [place, setPlace] = useState<WindowRect>()
  const isFront = useIsFocused()
  const item = items[step]
  useEffect(() => AppCache.set({ KEY_WALK_THROUGH_SHOWN: true }), [])
  useEffect(() => {
    let isOld = false
    if (item) void find(item).then((found) => !isOld && setPlace(found))
    return () => {
      isOld = true
    }
  }, [item, find])

  if (!item || !place || !isFront) return null
  const isLast = step === items.length - 1
  return (
    <OwnedOverlay requestClose={onEnd}>
      <Tip
        message={getTitle(item.displayWalkthrough?.message)}
        place={place}
        onPrevious={step > 0 ? () => setStep(step - 1) : undefined}
        onNext={isLast ? onEnd : () => setStep(step + 1)}
        isLast={isLast}
      />
    </OwnedOverlay>
  )
}
