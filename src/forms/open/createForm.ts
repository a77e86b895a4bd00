import { getValueUsingKey } from '@/core/values/paths'
import type { PickedFile } from '@/core/files/pickedFile'
import { choose } from './choose'
import { createEngine } from './engine'
import type { Focusable } from './engine'
import type { Field, FieldState, OptionOverrides } from './field'
import { pressLink } from './pressLink'
import { groupRows } from '../page/groupRows'
import { bind, updateDependents } from './dependentFields'
import type { FormOptions } from './host'
import { removeFile, takeFile } from './files'
import { createKeyboard } from './keyboard'
import { finishEditing, blurField } from './blur'
import { listOf, offeredItems } from './listOwner'
import { setItems, retryList, stopLoading } from './lists'
import type { ChoiceItem } from '../options/choiceOptions'
import type { LinkOptions } from '../options/fieldOptions'
import { hasNextAction, pressButton, pressNext, submitRecognised } from './pressButton'
import { renewLists } from './renewLists'
import { isSamePage, replacePage } from './replacePage'
import { resend } from './resend'
import { initField } from './initField'
import { currentRows } from './currentRows'
import { getSubmitRequest, cancelSubmit, submit } from './submit'
import type { FormSubmitOptions, PageConfiguration, SideName } from '../page/types'
import { spokenFields } from '../request/spokenFields'
import { handleInput } from './handleInput'
import { revalidate } from './validateComponents'

/**
 * An open page: what the bank configured, and over it what the user does. `page` comes from `parseResponse`. Nothing
 * is asked of the bank before `open`.
 */
export function createForm(page: PageConfiguration, options: FormOptions = {}) {
  const engine = createEngine(page, options)
  const { fields } = engine
  const keyboard = createKeyboard(engine)

  /** What a widget does with its field. Each function may be taken out of the record. */
  const createHandle = (field: Field) => {
    function set(value: unknown) {
      if (!field.options.isDisabled && handleInput(engine, field, value)) void submit(engine, { cleanPwd: true })
    }
    return {
      input_type: field.input_type,
      /** Hears of this field only. */
      subscribe(listener: () => void) {
        field.listeners ??= new Set()
        field.listeners.add(listener)
        return () => void field.listeners?.delete(listener)
      },
      /** The same record until the field changes. */
      getState: (): FieldState => (field.state ??= { options: field.options, isVisible: field.isVisible }),
      /** For what hears of the mistake by itself: the same record until anything else changes. */
      getStateWithoutError: (): FieldState =>
        (field.stateWithoutError ??= { options: field.options, isVisible: field.isVisible }),
      getError: () => field.options.error,
      /** Whether the user has typed or set the value, and so knows it. A submit only trims what stands in a locked field. */
      isUserValue: () => field.given.user !== undefined && !field.options.isDisabled,

      /** Takes what the user typed or set. */
      set,
      /** Picks an item of the list, ticks or unticks it; without an item, clears the choice. */
      choose: (item?: ChoiceItem, side?: SideName) => choose(engine, field, item, side),
      /** What stands at this path in `savedData`. */
      read: (path: string | undefined) => getValueUsingKey(path, engine.savedData()),
      /** What a request of the page's own may be made of. */
      getContext: () => ({ savedData: engine.savedData(), classAlias: engine.host().classAlias }),
      /** How it is sent. */
      callAPI: engine.callAPI,
      /** Another list to choose from. */
      setItems: (items: readonly ChoiceItem[], side?: SideName) =>
        fields.batch(() => setItems(engine, { field, side }, items)),
      /** Writes into all fields of these names, which are joined by "|". */
      bind: (names: string | undefined, value: unknown) => fields.batch(() => bind(engine, names, value)),
      /** Changes anything but the value. */
      patch: (notes: OptionOverrides) => fields.batch(() => fields.patch(field, notes)),

      /** The list as it is offered; long ones only when they are opened. */
      getItems: (side?: SideName) => offeredItems(engine, { field, side }),
      /**
       * The list for whoever opens it; nothing while it is on its way. On a phone, pressing a field doesn't leave the one
       * before it, and what was typed there may call for the list of another customer.
       */
      openList(side?: SideName) {
        if (engine.now.focused) finishEditing(engine, engine.now.focused)
        const holder = { field, side }
        return listOf(holder).status === 'loading' ? undefined : offeredItems(engine, holder)
      },
      /** Asks for a failed list again. */
      reload: (side?: SideName) => retryList(engine, { field, side }),

      /** The cursor is in the field, or has left it. */
      onFocus() {
        engine.now.focused = field
      },
      onBlur: () => blurField(engine, field),
      /** Takes the input that the cursor is put into: the `ref` of whatever draws the field. */
      attach: (input: Focusable | null) => keyboard.attach(field, input),
      returnKeyType: () => keyboard.returnKeyType(field),
      neighbours: () => keyboard.neighbours(field),
      pressReturn: () => keyboard.pressReturn(field),

      /** Takes a photo or a signature in place of the last one. */
      setFile(file: PickedFile) {
        if (!field.options.isDisabled) takeFile(engine, field, file)
      },
      remove() {
        if (!field.options.isDisabled) removeFile(engine, field)
      },
      hasNextAction: () => hasNextAction(engine, field),
      pressNext: () => pressNext(engine, field),

      press: () => pressButton(engine, field),
      isLogin: () => engine.host().isLogin ?? false,
      /** For a text that takes no typing. */
      pressText: () => engine.host().onPressEditText,
      /** Puts the number of a contact into the field. */
      setContact(number: string) {
        set(number)
        if (engine.host().onPressEditText) void submit(engine)
      },
      /** Leads to another step of the screen. */
      changeStep: (step: string) => engine.host().onChangeStep?.(step),
      logIn: (password: string) => submitRecognised(engine, password),
      /** Has another code sent. */
      resend: () => resend(engine, field),
      /** Follows the field's own link, or the one in its header. */
      follow: (link: LinkOptions = field.options) => pressLink(engine, field, link),
    }
  }
  const handles = new Map(fields.all.map((field) => [field, createHandle(field)]))
  const handleOf = (field: Field) => handles.get(field)!

  const startShown = () =>
    fields.batch(() => fields.all.forEach((field) => field.isVisible && initField(engine, field)))
  fields.hook({
    onValue(field) {
      updateDependents(engine, field)
      for (const judged of [field, ...fields.watchersOf(field)]) revalidate(engine, judged)
      engine.linkAnswers.forEach((forget) => forget())
    },
    onAppear: (field) => engine.isOpen() && initField(engine, field),
  })

  return {
    /** The fields as they are drawn. They never change places. */
    groups: groupRows(
      page.page_field_configuration.map(({ id }, index) => ({ id, row: (fields.rows[index] ?? []).map(handleOf) })),
      (handle) => handle.getState().options.grouping,
    ),
    find: (name: string) => {
      const field = fields.find(name)
      return field && handleOf(field)
    },
    /** The page as it stands now. */
    get rows() {
      const rows = currentRows(fields.rows)
      return engine.page().page_field_configuration.map(({ id }, row) => ({ id, row: rows[row] ?? [] }))
    },

    /** Loads what the page needs of the bank. Gives the function that closes the form. */
    open() {
      engine.open()
      startShown()
      return () => {
        engine.close()
        stopLoading(engine)
      }
    },
    /** The screen's present options and data. */
    setHost: engine.setHost,
    /** Whether the page has the same fields. Another one needs a form of its own. */
    hasSameFields: (next: PageConfiguration) => isSamePage(engine.page(), next),
    /** The same page in another language or with other defaults. */
    replace: (next: PageConfiguration) => replacePage(engine, next),
    /** Whoever sees the form again finds the bank's records there as they are by now. */
    renewLists: () => renewLists(engine),
    submit: (how?: FormSubmitOptions) => submit(engine, how),
    getSubmitRequest: () => getSubmitRequest(engine),
    /** What stands in it, in words. */
    spokenLines: () => spokenFields(fields.all),
    /** All fields stand again as they came. Of those with these names, only the values go, with all that they brought. */
    reset(names?: readonly string[]) {
      if (names) return fields.batch(() => names.flatMap(fields.findAll).forEach(fields.restore))
      engine.reset()
      fields.reset()
      if (engine.isOpen()) startShown()
    },
    focusFirst: keyboard.focusFirst,
    /** The user has gone on or back: what is still being checked isn't sent, and the next press counts at once. */
    cancelSubmit: () => cancelSubmit(engine),
    /** How to scroll to the first mistake, as long as the page is drawn. */
    onScrollToError(scrollToError: () => void) {
      engine.now.scrollToError = scrollToError
      return () => {
        engine.now.scrollToError = undefined
      }
    },
  }
}

export type Form = ReturnType<typeof createForm>
export type FormField = NonNullable<ReturnType<Form['find']>>
