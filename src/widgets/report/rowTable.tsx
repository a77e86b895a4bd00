import type { ComponentType } from 'react'
import { AnimatableItem } from '@/components/layout/AnimatableItem'
import { useTheme } from '@/components/theme'
import { ReportComponentType } from '@/core/constants'
import { readOwn } from '@/core/values/objects'
import type { TranslationKey } from '@/localisation/strings'
import { LabelValueCard } from '../display/LabelValueCard'
import { AccountRow } from './AccountRow'
import type { RowProps } from './groupByDay'
import { NoticeRow } from './NoticeRow'
import { reminderTexts, requestTexts, scheduleTexts } from './recordTexts'
import { TableRow } from './TableRow'
import { favouriteTexts, passbookTexts, plainTexts } from './transactionTexts'
import { TwoLineRow } from './TwoLineRow'

type RowType = Readonly<{
  Row: ComponentType<RowProps>
  /** The header of each day: a bar that hides and shows its rows, only the date, or the titles of columns. */
  days?: 'folded' | 'dated' | 'columns'
  /** The message of an empty list, in place of the usual one. */
  nothing?: TranslationKey
}>

const PassbookRow = (props: RowProps) => (
  <TwoLineRow {...props} texts={passbookTexts} hasLine={!props.item.isFirstOfDay} />
)
const FavouriteRow = (props: RowProps) => <TwoLineRow {...props} texts={favouriteTexts} />
const PlainRow = ({ item, roles }: RowProps) => <TwoLineRow item={item} roles={roles} texts={plainTexts} />
const ScheduleRow = (props: RowProps) => <TwoLineRow {...props} texts={scheduleTexts} hasIcon={false} />
const ReminderRow = (props: RowProps) => <TwoLineRow {...props} texts={reminderTexts} hasIcon={false} />
const RequestRow = (props: RowProps) => (
  <TwoLineRow {...props} texts={requestTexts} hasLine={!props.item.isFirstOfDay} hasIcon={false} />
)

/** Managed users, and agents nearby. */
const CardRow = ({ item: { row }, fields, onPress }: RowProps) => {
  const { space } = useTheme()
  return (
    <LabelValueCard
      fieldConfig={fields}
      item={row}
      touchable={onPress && { onPress: () => onPress(row) }}
      style={{ marginHorizontal: space(4), marginVertical: space(1) }}
    />
  )
}

const fadingIn = (Row: RowType['Row']) => (props: RowProps) => (
  <AnimatableItem>
    <Row {...props} />
  </AnimatableItem>
)

const type = ReportComponentType
const plain: RowType = { Row: fadingIn(PlainRow) }
const table: RowType = { Row: fadingIn(TableRow), days: 'columns' }

const rowTable: Readonly<Record<string, RowType>> = {
  [type.COMPONENT_TYPE_NOTIFICATION]: { Row: NoticeRow, days: 'dated' },
  [type.COMPONENT_TYPE_PASSBOOK]: { Row: fadingIn(PassbookRow), days: 'folded' },
  [type.COMPONENT_TYPE_BANKACCOUNTLIST]: { Row: AccountRow },
  [type.COMPONENT_TYPE_FAVOURITELIST]: { Row: fadingIn(FavouriteRow) },
  [type.COMPONENT_TYPE_SCHEDULELIST]: { Row: fadingIn(ScheduleRow) },
  [type.COMPONENT_TYPE_REMINDERLIST]: { Row: fadingIn(ReminderRow) },
  [type.COMPONENT_TYPE_PENDING_REQUESTLIST]: { Row: fadingIn(RequestRow), days: 'dated' },
  [type.COMPONENT_TYPE_AGENTLIST]: { Row: CardRow, nothing: 'common.noRecordsFound' },
  [type.COMPONENT_TYPE_NEAR_BY]: { Row: CardRow },
  [type.COMPONENT_TYPE_TABLE_TRN_LIST]: table,
  [type.COMPONENT_TYPE_TABLE_STMT_INQ]: table,
}

/** How the rows of a type of list are drawn. `listTypeOf` tells how they are requested. */
export const rowTypeOf = (componentType: string) => (readOwn(rowTable, componentType) as RowType | undefined) ?? plain
