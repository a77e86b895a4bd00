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
import { say } from '@/platform/screen/announce'
import { isRightToLeft } from '@/platform/screen/direction'
import { AppCache } from '@/store/preferences'

const makeStyles = ({ uiColors, radius, shadow, size, space }: Theme) =>
  StyleSheet.create({
    highlight: { position: 'absolute', borderRadius: radius.sheet },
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
    next: { marginStart: 'auto' },
  })

type TipProps = {
  message: string
  /** The position of the tile that it explains. */
  tile: WindowRect
  onPrevious?: () => void
  onNext: () => void
  isLast: boolean
}

/** Darkens everything except the tile, and explains it in a box above or below. */
function Tip({ message, tile, onPrevious, onNext, isLast }: TipProps) {
  const { space } = useTheme()
  const styles = useStyles(makeStyles)
  const text = useText()
  const window = useAppWindow()
  const gap = space(2)
  const isAbove = tile.y > window.height / 3
  const start = startOf(tile, { ...window, isRightToLeft: isRightToLeft() })
  const link = { weight: 'bold', numberOfLines: 1 } as const
  return (
    <Animated.View role="dialog" aria-label={message} style={[StyleSheet.absoluteFill, { opacity: useOwnPresence() }]}>
      <View
        style={[
          styles.highlight,
          { start, top: tile.y, width: tile.width, height: tile.height },
          { boxShadow: `0 0 0 ${window.height + window.width}px rgba(0, 0, 0, 0.5)` },
        ]}
      />
      <View
        style={[styles.box, isAbove ? { bottom: window.height - tile.y + gap } : { top: tile.y + tile.height + gap }]}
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
            style={styles.next}
          />
        </View>
      </View>
    </Animated.View>
  )
}

const messageOf = (item?: ServiceItem) => getTitle(item?.displayWalkthrough?.message)

type Props = {
  /** The services to explain, in their order on the screen. */
  items: readonly ServiceItem[]
  /** Scrolls to the item's tile, and returns its position. */
  find: (item: ServiceItem) => Promise<WindowRect | undefined>
  onEnd: () => void
}

/** Explains services to a new user, one after the other. It opens only once on each phone, even if the user closes it. */
export function Walkthrough({ items, find, onEnd }: Props) {
  const [step, setStep] = useState(0)
  const [tile, setTile] = useState<WindowRect>()
  const isFront = useIsFocused()
  const item = items[step]
  useEffect(() => AppCache.set({ KEY_WALK_THROUGH_SHOWN: true }), [])
  useEffect(() => {
    let isOld = false
    if (item) void find(item).then((found) => !isOld && setTile(found))
    return () => {
      isOld = true
    }
  }, [item, find])

  function show(next: number) {
    setStep(next)
    // A screen reader stays at the pressed button, above which the text changes.
    say(messageOf(items[next]))
  }

  if (!item || !tile || !isFront) return null
  const isLast = step === items.length - 1
  return (
    <OwnedOverlay requestClose={onEnd}>
      <Tip
        message={messageOf(item)}
        tile={tile}
        onPrevious={step > 0 ? () => show(step - 1) : undefined}
        onNext={isLast ? onEnd : () => show(step + 1)}
        isLast={isLast}
      />
    </OwnedOverlay>
  )
}
