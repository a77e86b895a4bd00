import { useSyncExternalStore } from 'react'
import { StyleSheet, View } from 'react-native'
import type { ViewStyle } from 'react-native'
import { parseClassName } from '@/components/parseClassName'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { parseFloatVal } from '@/core/values/convert'
import type { Form, FormField } from '@/forms/open/createForm'
import { column } from '@/platform/screen/column'
import { lazyRender } from '@/platform/screen/lazyRender'
import { Cell } from './Cell'
import { widgetTable } from './widgetTable'

type Group = Form['groups'][number]

const makeStyles = ({ uiColors, radius, space }: Theme) =>
  StyleSheet.create({
    column,
    cell: { marginBottom: space(3) },
    lazyRender,
    row: { flexDirection: 'row', gap: space(2) },
    share: { flex: 1 },
    border: {
      alignItems: 'center',
      padding: space(2),
      borderWidth: 1,
      borderColor: uiColors.border,
      borderRadius: radius.field,
    },
  })

export const groupKey = (field: FormField) => field.getState().options.id

/** The fields of a row that are drawn on the page, or in its footer. */
export const fieldsAt = (place: 'page' | 'footer', { row }: Group['list'][number]) =>
  row.filter(({ input_type }) => widgetTable[input_type].place === place)

type Row = Readonly<{ fields: readonly FormField[]; grows: boolean }>

/** With certain classes, a heading or a list fills the remaining height of the page. */
function fillStyle(first: FormField | undefined): ViewStyle | undefined {
  const { className = '' } = first?.getState().options ?? {}
  if (!first || !['header', 'listwidgetType2'].includes(first.input_type)) return undefined
  if (className.includes('header-center')) return { flex: 1, justifyContent: 'center' }
  return className === 'list-single' ? { flex: 1 } : undefined
}

const isUserName = (field: FormField | undefined) => field?.input_type === 'avatarWithName'

/** The width of a field beside others: as configured, or its share. A field after the user's name is at the end. */
function cellStyle(field: FormField, position: number, fields: readonly FormField[]): ViewStyle[] {
  const width = parseFloatVal(field.getState().options.widthInPercentage)
  const share = { flex: widgetTable[field.input_type].share ?? 1 }
  return [
    width > 0 ? { width: `${width}%`, flexShrink: 1 } : share,
    fields.some(isUserName) ? { alignSelf: 'center' } : {},
    isUserName(fields[position - 1]) ? { alignItems: 'flex-end' } : {},
  ]
}

/** A row with a border around all its fields, while the first one is visible. */
function BorderedRow({ fields, first }: Row & { first: FormField }) {
  const { cell, row, border } = useStyles(makeStyles)
  const { isVisible } = useSyncExternalStore(first.subscribe, first.getState)
  return (
    <View style={[row, cell, isVisible && border]}>
      {fields.map((field, position) => (
        <Cell key={groupKey(field)} field={field} style={cellStyle(field, position, fields)} />
      ))}
    </View>
  )
}

/** Several fields beside each other. A row without fields is empty space. */
function SharedRow({ fields, grows }: Row) {
  const { cell, row, share } = useStyles(makeStyles)
  return (
    <View style={[row, grows && share, fillStyle(fields[0])]}>
      {fields.map((field, position) => (
        <Cell key={groupKey(field)} field={field} style={[cell, cellStyle(field, position, fields)]} />
      ))}
    </View>
  )
}

/** A group of fields, row by row. */
function FieldGroup({ className, list }: Group) {
  const theme = useTheme()
  const styles = useStyles(makeStyles)
  const rows = list
    .map((row): Row => ({
      fields: fieldsAt('page', row),
      grows: row.row.some(({ input_type, getState }) => widgetTable[input_type].grows?.(getState().options)),
    }))
    .filter(({ fields, grows }) => fields.length > 0 || grows)
  const drawn = rows.slice(0, rows.findLastIndex(({ fields }) => fields.length > 0) + 1)
  const draw = ({ fields, grows }: Row, position: number) => {
    const [first] = fields
    if (first?.getState().options.rowBorder) return <BorderedRow key={position} {...{ fields, grows, first }} />
    if (!first || fields.length > 1) return <SharedRow key={position} {...{ fields, grows }} />
    // A single field needs no view around it. Long pages have hundreds of them.
    const isLazy = widgetTable[first.input_type].hasNoOverflow
    const style = [styles.cell, isLazy && styles.lazyRender, grows && styles.share, fillStyle(first)]
    return <Cell key={position} field={first} style={style} />
  }
  const isPlain = !className.includes(':') && !drawn.some(({ fields, grows }) => grows || fillStyle(fields[0]))
  return <View style={[isPlain && styles.column, parseClassName(className, theme)]}>{drawn.map(draw)}</View>
}

export const drawGroups = (groups: readonly Group[]) =>
  groups.map((group, position) => <FieldGroup key={position} {...group} />)
