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
import { choicesWithRecord, recordOpenedBy } from './sectionValues'
import type { SectionFields, Values } from './sectionValues'
import { prefillFieldValue } from './prefill'
import { isValidUse } from './useFor'

/** One section of the bank's record of a person, as a page. */
export type OnboardSection = Readonly<{
  /** Its name at the bank. */
  externalID: string
  page: PageConfiguration
}>

type DescribedField = Readonly<{ item: Values; input_type?: string; options: Values }>

type ParentField = Readonly<{ options: Values; rules: readonly object[] }>

/** Describes the fields in the order of the page. Fields that depend on a choice follow it. */
function describeFields(
  items: readonly Values[],
  isWanted: (item: Values) => boolean,
  context: Context,
  parent?: ParentField,
): DescribedField[] {
  return items.filter(isWanted).flatMap((item) => {
    const { dependents = [], input_type, options } = describeField(item, context)
    const dependency = parent && { isDependent: true, dependency: parent.rules, required: parent.options.required }
    const own = { item, input_type, options: { ...options, ...dependency } }
    const following = dependents.flatMap((dependent) => {
      const rule = { name: item.ExternalId, value: dependent.visibleWith, isNonEmpty: true }
      return describeFields([dependent.item], isWanted, context, {
        options: own.options,
        rules: [...(parent?.rules ?? []), rule],
      })
    })
    return [own, ...following]
  })
}

const button = (label: string) => ({ row: [{ input_type: DataTypes.button, options: { name: 'submit', label } }] })

const namesIn = (item: Values): readonly unknown[] =>
  childrenOf(item).flatMap((child) => [child.ExternalId, ...namesIn(child)])

type SectionContext = Context & Readonly<{ sectionFields: SectionFields }>

/** Builds the page of a section. Texts are translated before the values are filled in, so that no value is translated. */
function toSection(
  section: Values,
  described: readonly DescribedField[],
  context: SectionContext,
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
  const choices = choicesWithRecord(page.page_field_configuration.flatMap(({ row }) => row))
  const location = {
    section: externalID,
    choices,
    sectionFields: context.sectionFields,
    isHidden: action === undefined,
  }
  let openRecord = ''
  const fill = (field: FieldDescriptor, item: Values | undefined): FieldDescriptor => {
    if (!item) return field
    const options = { ...field.options, ...prefillFieldValue(field, { ...location, item, openRecord }, context) }
    openRecord = recordOpenedBy(field, options.updatedValue) ?? openRecord
    return { ...field, options }
  }
  const rows = page.page_field_configuration.map(({ id, row }, place) => ({
    id,
    row: row.map((field) => fill(field, described[place]?.item)),
  }))
  return { externalID, page: { ...page, page_field_configuration: rows } }
}

/**
 * Builds pages from the sections of the bank's record of a person: `steps` for those that the user fills in, in order,
 * and `hidden` for the others, which are sent with them. Known values are filled in.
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
  const sectionFields = new Map(sections.map((section) => [String(section.ExternalId), new Set(namesIn(section))]))
  const context = { type, userDetails, allDetails, userAccountIdentifier, kycUploadURL, sectionFields }
  const visible = sections.filter(isWanted)
  const last = type === UseForOnBoard.Profile ? text('common.update') : text('common.submit')
  return {
    steps: visible.map((section, place) => {
      const fields = describeFields(sortArray(childrenOf(section), 'sortOrder'), isWanted, context)
      return toSection(section, fields, context, place === visible.length - 1 ? last : text('common.next'))
    }),
    hidden: sections
      .filter((section) => !isWanted(section))
      .map((section) =>
        toSection(
          section,
          // In the order of a visible page, since the structure of the bank's record depends on it.
          describeFields(sortArray(childrenOf(section), 'sortOrder'), () => true, context),
          context,
        ),
      ),
  }
}
