import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { LayoutChangeEvent, ViewStyle } from 'react-native'
import { resolveIcon } from '@/assets/resolveIcon'
import { ConfiguredIcon } from '@/components/pictures/ConfiguredIcon'
import { TextView } from '@/components/text/TextView'
import { useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { dimens } from '@/core/theme/dimensions'
import { ensureContrast } from '@/core/theme/contrast'
import { parseFloatVal, parseIntVal } from '@/core/values/convert'
import type { ListCell } from '@/forms/records/recordLines'
import { textEnd } from '@/platform/screen/mirror'
import { getCurrencyCode } from '@/store/bindings'
import { classedStyle, fitLetter, letters } from '../wordsStyle'

/** A length of the page's, in base sizes. */
export const lengthOf = (length: string | undefined) => parseIntVal(length) || dimens.dashboardMenuIcon

/**
 * An amount with its currency and the sign that says which way the money went. In a narrow column the line may end at the
 * currency, but not at the sign.
 */
export function amountWords({ config, value, mark }: ListCell) {
  const code = config.showCurrency && getCurrencyCode()
  const parts = config.currencyPosition === 'postfix' ? [value, code] : [code, value]
  const amount = parts.filter(Boolean).join(' ')
  return (mark?.isBehind ? [amount, mark.text] : [mark?.text, amount]).filter(Boolean).join('\u00a0')
}

const linesOf = (count: string | undefined) => parseIntVal(count) || 1

function Words({ cell, isEnd }: { cell: ListCell; isEnd: boolean }) {
  const theme = useTheme()
  const { config, kind, label, value, color } = cell
  const { fontSize, lineHeight } = theme.text.body
  const [letter, setLetter] = useState(fontSize)
  /** No part of an amount stands alone in a line: that would look like another amount. */
  function fit({ nativeEvent }: LayoutChangeEvent) {
    const parts = amountWords(cell).split(' ')
    setLetter(fitLetter(Math.max(...parts.map(({ length }) => length)), nativeEvent.layout.width, fontSize))
  }
  const side = isEnd && styles.end
  const ownColor = color && { color: ensureContrast(color, theme.uiColors.background) }
  return (
    <View onLayout={kind === 'amount' ? fit : undefined} style={[styles.words, side]}>
      {label !== '' && (
        <TextView
          color="textMuted"
          numberOfLines={linesOf(config.labelNumOfLines)}
          style={[styles.shrinks, kind === 'words' && letters(config, theme)]}
        >
          {label}
        </TextView>
      )}
      {kind === 'amount' ? (
        <TextView weight="bold" style={[{ fontSize: letter, lineHeight }, isEnd && { textAlign: textEnd() }, ownColor]}>
          {amountWords(cell)}
        </TextView>
      ) : (
        value !== '' && (
          <TextView
            weight="semibold"
            numberOfLines={linesOf(config.valueNumOfLines)}
            style={[styles.shrinks, classedStyle(config, theme)]}
          >
            {value}
          </TextView>
        )
      )}
    </View>
  )
}

type Place = Readonly<{ cell: ListCell; width: number; start: number; isEnd: boolean; isFirst: boolean }>

function placesOf(cells: readonly ListCell[], widths: readonly string[]): readonly Place[] {
  const shares = widths.map((width) => parseFloatVal(width) || 100 / widths.length)
  return cells.map((cell, place) => {
    const column = place % shares.length
    return {
      cell,
      width: shares[column]!,
      start: shares.slice(0, column).reduce((sum, share) => sum + share, 0),
      isEnd: shares.length > 1 && column === shares.length - 1,
      isFirst: place === 0,
    }
  })
}

/** Lies over all lines of the record, in its own column. Its value says aloud what it means. */
function Icon({ cell: { config, icon, color, value }, width, start, isFirst }: Place) {
  const { size } = useTheme()
  const place: ViewStyle = { width: `${width}%`, start: `${start}%`, alignItems: isFirst ? 'flex-start' : 'flex-end' }
  return (
    <View role="img" aria-label={value} style={[styles.icon, place]}>
      <ConfiguredIcon
        icon={resolveIcon(icon)}
        width={size(lengthOf(config.iconWidth))}
        height={size(lengthOf(config.iconHeight))}
        tint={color}
      />
    </View>
  )
}

/** Words end where an icon of their column lies, or begin behind it. They don't touch those of the next column. */
function roomRound({ start }: Place, places: readonly Place[], { size, space }: Theme): ViewStyle {
  const hasNext = places.some((place) => place.start > start)
  const icons = places.filter((place) => place.cell.kind === 'icon' && place.start === start)
  const room = (isFirst: boolean) => {
    const widths = icons.filter((icon) => icon.isFirst === isFirst).map(({ cell }) => lengthOf(cell.config.iconWidth))
    return widths.length > 0 ? size(Math.max(...widths)) + space(1) : 0
  }
  return { paddingStart: room(true), paddingEnd: Math.max(room(false), hasNext ? space(1) : 0) }
}

/** The cells of one record, line by line. */
export function ListCellGrid({ cells, widths }: { cells: readonly ListCell[]; widths: readonly string[] }) {
  const theme = useTheme()
  const places = placesOf(cells, widths)
  return (
    <View style={styles.grid}>
      {places.map((place, index) => {
        const { cell, width, isEnd } = place
        return (
          // The room lies within: in a narrow column of icons it would push the next column into another line.
          <View key={index} style={{ width: `${width}%` }}>
            {(cell.kind === 'words' || cell.kind === 'amount') && (
              <View style={roomRound(place, places, theme)}>
                <Words cell={cell} isEnd={isEnd} />
              </View>
            )}
          </View>
        )
      })}
      {places.map((place, index) => place.cell.kind === 'icon' && <Icon key={index} {...place} />)}
    </View>
  )
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', minHeight: 24 },
  words: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  end: { justifyContent: 'flex-end' },
  shrinks: { flexShrink: 1, minWidth: 0 },
  icon: { position: 'absolute', top: 0, bottom: 0, justifyContent: 'center' },
})
