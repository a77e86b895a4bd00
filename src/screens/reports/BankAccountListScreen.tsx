import { useState } from 'react'
import { BankTypes, Configuration, flavourRow, ReportComponentType } from '@/core/constants'
import { readText } from '@/core/values/readers'
import { readOwn } from '@/core/values/objects'
import { isEmpty } from '@/core/values/validators'
import type { ReportLayout } from '@/banking/report/layout'
import { readOwnRows } from '@/banking/report/ownRows'
import { getTitle } from '@/localisation/localised'
import { text } from '@/localisation/strings'
import { goBack, navigate } from '@/navigation/navigator'
import { useParams } from '@/navigation/params'
import type { RouteParams } from '@/navigation/routes'
import { flavour } from '@/platform/app/build'
import { ReportListPage } from './ReportListPage'
import { withoutFilter } from './preset'
import type { ListPreset } from './preset'

type Params = RouteParams['BankAccountListScreen']

const isCustomer = () => flavourRow(flavour).family === 'Customer'

/** The page of the payment that the user chooses an account for, by the type of the list. */
const payments: Readonly<Record<number, () => string>> = {
  [BankTypes.balance]: () => Configuration.BalanceInquiry,
  [BankTypes.tobank]: () => (isCustomer() ? Configuration.TransferToBank : Configuration.TransferToBankAgent),
  [BankTypes.frombank]: () => (isCustomer() ? Configuration.TransferFromBank : Configuration.TransferFromBankAgent),
}

function presetOf({ type, extraParam, responseBindFromObject, page_title: title }: Params): ListPreset {
  const bankType = (readOwn(BankTypes, type ?? '') as number | undefined) ?? BankTypes.bank
  const isOwnList = bankType === BankTypes.bank || bankType === BankTypes.meter_beneficiary
  const shared = { fromScreen: 'BankAccountListScreen', bankType, extraParam, title }

  function open(row: object, { action: { view, edit, delete: remove } }: ReportLayout) {
    // Values of the chosen account replace those that the list was opened with.
    const own = Object.fromEntries(Object.entries(row).filter(([, value]) => !isEmpty(value)))
    const params = {
      ...shared,
      // Without a bank here, the payment page names whose account it is.
      extraParam: extraParam && (readText(own.bankName) ?? extraParam),
      responseBindFromObject: { ...row, ...responseBindFromObject, ...own },
    }
    if (bankType === BankTypes.meter_beneficiary) {
      return navigate('FormScreenV2', {
        ...params,
        page_id: Configuration.ViewMeterBeneficiary,
        isViewComponent: true,
      })
    }
    const payment = payments[bankType]
    if (payment) return navigate('FormScreenNew', { ...params, page_id: payment() })
    navigate('FormScreenNew', {
      ...params,
      page_id: readText(view.page_id) ?? Configuration.ViewBankDetail,
      bankObject: { edit, delete: remove },
      showEditButton: edit.enabled === true,
    })
  }

  return {
    type: ReportComponentType.COMPONENT_TYPE_BANKACCOUNTLIST,
    adapt: withoutFilter,
    request: ({ user }) => ({ userIdentifier: user }),
    rows: (answer, layout) => readOwnRows(answer, layout, responseBindFromObject),
    actions: (layout) => ({ view: (row) => open(row, layout) }),
    // A list that lets the user choose an account offers to link one only if it is empty.
    add: ({ action: { add } }, rows) =>
      isOwnList || rows.length === 0
        ? {
            title: getTitle(add.title) || text('bank.linkBankAccount'),
            onPress: () =>
              navigate('FormScreenNew', {
                ...shared,
                responseBindFromObject,
                page_id: readText(add.page_id) ?? Configuration.AddBankAccount,
              }),
          }
        : undefined,
    leave: goBack,
  }
}

/** The user's saved accounts, meters or beneficiaries, to manage them or to choose one. */
export function BankAccountListScreen() {
  const params = useParams('BankAccountListScreen')
  const [preset] = useState(() => presetOf(params))
  return <ReportListPage page_id={params.page_id ?? Configuration.MeterBeneficieryList} preset={preset} />
}
