import { isRecord, readOwn } from '@/core/values/objects'
import { isEmpty } from '@/core/values/validators'
import type { Values } from './sectionValues'

/** The codes of `ComponentType` that matter for the children of a choice. */
const [TEXT, SELECT, LABEL] = [1, 2, 5]

export const childrenOf = (item: unknown): readonly Values[] => {
  const children = readOwn(item, 'childParameter')
  return Array.isArray(children) ? children.filter(isRecord) : []
}

export const componentTypeOf = (item: Values) => Number(item.ComponentType ?? 0)

type Option = Readonly<{ value: unknown; label: unknown }>
/** A field that is visible only with this value of the choice, or with any value if that is "". */
type Dependent = Readonly<{ item: Values; visibleWith: unknown }>

const optionOf = ({ PossibleValue, label }: Values): Option => ({ value: PossibleValue ?? '', label })

export const tickOptions = (item: Values) => childrenOf(item).map(optionOf)

/** The options of radio buttons, and the fields that depend on each of them. */
export function radioChoices(item: Values) {
  const children = childrenOf(item)
  return {
    options: children.map(optionOf),
    dependents: children.flatMap((child) =>
      childrenOf(child).map((own): Dependent => ({ item: own, visibleWith: optionOf(child).value })),
    ),
  }
}

const DEPEND_ON_FIRST_OPTION: readonly unknown[] = ['SELECT_BANK_ACCOUNT_NAME', 'BANK_ACCOUNT_NUMBER']

/**
 * The options of a list, and the fields that depend on them. The bank may configure options, fields or both. For a list
 * that loads its options, all options have the same fields.
 */
export function selectChoices(item: Values) {
  const children = childrenOf(item)
  const URL = readOwn(item.externalURL, 'URL')
  const isLoaded = URL !== undefined && !isEmpty(item.passValueExternalID)
  const isPlain = Number(item.ValueSource) === 1 && item.PossibleValue !== null
  const isOption = (child: Values) => componentTypeOf(child) === LABEL && child.PossibleValue !== null
  const isField = (child: Values) => componentTypeOf(child) === TEXT || componentTypeOf(child) === SELECT

  const options = children.flatMap((child): Option[] => {
    if (isOption(child)) return [optionOf(child)]
    if (isField(child)) return [{ value: child.ExternalId, label: child.label }]
    return isPlain ? [{ value: child.VALUE, label: child.DisplayName }] : []
  })
  const texts = isLoaded ? children.filter((child) => componentTypeOf(child) === TEXT) : []
  const shownBy = ({ ExternalId }: Values) =>
    DEPEND_ON_FIRST_OPTION.includes(ExternalId) ? options[0]?.value : isEmpty(URL) ? ExternalId : ''
  const dependentsOf = (child: Values): Dependent[] => {
    if (!isOption(child)) return isField(child) ? [{ item: child, visibleWith: shownBy(child) }] : []
    const { value } = optionOf(child)
    return childrenOf(child).map((own) => ({ item: own, visibleWith: isEmpty(URL) ? value : shownBy(own) }))
  }
  return {
    options,
    dependents: [...new Set([...texts, ...children])]
      .flatMap(dependentsOf)
      .filter((dependent) => dependent.visibleWith !== undefined),
  }
}
