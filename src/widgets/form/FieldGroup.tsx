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

/** The fields of a row that are drawn at this place. */
export const fieldsAt = (place: 'page' | 'footer', { row }: Group['list'][number]) =>
  row.filter(({ input_type }) => widgetTable[input_type].place === place)

type Row = Readonly<{ fields: readonly FormField[]; grows: boolean }>

/** The classes by which a heading or a list takes the height that the page leaves. */
function fillOf(first: FormField | undefined): ViewStyle | undefined {
  const { className = '' } = first?.getState().options ?? {}
  if (!first || !['header', 'listwidgetType2'].includes(first.input_type)) return undefined
  if (className.includes('header-center')) return { flex: 1, justifyContent: 'center' }
  return className === 'list-single' ? { flex: 1 } : undefined
}

const isUser = (field: FormField | undefined) => field?.input_type === 'avatarWithName'

/** Its width beside others is what the page says, or its share. What follows the user's name stands at the end. */
function placeOf(field: FormField, place: number, fields: readonly FormField[]): ViewStyle[] {
  const width = parseFloatVal(field.getState().options.widthInPercentage)
  const share = { flex: widgetTable[field.input_type].share ?? 1 }
  return [
    width > 0 ? { width: `${width}%`, flexShrink: 1 } : share,
    fields.some(isUser) ? { alignSelf: 'center' } : {},
    isUser(fields[place - 1]) ? { alignItems: 'flex-end' } : {},
  ]
}

/** One box round all fields of the row, as long as the first one shows. */
function BorderedRow({ fields, first }: Row & { first: FormField }) {
  const { cell, row, border } = useStyles(makeStyles)
  const { isVisible } = useSyncExternalStore(first.subscribe, first.getState)
  return (
    <View style={[row, cell, isVisible && border]}>
      {fields.map((field, place) => (
        <Cell key={groupKey(field)} field={field} style={placeOf(field, place, fields)} />
      ))}
    </View>
  )
}

/** Several fields beside each other. A row without any leaves room. */
function SharedRow({ fields, grows }: Row) {
  const { cell, row, share } = useStyles(makeStyles)
  return (
    <View style={[row, grows && share, fillOf(fields[0])]}>
      {fields.map((field, place) => (
        <Cell key={groupKey(field)} field={field} style={[cell, placeOf(field, place, fields)]} />
      ))}
    </View>
  )
}

/** Fields that belong together, row by row. */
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
  const draw = ({ fields, grows }: Row, place: number) => {
    const [first] = fields
    if (first?.getState().options.rowBorder) return <BorderedRow key={place} {...{ fields, grows, first }} />
    if (!first || fields.length > 1) return <SharedRow key={place} {...{ fields, grows }} />
    // A field alone is its own row. Long pages have hundreds.
    const isLazy = widgetTable[first.input_type].hasNoOverflow
    const style = [styles.cell, isLazy && styles.lazyRender, grows && styles.share, fillOf(first)]
    return <Cell key={place} field={first} style={style} />
  }
  const isPlain = !className.includes(':') && !drawn.some(({ fields, grows }) => grows || fillOf(fields[0]))
  return <View style={[isPlain && styles.column, parseClassName(className, theme)]}>{drawn.map(draw)}</View>
}

export const drawGroups = (groups: readonly Group[]) =>
  groups.map((group, place) => <FieldGroup key={place} {...group} />)
