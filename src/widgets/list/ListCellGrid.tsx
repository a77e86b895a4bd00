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
import { classedStyle, fitFontSize, fontSizeStyle } from '../wordsStyle'

/** Reads a length that the page configures, in base sizes. */
export const lengthOf = (length: string | undefined) => parseIntVal(length) || dimens.dashboardMenuIcon

/**
 * An amount with its currency and the sign for money in or out. In a narrow column, the line may break at the currency,
 * but not at the sign.
 */
export function amountWords({ config, value, mark }: ListCell) {
  const code = config.showCurrency && getCurrencyCode()
  const parts = config.currencyPosition === 'postfix' ? [value, code] : [code, value]
  const amount = parts.filter(Boolean).join(' ')
  return (mark?.isBehind ? [amount, mark.text] : [mark?.text, amount]).filter(Boolean).join('\u00a0')
}

const linesOf = (count: string | undefined) => parseIntVal(count) || 1

function Words({ cell, position, isEnd }: { cell: ListCell; position: number; isEnd: boolean }) {
  const theme = useTheme()
  const { config, kind, label, value, color } = cell
  const { fontSize, lineHeight } = theme.text.body
  const [fontSizeToFit, setFontSizeToFit] = useState(fontSize)
  /** Makes the font small enough for the column: an amount that breaks inside its number looks like another one. */
  function fit({ nativeEvent }: LayoutChangeEvent) {
    const parts = amountWords(cell).split(' ')
    setFontSizeToFit(fitFontSize(Math.max(...parts.map(({ length }) => length)), nativeEvent.layout.width, fontSize))
  }
  const side = isEnd && styles.end
  const testLabel = `tvLabelValue${position}`
  const ownColor = color && { color: ensureContrast(color, theme.uiColors.background) }
  return (
    <View onLayout={kind === 'amount' ? fit : undefined} style={[styles.words, side]}>
      {label !== '' && (
        <TextView
          color="textMuted"
          numberOfLines={linesOf(config.labelNumOfLines)}
          style={[styles.shrinks, kind === 'words' && fontSizeStyle(config, theme)]}
          testLabel={kind === 'amount' ? 'tvLabelValueNum' : testLabel}
        >
          {label}
        </TextView>
      )}
      {kind === 'amount' ? (
        <TextView
          weight="bold"
          style={[{ fontSize: fontSizeToFit, lineHeight }, isEnd && { textAlign: textEnd() }, ownColor]}
          testLabel="tvTotalWallets"
        >
          {amountWords(cell)}
        </TextView>
      ) : (
        value !== '' && (
          <TextView
            weight="semibold"
            numberOfLines={linesOf(config.valueNumOfLines)}
            style={[styles.shrinks, classedStyle(config, theme)]}
            testLabel={testLabel}
          >
            {value}
          </TextView>
        )
      )}
    </View>
  )
}

type CellLayout = Readonly<{ cell: ListCell; width: number; start: number; isEnd: boolean; isFirst: boolean }>

function layOutCells(cells: readonly ListCell[], widths: readonly string[]): readonly CellLayout[] {
  const shares = widths.map((width) => parseFloatVal(width) || 100 / widths.length)
  return cells.map((cell, index) => {
    const column = index % shares.length
    return {
      cell,
      width: shares[column]!,
      start: shares.slice(0, column).reduce((sum, share) => sum + share, 0),
      isEnd: shares.length > 1 && column === shares.length - 1,
      isFirst: index === 0,
    }
  })
}

/** An icon in its column, centred over all lines of the record. Screen readers read its value. */
function Icon({ cell: { config, icon, color, value }, width, start, isFirst }: CellLayout) {
  const { size } = useTheme()
  const position: ViewStyle = {
    width: `${width}%`,
    start: `${start}%`,
    alignItems: isFirst ? 'flex-start' : 'flex-end',
  }
  return (
    <View role="img" aria-label={value} testID="itbStatus" style={[styles.icon, position]}>
      <ConfiguredIcon
        icon={resolveIcon(icon)}
        width={size(lengthOf(config.iconWidth))}
        height={size(lengthOf(config.iconHeight))}
        tint={color}
      />
    </View>
  )
}

/** The padding between a text and the icons in its column, or the next column. */
function textPadding({ start }: CellLayout, layouts: readonly CellLayout[], { size, space }: Theme): ViewStyle {
  const hasNext = layouts.some((layout) => layout.start > start)
  const icons = layouts.filter((layout) => layout.cell.kind === 'icon' && layout.start === start)
  const iconWidth = (isFirst: boolean) => {
    const widths = icons.filter((icon) => icon.isFirst === isFirst).map(({ cell }) => lengthOf(cell.config.iconWidth))
    return widths.length > 0 ? size(Math.max(...widths)) + space(1) : 0
  }
  return { paddingStart: iconWidth(true), paddingEnd: Math.max(iconWidth(false), hasNext ? space(1) : 0) }
}

/** The cells of one record, line by line. */
export function ListCellGrid({ cells, widths }: { cells: readonly ListCell[]; widths: readonly string[] }) {
  const theme = useTheme()
  const layouts = layOutCells(cells, widths)
  return (
    <View style={styles.grid}>
      {layouts.map((layout, index) => {
        const { cell, width, isEnd } = layout
        return (
          // An inner view has the padding. Here, it could widen a narrow column and push the next one into a new line.
          <View key={index} style={{ width: `${width}%` }}>
            {(cell.kind === 'words' || cell.kind === 'amount') && (
              <View style={textPadding(layout, layouts, theme)}>
                <Words cell={cell} position={index} isEnd={isEnd} />
              </View>
            )}
          </View>
        )
      })}
      {layouts.map((layout, index) => layout.cell.kind === 'icon' && <Icon key={index} {...layout} />)}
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
