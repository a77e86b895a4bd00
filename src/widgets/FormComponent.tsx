import { memo } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { KeyboardAvoidingView } from '../components/KeyboardAvoidingView'
import { ListEmptyComponent } from '../components/ListEmptyComponent'
import { parseClassName } from '../components/parseClassName'
import { useStyles, useTheme } from '../components/theme'
import type { Theme } from '../components/theme'
import type { Form, FormField } from '../forms/createForm'
import { Cell } from './Cell'
import { widgetTable } from './widgetTable'
import type { WidgetRow } from './widgetTable'

type Rows = Form['groups'][number]['list']

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    page: { flexGrow: 1, paddingHorizontal: space(4) },
    cell: { marginBottom: space(3) },
    share: { flex: 1, marginBottom: space(3) },
    row: { flexDirection: 'row', gap: space(2) },
    footer: { paddingHorizontal: space(4), paddingTop: space(2), paddingBottom: space(4), gap: space(2) },
    buttons: { paddingTop: space(1), gap: space(2) },
    button: { flex: 1 },
  })

const keyOf = (field: FormField) => field.getState().options.id
const rowOf = ({ input_type }: FormField): WidgetRow => widgetTable[input_type]

/** The fields of each row that stand at this place. */
const pick = (list: Rows, place: WidgetRow['place']) =>
  list.map(({ row }) => row.filter((field) => rowOf(field).place === place)).filter((row) => row.length > 0)

function Row({ fields }: { fields: readonly FormField[] }) {
  const styles = useStyles(makeStyles)
  const [first] = fields
  if (first && fields.length === 1) return <Cell field={first} style={styles.cell} />
  return (
    <View style={styles.row}>
      {fields.map((field) => (
        <Cell key={keyOf(field)} field={field} style={styles.share} />
      ))}
    </View>
  )
}

type Props = {
  form: Form
  /** Its fields and buttons stand one below the other in a part of the screen, which has its own edges and scrolls. */
  isPart?: boolean
}

/** A configured page: its fields scroll, its buttons stand below them. */
export const FormComponent = memo(function FormComponent({ form, isPart = false }: Props) {
  const theme = useTheme()
  const styles = useStyles(makeStyles)
  const footer = form.groups.flatMap(({ list }) => pick(list, 'footer'))
  if (form.groups.length === 0) return <ListEmptyComponent />

  const page = form.groups.map(({ className, list }, place) => (
    <View key={place} style={parseClassName(className, theme)}>
      {pick(list, 'page').map((fields) => (
        <Row key={keyOf(fields[0]!)} fields={fields} />
      ))}
    </View>
  ))
  const buttons = footer.length > 0 && (
    <View style={isPart ? styles.buttons : styles.footer}>
      {footer.map((fields) => (
        <View key={keyOf(fields[0]!)} style={styles.row}>
          {fields.map((field) => (
            <Cell key={keyOf(field)} field={field} style={styles.button} />
          ))}
        </View>
      ))}
    </View>
  )
  if (isPart) {
    return (
      <View>
        {page}
        {buttons}
      </View>
    )
  }
  return (
    <KeyboardAvoidingView>
      <ScrollView
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.page}
      >
        {page}
      </ScrollView>
      {buttons}
    </KeyboardAvoidingView>
  )
})
