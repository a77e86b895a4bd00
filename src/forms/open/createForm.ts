import { getValueUsingKey } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import type { PickedFile } from '@/core/files/pickedFile'
import { choose } from './choose'
import { createEngine } from './engine'
import type { Field, FieldState, OptionOverrides } from './field'
import { pressLink } from './pressLink'
import { asksForSecret } from '../page/asksForSecret'
import { groupRows } from '../page/groupRows'
import { bind, updateDependents } from './dependentFields'
import type { Focusable } from './focus'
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
import { clearValidations, interruptValidations } from './remoteValidation'
import { getSubmitRequest, cancelSubmit, dropSubmission, onScrollToError, submit } from './submit'
import type { ScrollToError } from './submit'
import type { FormSubmitOptions, PageConfiguration, SideName } from '../page/types'
import { spokenFields } from '../request/spokenFields'
import { handleInput } from './handleInput'
import { revalidate } from './validateComponents'

/** Creates the form of a page from `parseResponse`. It asks the bank for lists and values once `open` is called. */
export function createForm(page: PageConfiguration, options: FormOptions = {}) {
  const engine = createEngine(page, options)
  const { fields, focus } = engine
  const keyboard = createKeyboard(engine)

  /** What a widget gets of its field. Its functions also work without the record. */
  const createHandle = (field: Field) => {
    function set(value: unknown) {
      if (!field.options.isDisabled && handleInput(engine, field, value)) void submit(engine, { cleanPwd: true })
    }
    return {
      input_type: field.input_type,
      /** Calls the listener when this field changes. */
      subscribe(listener: () => void) {
        field.listeners ??= new Set()
        field.listeners.add(listener)
        return () => void field.listeners?.delete(listener)
      },
      /** Returns the same record until the field changes. */
      getState: (): FieldState => (field.state ??= { options: field.options, isVisible: field.isVisible }),
      /** The same for widgets that subscribe to the error by themselves: an error doesn't change this record. */
      getStateWithoutError: (): FieldState =>
        (field.stateWithoutError ??= { options: field.options, isVisible: field.isVisible }),
      getError: () => field.options.error,
      /** Whether the user has entered the value. In a disabled field, a submit has only trimmed it. */
      isUserValue: () => field.values.user !== undefined && !field.options.isDisabled,

      /** Takes the value that the user has typed or set. */
      set,
      /** Chooses an item of the list, ticks or unticks it; without an item, clears the choice. */
      choose: (item?: ChoiceItem, side?: SideName) => choose(engine, field, item, side),
      /** Reads the value at this path in `savedData`. */
      read: (path: string | undefined) => getValueUsingKey(path, engine.savedData()),
      /** The data for requests that the page configures itself. */
      getContext: () => ({ savedData: engine.savedData(), classAlias: engine.host().classAlias }),
      callAPI: engine.callAPI,
      /** Replaces the list. */
      setItems: (items: readonly ChoiceItem[], side?: SideName) =>
        fields.batch(() => setItems(engine, { field, side }, items)),
      /** Fills all fields of these names, which are joined by "|". */
      bind: (names: string | undefined, value: unknown) => fields.batch(() => bind(engine, names, value)),
      /** Changes options, but not the value. */
      patch: (changes: OptionOverrides) => fields.batch(() => fields.patch(field, changes)),

      /** The list as the user sees it. Widgets with long lists call this only when the list is opened. */
      getItems: (side?: SideName) => offeredItems(engine, { field, side }),
      /**
       * Returns the list that the user opens, or nothing while it is loading. It first finishes the text that was typed
       * before, since the list may depend on it.
       */
      openList(side?: SideName) {
        finishEditing(engine)
        const owner = { field, side }
        return listOf(owner).status === 'loading' ? undefined : offeredItems(engine, owner)
      },
      /** Loads a failed list again. */
      reload: (side?: SideName) => retryList(engine, { field, side }),

      onFocus: () => focus.onFocus(field),
      onBlur: () => blurField(engine, field),
      /** The `ref` of the field's input, which can take the cursor. */
      attach: (input: Focusable | null) => focus.attach(field, input),
      returnKeyType: () => keyboard.returnKeyType(field),
      neighbours: () => keyboard.neighbours(field),
      pressReturn: () => keyboard.pressReturn(field),

      /** Replaces the field's photo or signature. */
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
      isAlert: () => engine.host().isAlert ?? true,
      /** What a press on a read-only text does. */
      pressText: () => engine.host().onPressEditText,
      /** Fills in the number of a contact. */
      setContact(number: string) {
        set(number)
        if (engine.host().onPressEditText) void submit(engine)
      },
      /** Shows another step of the screen. */
      changeStep: (step: string) => engine.host().onChangeStep?.(step),
      logIn: (password: string) => submitRecognised(engine, password),
      /** Requests another OTP. */
      resend: () => resend(engine, field),
      /** Presses the field's own link, or the one in its header. */
      follow: (link: LinkOptions = field.options) => pressLink(engine, field, link),
    }
  }
  const handles = new Map(fields.all.map((field) => [field, createHandle(field)]))
  const handleOf = (field: Field) => handles.get(field)!

  function clearField(field: Field) {
    fields.patch(field, { error: undefined })
    fields.clear(field, ['user', 'form'])
  }
  const initVisible = () =>
    fields.batch(() => fields.all.forEach((field) => field.isVisible && initField(engine, field)))
  fields.hook({
    onValue(field) {
      updateDependents(engine, field)
      for (const one of [field, ...fields.watchersOf(field)]) revalidate(engine, one)
      engine.lookups.refresh('link')
    },
    onAppear: (field) => engine.isOpen() && initField(engine, field),
  })
  for (const [name, text] of Object.entries(options.typed ?? {})) {
    const field = fields.find(name)
    if (field && text !== '') handleInput(engine, field, text)
  }

  return {
    /** The fields, grouped as they are drawn. The order never changes. */
    groups: groupRows(
      page.page_field_configuration.map(({ id }, index) => ({ id, row: (fields.rows[index] ?? []).map(handleOf) })),
      (handle) => handle.getState().options.grouping,
    ),
    find: (name: string) => {
      const field = fields.find(name)
      return field && handleOf(field)
    },
    /** The page with its present values. */
    get rows() {
      const rows = currentRows(fields.rows)
      return engine.page().page_field_configuration.map(({ id }, row) => ({ id, row: rows[row] ?? [] }))
    },

    /** Loads lists and values from the bank. Returns the function that closes the form. */
    open() {
      engine.open()
      initVisible()
      return () => {
        engine.close()
        dropSubmission(engine)
        interruptValidations(engine)
        stopLoading(engine)
      }
    },
    /** Takes the screen's present options and data. */
    setHost: engine.setHost,
    /** Whether the page has the same fields. If not, it needs a new form. */
    hasSameFields: (next: PageConfiguration) => isSamePage(engine.page(), next),
    /** Takes the same page in another language or with other defaults. */
    replace: (next: PageConfiguration) => replacePage(engine, next),
    /** Loads the lists again if records of the bank have changed, for a user who comes back to the form. */
    renewLists: () => renewLists(engine),
    submit: (how?: FormSubmitOptions) => submit(engine, how),
    getSubmitRequest: () => getSubmitRequest(engine),
    /** The values of the page as text, line by line. */
    spokenLines: () => spokenFields(fields.all),
    /** Resets all fields; or clears only the values of the named ones, with all that they have filled in. */
    reset(names?: readonly string[]) {
      if (names) return fields.batch(() => names.flatMap(fields.findAll).forEach(clearField))
      engine.reset()
      dropSubmission(engine)
      clearValidations(engine)
      fields.reset()
      if (engine.isOpen()) initVisible()
    },
    /**
     * The user has to type PINs and passwords again. Their other values stay; so does a new secret that they have typed
     * twice, if the bank has only refused the old one (`keepsNew`).
     */
    clearSecrets({ keepsNew = false } = {}) {
      const typedTwice = fields.all.flatMap(({ options: { name, isCompare, isMatch, compareWith } }) =>
        keepsNew && isCompare && isMatch ? [name, compareWith] : [],
      )
      const secrets = fields.all.filter((field) => asksForSecret(field) && !typedTwice.includes(field.options.name))
      for (const secret of secrets.map(handleOf)) {
        // If the bank hasn't configured it as required, a press on the button would send the form without it.
        if (secret.isUserValue()) secret.patch({ required: true })
        if (!isEmpty(secret.getState().options.updatedValue)) secret.set('')
      }
    },
    focusFirst: keyboard.focusFirst,
    /** The user has left the page: cancels a submit that is still being validated. The next press counts at once. */
    cancelSubmit: () => cancelSubmit(engine),
    /** Sets how to scroll to the first error, while the page is drawn. */
    onScrollToError: (scrollToError: ScrollToError) => onScrollToError(engine, scrollToError),
  }
}

export type Form = ReturnType<typeof createForm>
export type FormField = NonNullable<ReturnType<Form['find']>>
