import { memo, use, useEffect, useRef } from 'react'
import type { ComponentRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { CaptureRegion } from '@/components/layout/CaptureRegion'
import { KeyboardAvoidingView } from '@/components/layout/KeyboardAvoidingView'
import { PageFoot } from '@/components/layout/PageFoot'
import { ScrollPage } from '@/components/layout/ScrollPage'
import { VisibleContext } from '@/components/layout/ViewFrame'
import { SchemeLogo } from '@/components/pictures/SchemeLogo'
import { CoveredContext } from '@/platform/screen/covered'
import { ListEmptyComponent } from '@/components/states/ListEmptyComponent'
import { ErrorLinesContext } from '@/components/fields/FieldError'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import type { Form } from '@/forms/open/createForm'
import { asksForSecret } from '@/forms/page/asksForSecret'
import { useConsentPage } from '@/navigation/params'
import { Cell } from './Cell'
import { DeleteButton } from './DeleteButton'
import { drawGroups, fieldsAt, groupKey } from './FieldGroup'
import { ListPage, listsOf } from './ListPage'
import { ReceiptContext } from '../receipt/context'
import { useScrollToError } from './useScrollToError'

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    fields: { flexGrow: 1, paddingTop: space(1), paddingHorizontal: space(4) },
    /** For pages of a card terminal, which use its whole width. */
    bare: { paddingTop: 0, paddingHorizontal: 0 },
    logo: { alignItems: 'center', paddingVertical: space(2) },
    buttons: { paddingTop: space(1), gap: space(2) },
    row: { flexDirection: 'row', gap: space(2) },
    button: { flex: 1 },
  })

/**
 * Puts the cursor into the first text field, once, unless the user has to make a choice before it. Waits until dialogs
 * are closed, since the keyboard would open behind them.
 */
export function FirstCursor({ form }: { form: Form }) {
  const isCovered = use(CoveredContext)
  const focusedForm = useRef<Form>(undefined)
  useEffect(() => {
    if (isCovered || focusedForm.current === form) return
    focusedForm.current = form
    form.focusFirst()
  }, [form, isCovered])
  return null
}

/** Reloads the form's lists when the user comes back, since they may have changed a record, such as a saved payee. */
function NewestLists({ form }: { form: Form }) {
  const isCovered = use(CoveredContext)
  const isVisible = use(VisibleContext)
  useEffect(() => {
    if (isVisible && !isCovered) form.renewLists()
  }, [form, isVisible, isCovered])
  return null
}

type Props = {
  form: Form
  /** The form is a part of the screen, which has its own margins and scrolls. */
  isPart?: boolean
  /** Shows the logo of the scheme below the fields. */
  showMMLogo?: boolean
  /** Shows a button that deletes the record. */
  isDeletable?: boolean
}

/** A configured page: its fields, which scroll, and its buttons below them. */
export const FormComponent = memo(function FormComponent(props: Props) {
  const { form, isPart = false, showMMLogo = false, isDeletable = false } = props
  const styles = useStyles(makeStyles)
  const region = useRef<ComponentRef<typeof CaptureRegion>>(null)
  const receipt = use(ReceiptContext)
  const { attach, part, errorLines } = useScrollToError(form)
  const all = form.groups.flatMap(({ list }) => list.flatMap(({ row }) => row))
  const isVisible = use(VisibleContext)
  useConsentPage(isVisible && all.some(({ input_type, getState }) => asksForSecret({ input_type, ...getState() })))
  if (form.groups.length === 0) return isPart ? null : <ListEmptyComponent />

  const fields = drawGroups(form.groups)
  const isBare = all.some(({ input_type }) => input_type === 'poswidget')
  const rows = form.groups.flatMap(({ list }) => list.map((row) => fieldsAt('footer', row)))
  const buttonRows = rows
    .filter((row) => row.length > 0)
    .map((row) => (
      <View key={groupKey(row[0]!)} style={styles.row}>
        {row.map((field) => (
          <Cell key={groupKey(field)} field={field} style={styles.button} />
        ))}
      </View>
    ))
  const surroundings = { capture: () => region.current!.capture(), ...receipt }
  if (isPart) {
    return (
      <ReceiptContext value={surroundings}>
        <View ref={part}>
          <CaptureRegion ref={region} isPart>
            <ErrorLinesContext value={errorLines}>{fields}</ErrorLinesContext>
          </CaptureRegion>
          {buttonRows.length > 0 && <View style={styles.buttons}>{buttonRows}</View>}
        </View>
      </ReceiptContext>
    )
  }
  const buttons = (isDeletable || buttonRows.length > 0) && (
    <PageFoot>
      {isDeletable && <DeleteButton onPress={() => void form.submit({ isDelete: true })} />}
      {buttonRows}
    </PageFoot>
  )
  const [list] = listsOf(form)
  if (list) {
    return (
      <ListPage form={form} list={list} attach={attach} errorLines={errorLines} foot={buttons}>
        <FirstCursor form={form} />
        <NewestLists form={form} />
      </ListPage>
    )
  }
  return (
    <ReceiptContext value={surroundings}>
      <KeyboardAvoidingView>
        <ScrollPage ref={attach} keyboardShouldPersistTaps="handled" foot={buttons}>
          <CaptureRegion ref={region} style={[styles.fields, isBare && styles.bare]}>
            <ErrorLinesContext value={errorLines}>{fields}</ErrorLinesContext>
            {showMMLogo && (
              <View style={styles.logo}>
                <SchemeLogo />
              </View>
            )}
          </CaptureRegion>
        </ScrollPage>
        <FirstCursor form={form} />
        <NewestLists form={form} />
      </KeyboardAvoidingView>
    </ReceiptContext>
  )
})
