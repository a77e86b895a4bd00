import { useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { RetryButton } from '@/components/buttons/RetryButton'
import { getCardStyle } from '@/components/layout/CardView'
import { WaitingDots } from '@/components/states/WaitingDots'
import { SpokenView } from '@/components/states/SpokenView'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { choiceText } from '@/forms/page/choices'
import type { ChoiceItem } from '@/forms/options/choiceOptions'
import { useText } from '@/localisation/strings'
import { useLoaded } from '@/navigation/loading/useLoaded'
import { codeText } from '@/network/judge'
import type { MapPoint } from '@/platform/views/map'
import { PlaceCard } from './PlaceCard'
import { PlaceMap } from './PlaceMap'
import { placesNear, writePoint } from './placesNear'
import type { NearbyPlace } from './placesNear'

/** The bank's response code for it. */
const NO_PLACES = '-120125'

const makeStyles = (theme: Theme) =>
  StyleSheet.create({
    fill: { flex: 1 },
    note: {
      ...getCardStyle(theme),
      position: 'absolute',
      top: theme.space(2),
      start: theme.space(4),
      end: theme.space(4),
      alignItems: 'center',
      gap: theme.space(2),
      padding: theme.space(3),
    },
    centred: { textAlign: 'center' },
  })

type Props = {
  position: MapPoint
  types: readonly ChoiceItem[]
  /** The kind of places to show; all kinds, unless given. */
  type: ChoiceItem | undefined
  onRetry: () => void
}

/** A map with the agents and merchants that the bank finds around a position. */
export function FoundPlaces({ position, types, type, onRetry }: Props) {
  const styles = useStyles(makeStyles)
  const text = useText()
  const { status, answer, reason } = useLoaded('GET_NEARBY_BUSINESS', {
    location: writePoint(position),
    ...(type && { userType: type.value }),
  })
  const places = useMemo(() => (status === 'ready' ? placesNear(answer, position) : []), [status, answer, position])
  const [open, setOpen] = useState<NearbyPlace>()
  const kindOf = ({ category }: NearbyPlace) => {
    const kind = types.find(({ value }) => value === category)
    return kind ? choiceText(kind) : ''
  }
  const note = status === 'ready' && places.length === 0 ? codeText(NO_PLACES) : reason
  return (
    <View style={styles.fill}>
      <PlaceMap places={places} position={position} onOpen={setOpen} />
      {status === 'loading' && (
        <View role="progressbar" aria-label={text('common.loading')} style={styles.note}>
          <WaitingDots />
        </View>
      )}
      {note !== undefined && (
        <SpokenView words={note} style={styles.note}>
          <TextView isWording weight="bold" style={styles.centred}>
            {note}
          </TextView>
          <RetryButton onPress={onRetry} />
        </SpokenView>
      )}
      {open && <PlaceCard place={open} kind={kindOf(open)} onClose={() => setOpen(undefined)} />}
    </View>
  )
}
