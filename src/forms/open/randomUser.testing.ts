import type { Acts } from '@/core/values/random.testing'
import type { FormField } from './createForm'
import { isSeen, prefixOf, textOf } from './randomScreen.testing'
import type { FormRequest } from '../page/types'

/** Two people's numbers, and how they are written. */
const subscribers = ['878123456', '250000002']
const spellings = ['', '9', '09', '959', '+959']
const numbers = spellings.flatMap((start) => subscribers.map((rest) => start + rest))

/** A user who types key by key, with checks of what happens to the input. */
export function createUser() {
  /** On a phone, the cursor stays in a text when the user presses a button or an item. */
  let inside: FormField | undefined
  let findLoss = (): string | undefined => undefined
  const dialled = new Map<FormField, string>()

  function leave() {
    inside?.onBlur()
    inside = undefined
  }
  /** Returns whether the text was new: leaving another text may have cleared this one. */
  function type(field: FormField, text: string, shown: () => string) {
    if (inside !== field) leave()
    inside = field
    field.onFocus()
    const isNew = shown() !== text
    field.set('')
    for (const key of text.split('')) field.set(shown() + key)
    return isNew
  }
  /** Until the next action, the field has to contain the new input, or nothing. */
  function put(field: FormField, given: string, shown: () => string) {
    findLoss = () =>
      [given, ''].includes(shown()) || !isSeen(field)
        ? undefined
        : `"${given}" was entered in ${field.getState().options.name}, which contains "${shown()}"`
  }

  function typing(field: FormField): Acts {
    const { label, name = '' } = field.getState().options
    const shown = () => textOf(field.getState().options.updatedValue)
    const isNumber = name.startsWith('mobile')
    const texts = [...(isNumber ? numbers : ['100', '200']), ''].filter((text) => text !== shown())
    const act = (text: string) => () => {
      const isNew = type(field, text, shown)
      if (isNumber) dialled.set(field, text)
      if (isNew) put(field, isNumber ? shown() : text, shown)
      else findLoss = () => undefined
    }
    return new Map(texts.map((text) => [`type "${text}" into "${label}"`, act(text)]))
  }
  function choosing(field: FormField): Acts {
    const side = field.input_type === 'wallet-widget' ? 'from' : undefined
    const list = () => (side ? field.getState().options.from : field.getState().options)
    const items = field.getItems(side).map((item, place) => {
      const act = () => {
        field.choose(item, side)
        if (item.number) dialled.clear()
        // Input in hidden fields doesn't count.
        for (const one of dialled.keys()) if (!isSeen(one)) dialled.delete(one)
        put(field, textOf(item.label), () => textOf(list()?.selectedValue?.label))
      }
      return [`choose ${place + 1} in "${field.getState().options.label}"`, act] as const
    })
    return new Map(items)
  }
  function following(field: FormField): Acts {
    const act = () => {
      findLoss = () => undefined
      void field.follow()
    }
    return new Map([['follow the link', act]])
  }
  const actions: Readonly<Record<string, (field: FormField) => Acts>> = {
    text: typing,
    'text-conversion': typing,
    link: following,
  }

  return {
    leave,
    /** The actions that the user can do with a field. */
    actsIn: (field: FormField) => (actions[field.input_type] ?? choosing)(field),
    findLoss: () => findLoss(),
    /** Checks that no digit of a typed number is missing in the request. */
    findCut({ mobile }: FormRequest) {
      const [field, typed = ''] = [...dialled].find(([one]) => isSeen(one)) ?? []
      const rest = subscribers.find((one) => typed.endsWith(one))
      if (!field || !mobile || !rest) return undefined
      const right = [...spellings.map((start) => start + rest), prefixOf(field.getState().options) + typed]
      return right.includes(textOf(mobile)) ? undefined : `"${typed}" was typed, and "${textOf(mobile)}" is sent`
    },
  }
}
