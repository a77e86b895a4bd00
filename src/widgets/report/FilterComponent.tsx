import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { CheckBox } from '@/components/choices/CheckBox'
import { ChoiceGrid } from '@/components/choices/ChoiceGrid'
import { KeyboardAvoidingView } from '@/components/layout/KeyboardAvoidingView'
import { PageFoot } from '@/components/layout/PageFoot'
import { ScrollPage } from '@/components/layout/ScrollPage'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { DateTimeUtils } from '@/core/time/dateTime'
import { parseResponse } from '@/forms/page/parseResponse'
import { chooseFilter, confirmFilter } from '@/banking/report/filter'
import type { ReportFilter } from '@/banking/report/filter'
import { CategoryType } from '@/banking/report/layout'
import type { ReportFilterCategory, ReportFilterOption, ReportLayout } from '@/banking/report/layout'
import { chosenDays } from '@/banking/report/listRequest'
import { getTitle } from '@/localisation/localised'
import { useText } from '@/localisation/strings'
import { FormComponent } from '../form/FormComponent'
import { useForm } from '../form/useForm'
import { DateTimeAlertDialog } from './DateTimeAlertDialog'

const makeStyles = ({ uiColors, size, space }: Theme) =>
  StyleSheet.create({
    page: { paddingHorizontal: space(4), paddingVertical: space(2) },
    group: { marginBottom: space(1) },
    title: { paddingTop: space(2), paddingBottom: space(1) },
    options: { borderTopWidth: 1, borderColor: uiColors.divider, paddingTop: space(1) },
    option: { minHeight: Math.max(44, size(37)) },
  })

type GroupProps = {
  category: ReportFilterCategory
  chosen: ReportFilter['chosen']
  onPress: (option: ReportFilterOption) => void
}

function Group({ category, chosen, onPress }: GroupProps) {
  const styles = useStyles(makeStyles)
  const options = category.options.filter(({ enabled }) => enabled)
  const title = getTitle(category.categoryName)
  if (options.length === 0) return null
  return (
    <View style={styles.group}>
      {!!title && (
        <TextView isWording role="heading" weight="bold" testLabel="tvFilterTitle" style={styles.title}>
          {title}
        </TextView>
      )}
      <View style={styles.options}>
        <ChoiceGrid
          role={category.isMultiSelect ? 'group' : 'radiogroup'}
          aria-label={title}
          items={options.map(({ value, label }) => ({ value, label: getTitle(label) }))}
          columns={category.categoryType === CategoryType.status ? 3 : 2}
          isTight
        >
          {(_item, index) => {
            const option = options[index]!
            return (
              <CheckBox
                role={category.isMultiSelect ? 'checkbox' : 'radio'}
                label={getTitle(option.label)}
                isChosen={chosen.has(option)}
                onPress={() => onPress(option)}
                testLabel={`tbCheckBox${index}`}
                markLabel={`btnCheckBox${index}`}
                style={styles.option}
              />
            )
          }}
        </ChoiceGrid>
      </View>
    </View>
  )
}

type Props = {
  layout: ReportLayout
  /** The current filter. Changes have no effect until the user submits them. */
  filter: ReportFilter
  onSubmit: (filter: ReportFilter) => void
}

/** The filter of a list: the page's own fields, and groups of options. */
export function FilterComponent({ layout, filter, onSubmit }: Props) {
  const styles = useStyles(makeStyles)
  const text = useText()
  const [draft, setDraft] = useState(filter)
  /** The option for which the user is choosing the days. */
  const [dateOption, setDateOption] = useState<[ReportFilterCategory, ReportFilterOption]>()
  const [page] = useState(() => ({
    ...parseResponse([]),
    page_title: getTitle(layout.page_title),
    page_field_configuration: filter.fields,
  }))
  const form = useForm(page, {
    onSubmit: () => onSubmit(confirmFilter({ ...draft, fields: form.rows }, layout)),
  })

  const press = (category: ReportFilterCategory) => (option: ReportFilterOption) => {
    if (option.value === 'CustomDate') setDateOption([category, option])
    else setDraft(chooseFilter(draft, category, option))
  }
  const today = DateTimeUtils.getCurrentDate()

  return (
    <KeyboardAvoidingView>
      <ScrollPage
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.page}
        foot={
          <PageFoot>
            <Button
              title={text('common.submit')}
              isDisableAfterClick={false}
              onPress={() => void form.submit()}
              testLabel="btnFilterSubmit"
            />
          </PageFoot>
        }
      >
        {layout.showsCustomFields && <FormComponent form={form} isPart />}
        {layout.categories
          .filter(({ isVisible }) => isVisible)
          .map((category, index) => (
            <Group key={index} category={category} chosen={draft.chosen} onPress={press(category)} />
          ))}
      </ScrollPage>
      {dateOption && (
        <DateTimeAlertDialog
          range={chosenDays(layout, draft, today) ?? { from: today, to: today }}
          onClose={(range) => {
            setDateOption(undefined)
            if (range) setDraft(chooseFilter(draft, ...dateOption, range))
          }}
        />
      )}
    </KeyboardAvoidingView>
  )
}
