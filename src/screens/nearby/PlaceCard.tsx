import { StyleSheet, View } from 'react-native'
import { CardView } from '@/components/layout/CardView'
import { Separator } from '@/components/layout/Separator'
import { OwnedOverlay } from '@/components/overlays/OwnedOverlay'
import { SheetFrame } from '@/components/overlays/Frames'
import { SvgIcon } from '@/components/pictures/SvgIcon'
import { TextView } from '@/components/text/TextView'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { openDirections } from '@/navigation/phone/openDirections'
import { forCustomer } from '@/platform/app/build'
import type { NearbyPlace } from './placesNear'

const makeStyles = ({ colors, size, space }: Theme) =>
  StyleSheet.create({
    card: { gap: space(1), marginTop: space(2), padding: space(3) },
    row: { flexDirection: 'row', alignItems: 'center', gap: space(1) },
    tag: {
      marginStart: 'auto',
      paddingHorizontal: space(2),
      paddingVertical: space(1),
      borderRadius: size(20),
      backgroundColor: colors.tag,
    },
  })

type Props = {
  place: NearbyPlace
  /** The bank's name for this kind of place. */
  kind: string
  onClose: () => void
}

/** A sheet with one place. A press opens the directions to it. */
export function PlaceCard({ place, kind, onClose }: Props) {
  const styles = useStyles(makeStyles)
  const { icon } = useTheme()
  const { name, address, identifier, away } = place
  function showDirections() {
    onClose()
    void openDirections(place)
  }
  return (
    <OwnedOverlay requestClose={onClose}>
      <SheetFrame aria-label={name} onPressOutside={onClose}>
        <CardView
          label={[name, address, identifier, away, kind].filter(Boolean).join(', ')}
          onPress={showDirections}
          style={styles.card}
        >
          <TextView kind="heading" weight="bold" color="accentText">
            {name}
          </TextView>
          {address !== undefined && <TextView>{address}</TextView>}
          {identifier !== undefined && <TextView color="textMuted">{identifier}</TextView>}
          <Separator />
          <View style={styles.row}>
            <SvgIcon name={forCustomer('ic_nearme2_ca', 'ic_nearby2_pa')} width={icon.row} height={icon.row} />
            <TextView weight="bold" color="accentText">
              {away}
            </TextView>
            {!!kind && (
              <View style={styles.tag}>
                <TextView kind="caption" weight="bold" color="white">
                  {kind}
                </TextView>
              </View>
            )}
          </View>
        </CardView>
      </SheetFrame>
    </OwnedOverlay>
  )
}
