import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { LayoutChangeEvent } from 'react-native'
import { CardView } from '@/components/layout/CardView'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { ensureContrast } from '@/core/theme/contrast'
import { readOwn } from '@/core/values/objects'
import { formatNumber, getCurrencyCode } from '@/store/bindings'
import type { SpendingCardLayout } from './configuration'
import { colourOf } from './palette'
import type { Summary } from './summary'

type Service = Summary['services'][number]

const makeStyles = ({ uiColors, radius, space }: Theme) =>
  StyleSheet.create({
    cards: { gap: space(2) },
    row: { flexDirection: 'row', gap: space(2) },
    cell: { flex: 1 },
    card: { flex: 1, justifyContent: 'space-between', gap: space(1) },
    line: { flexDirection: 'row', alignItems: 'center', gap: space(1) },
    /** Without a name, the service's id stands here. It has no spaces to wrap at, and would push out the percentage. */
    name: { flex: 1, minWidth: 0 },
    badge: {
      paddingHorizontal: space(1),
      borderRadius: radius.field,
      backgroundColor: 'rgba(0, 0, 0, 0.2)',
      color: uiColors.white,
    },
  })

type CardProps = { service: Service; index: number; layout: SpendingCardLayout; onPress: (service: Service) => void }

function ServiceCard({ service, index, layout, onPress }: CardProps) {
  const styles = useStyles(makeStyles)
  const card = {
    label: service.name,
    value: formatNumber(service.amount),
    currency: getCurrencyCode(),
    percentage: service.share,
  }
  const read = (name = '') => String(readOwn(card, name) ?? '')
  const [name, share] = [read(layout.serviceNameParam), read(layout.count)]
  const amount = `${read(layout.amountParam)} ${read(layout.currencyParam)}`.trim()
  return (
    <CardView
      label={[name, amount, share].filter(Boolean).join(', ')}
      onPress={() => onPress(service)}
      style={[styles.card, { backgroundColor: ensureContrast(colourOf(index), '#fff') }]}
    >
      <TextView weight="bold" color="white">
        {amount}
      </TextView>
      <View style={styles.line}>
        <TextView kind="caption" weight="semibold" color="white" numberOfLines={3} style={styles.name}>
          {name}
        </TextView>
        {!!share && (
          <TextView kind="caption" weight="semibold" color="white" style={styles.badge}>
            {share}
          </TextView>
        )}
      </View>
    </CardView>
  )
}

type Props = Omit<CardProps, 'service' | 'index'> & { services: readonly Service[] }

/** The spending on each service, in the colour of its slice, with two cards in a row. */
export function ServiceCards({ services, ...rest }: Props) {
  const styles = useStyles(makeStyles)
  /** All cards are as high as the highest one. */
  const [height, setHeight] = useState(0)
  const measure = ({ nativeEvent }: LayoutChangeEvent) =>
    setHeight((highest) => Math.max(highest, nativeEvent.layout.height))
  const firsts = services.map((_, index) => index).filter((index) => index % 2 === 0)
  return (
    <View style={styles.cards}>
      {firsts.map((first) => (
        <View key={first} onLayout={measure} style={[styles.row, { minHeight: height }]}>
          {[first, first + 1].map((index) => (
            <View key={index} style={styles.cell}>
              {services[index] && <ServiceCard service={services[index]} index={index} {...rest} />}
            </View>
          ))}
        </View>
      ))}
    </View>
  )
}
