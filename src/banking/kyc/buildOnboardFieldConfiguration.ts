import { DataTypes, UseForOnBoard } from '@/core/constants'
import { isRecord } from '@/core/values/objects'
import { sortArray } from '@/core/values/sortArray'
import { isEmpty } from '@/core/values/validators'
import { parseResponse } from '@/forms/page/parseResponse'
import type { FieldDescriptor, PageConfiguration } from '@/forms/page/types'
import { getTitle } from '@/localisation/localised'
import { text } from '@/localisation/strings'
import { ApiEndpoints } from '@/network/endpoints'
import { childrenOf } from './choices'
import { describeField } from './fieldKinds'
import type { Context } from './fieldKinds'
import { openersIn, opensRecord } from './places'
import type { Asked, Values } from './places'
import { prefillFieldValue } from './prefill'
import { isValidUse } from './useFor'

/** One part of what the bank keeps of a person, as a page. */
export type OnboardSection = Readonly<{
  /** Its name at the bank. */
  externalID: string
  page: PageConfiguration
}>

type Described = Readonly<{ item: Values; input_type?: string; options: Values }>

type Above = Readonly<{ options: Values; rules: readonly object[] }>

/** The fields in the order of the page: those that hang on a choice follow it. */
function describe(
  items: readonly Values[],
  fits: (item: Values) => boolean,
  context: Context,
  above?: Above,
): Described[] {
  return items.filter(fits).flatMap((item) => {
    const { dependents = [], input_type, options } = describeField(item, context)
    const hanging = above && { isDependent: true, dependency: above.rules, required: above.options.required }
    const own = { item, input_type, options: { ...options, ...hanging } }
    const behind = dependents.flatMap((dependent) => {
      const rule = { name: item.ExternalId, value: dependent.shownBy, isNonEmpty: true }
      return describe([dependent.item], fits, context, { options: own.options, rules: [...(above?.rules ?? []), rule] })
    })
    return [own, ...behind]
  })
}

const button = (label: string) => ({ row: [{ input_type: DataTypes.button, options: { name: 'submit', label } }] })

const namesIn = (item: Values): readonly unknown[] =>
  childrenOf(item).flatMap((child) => [child.ExternalId, ...namesIn(child)])

type Surroundings = Context & Readonly<{ asked: Asked }>

/** The page is read first: no word of the user's is taken for one of the bank's keys. */
function toSection(
  section: Values,
  described: readonly Described[],
  context: Surroundings,
  action?: string,
): OnboardSection {
  const externalID = String(section.ExternalId)
  const page = parseResponse({
    page_id: externalID,
    page_title: getTitle(section.label),
    page_field_configuration: [
      ...described.map(({ input_type, options }) => ({ row: [{ input_type, options }] })),
      ...(action ? [button(action)] : []),
    ],
  })
  const choices = openersIn(page.page_field_configuration.flatMap(({ row }) => row))
  const where = { section: externalID, choices, asked: context.asked, isHidden: action === undefined }
  let opened = ''
  const fill = (field: FieldDescriptor, item: Values | undefined): FieldDescriptor => {
    if (!item) return field
    const options = { ...field.options, ...prefillFieldValue(field, { ...where, item, opened }, context) }
    opened = opensRecord(field, options.updatedValue) ?? opened
    return { ...field, options }
  }
  const rows = page.page_field_configuration.map(({ id, row }, place) => ({
    id,
    row: row.map((field) => fill(field, described[place]?.item)),
  }))
  return { externalID, page: { ...page, page_field_configuration: rows } }
}

/**
 * The sections that the bank keeps of a person, as pages: `steps` for what the flow asks, in order, and `hidden` for
 * what else goes with it. Both hold what is known already.
 */
export function buildOnboardFieldConfiguration(
  fieldJson: unknown,
  {
    type = UseForOnBoard.OnBoard,
    userDetails = {},
    allDetails = {},
    userAccountIdentifier = '',
    kycUploadURL = ApiEndpoints.uploadImageURL,
  }: Partial<Context> = {},
) {
  const isWanted = ({ useFor }: Values) => isValidUse(useFor, type, allDetails)
  const sections = sortArray(
    Object.values(isRecord(fieldJson) ? fieldJson : {})
      .filter(isRecord)
      .filter(({ ExternalId }) => !isEmpty(ExternalId)),
    'sortOrder',
  )
  const asked = new Map(sections.map((section) => [String(section.ExternalId), new Set(namesIn(section))]))
  const context = { type, userDetails, allDetails, userAccountIdentifier, kycUploadURL, asked }
  const shown = sections.filter(isWanted)
  const last = type === UseForOnBoard.Profile ? text('common.update') : text('common.submit')
  return {
    steps: shown.map((section, place) => {
      const fields = describe(sortArray(childrenOf(section), 'sortOrder'), isWanted, context)
      return toSection(section, fields, context, place === shown.length - 1 ? last : text('common.next'))
    }),
    hidden: sections
      .filter((section) => !isWanted(section))
      .map((section) =>
        toSection(
          section,
          describe(sortArray(childrenOf(section), 'ParameterId'), () => true, context),
          context,
        ),
      ),
  }
}
