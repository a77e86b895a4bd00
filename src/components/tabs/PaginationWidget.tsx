import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useText } from '@/localisation/strings'
import { TextView } from '../text/TextView'
import { TouchableButton } from '../buttons/TouchableButton'
import { useStyles } from '../theme'
import type { Theme } from '../theme'
import { pageWindows } from './pageWindows'

const makeStyles = ({ uiColors, space }: Theme) =>
  StyleSheet.create({
    bar: { alignItems: 'center', gap: space(1) },
    line: { flexDirection: 'row', gap: space(1) },
    button: { alignItems: 'center', borderWidth: 1, borderColor: uiColors.border, backgroundColor: uiColors.card },
    selected: { borderColor: uiColors.accentBackground, backgroundColor: uiColors.accentBackground },
    off: { borderColor: 'transparent', backgroundColor: uiColors.disabled },
  })

type ButtonProps = { sign: string; label: string; isSelected?: boolean; disabled?: boolean; onPress: () => void }

function PaginationButton({ sign, isSelected = false, disabled = false, ...rest }: ButtonProps) {
  const styles = useStyles(makeStyles)
  return (
    <TouchableButton
      {...rest}
      disabled={disabled || isSelected}
      aria-current={isSelected ? 'page' : undefined}
      testLabel="btnPageNo"
      style={[styles.button, isSelected && styles.selected, disabled && styles.off]}
    >
      <TextView
        weight="semibold"
        color={isSelected ? 'white' : disabled ? 'textDisabled' : 'text'}
        testLabel="tvPageNo"
      >
        {sign}
      </TextView>
    </TouchableButton>
  )
}

type Props = {
  /** The numbers of all pages, from 1 on. */
  row: readonly number[]
  /** 0 if there is none. */
  selectedPage: number
  onPageChange: (page: number) => void
}

/** The buttons for the pages of a list, five at a time. */
export function PaginationWidget({ row, selectedPage, onPageChange }: Props) {
  const styles = useStyles(makeStyles)
  const text = useText()
  const [position, setPosition] = useState(0)
  const windows = pageWindows(row)
  const last = windows.length - 1
  const present = selectedPage <= 1 ? 0 : Math.min(position, last)
  const shown = windows[present] ?? []
  if (row.length <= 1) return null

  const showPage = (page: number, window: number) => {
    setPosition(Math.max(0, Math.min(window, last)))
    onPageChange(Math.max(1, page))
  }
  const isFirst = selectedPage === 1
  const isLast = selectedPage === row.length
  return (
    <View style={styles.bar}>
      <View style={styles.line}>
        {shown.map((page) => (
          <PaginationButton
            key={page}
            sign={`${page}`}
            label={`${page}`}
            isSelected={page === selectedPage}
            onPress={() => showPage(page, present)}
          />
        ))}
      </View>
      <View style={styles.line}>
        <PaginationButton
          sign="<<"
          label={text('common.firstPage')}
          disabled={isFirst}
          onPress={() => showPage(1, 0)}
        />
        <PaginationButton
          sign="<"
          label={text('common.previous')}
          disabled={isFirst}
          onPress={() => showPage(selectedPage - 1, selectedPage === shown[0] ? present - 1 : present)}
        />
        <PaginationButton
          sign=">"
          label={text('common.next')}
          disabled={isLast}
          onPress={() => showPage(selectedPage + 1, selectedPage === shown.at(-1) ? present + 1 : present)}
        />
        <PaginationButton
          sign=">>"
          label={text('common.lastPage')}
          disabled={isLast}
          onPress={() => showPage(row.length, last)}
        />
      </View>
    </View>
  )
}
