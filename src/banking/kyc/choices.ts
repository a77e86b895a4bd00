import { isRecord, readOwn } from '@/core/values/objects'
import { isEmpty } from '@/core/values/validators'
import type { Values } from './places'

/** The codes of `ComponentType` that a choice tells apart among its children. */
const [TEXT, SELECT, LABEL] = [1, 2, 5]

export const childrenOf = (item: unknown): readonly Values[] => {
  const children = readOwn(item, 'childParameter')
  return Array.isArray(children) ? children.filter(isRecord) : []
}

export const choiceKindOf = (item: Values) => Number(item.ComponentType ?? 0)

type Option = Readonly<{ value: unknown; label: unknown }>
/** A field that only shows with this value of the choice; with any, if that is "". */
type Dependent = Readonly<{ item: Values; shownBy: unknown }>

const optionOf = ({ PossibleValue, label }: Values): Option => ({ value: PossibleValue ?? '', label })

export const tickOptions = (item: Values) => childrenOf(item).map(optionOf)

/** Each option has fields of its own. */
export function radioChoices(item: Values) {
  const children = childrenOf(item)
  return {
    options: children.map(optionOf),
    dependents: children.flatMap((child) =>
      childrenOf(child).map((own): Dependent => ({ item: own, shownBy: optionOf(child).value })),
    ),
  }
}

const takesFirstOption: readonly unknown[] = ['SELECT_BANK_ACCOUNT_NAME', 'BANK_ACCOUNT_NUMBER']

/** A list of options, of fields, or of both. What the bank loads from elsewhere brings the same fields for all. */
export function selectChoices(item: Values) {
  const children = childrenOf(item)
  const URL = readOwn(item.externalURL, 'URL')
  const isLoaded = URL !== undefined && !isEmpty(item.passValueExternalID)
  const isPlain = Number(item.ValueSource) === 1 && item.PossibleValue !== null
  const isOption = (child: Values) => choiceKindOf(child) === LABEL && child.PossibleValue !== null
  const isField = (child: Values) => choiceKindOf(child) === TEXT || choiceKindOf(child) === SELECT

  const options = children.flatMap((child): Option[] => {
    if (isOption(child)) return [optionOf(child)]
    if (isField(child)) return [{ value: child.ExternalId, label: child.label }]
    return isPlain ? [{ value: child.VALUE, label: child.DisplayName }] : []
  })
  const texts = isLoaded ? children.filter((child) => choiceKindOf(child) === TEXT) : []
  const fields = children.flatMap((child) => (isOption(child) ? childrenOf(child) : isField(child) ? [child] : []))
  const shownBy = ({ ExternalId }: Values) =>
    takesFirstOption.includes(ExternalId) ? options[0]?.value : isEmpty(URL) ? ExternalId : ''
  return {
    options,
    dependents: [...new Set([...texts, ...fields])]
      .map((own): Dependent => ({ item: own, shownBy: shownBy(own) }))
      .filter((dependent) => dependent.shownBy !== undefined),
  }
}
