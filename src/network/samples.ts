import type { ApiResponse } from './types'

const period = (label: string) => ({ enabled: true, label })

/** The layout of the spending page, which is built into the app. */
export const SpendingConfiguration: ApiResponse = {
  errCode: '6010',
  responseCode: 0,
  message: 'Success',
  statusCode: 200,
  data: {
    page_title: 'spendings.title',
    isShow: true,
    apiUrl: 'adapter/v1/getchart',
    generalConfig: {
      totalConfig: { isShow: true, title: 'spendings.total' },
      defaultCharType: 'bar',
      filterConfig: {
        isShowHours: period('common.hourly'),
        isShowDay: period('common.daily'),
        isShowWeek: period('common.weekly'),
        isShowMonth: period('common.monthly'),
        isShowYear: period('common.yearly'),
      },
    },
    barChartConfig: { isShow: true },
    pieChartConfig: { isShow: true },
    cardConfig: {
      isShow: true,
      serviceNameParam: 'label',
      amountParam: 'value',
      currencyParam: 'currency',
      count: 'percentage',
    },
  },
}

export const accountDetails: ApiResponse = {
  statusCode: 200,
  responseCode: 0,
  errCode: '6010',
  message: 'Success',
  data: {
    transactionId: 'SAMPLE0001',
    transactionStatus: 'SUCCESS',
    VendorResponse: {
      VendorResponseCode: '0',
      VendorResponseMessage: 'Success',
      UserAccountDetails: [
        {
          gender: 'F',
          mobileNumber: '09000000000',
          emailID: 'sample@example.com',
          dateofbirth: '1990-01-01',
          nationalId: '',
          passportNo: '',
          visaNo: '',
          nationality: 'MM',
          state: 'MMR013',
          district: 'MMR013D001',
          township: 'MMR013001',
          fullName: 'Sample Person',
          address: '1 Sample Road',
          customerId: '0',
        },
      ],
    },
  },
}

const localised = (en: string, mm: string) => ({ locale: { en, mm } })
const nothing = localised('', '')
const off = { enabled: false, link: '' }
const common = { default: true, custom: nothing }
const picture = { default: true, url: '' }

const title = localised('Cash Withdrawal', 'ငွေထုတ်ရန်')
const amount = localised('Amount', 'ပမာဏ')
const submit = localised('Submit', 'တင်သွင်းရန်')

const textInput = (name: string, label: ReturnType<typeof localised>, maxLength: string) => ({
  input_type: 'number',
  options: {
    name,
    type: 'number',
    defaultValue: '',
    regex: '^[0-9]+$',
    minLength: '1',
    maxLength,
    icon: '',
    iconPosition: 'left',
    labelAlignment: 'left',
    required: true,
    isDisabled: false,
    isAccessPhoneBook: false,
    showClear: true,
    isShowHideMethod: false,
    keyboardType: 'numeric',
    label,
    placeHolder: label,
    validationMsg: label,
  },
})

const submitButton = {
  input_type: 'button',
  options: {
    name: 'submit',
    icon: '',
    iconPosition: 'left',
    isDisabled: false,
    label: submit,
    labelAlignment: 'center',
  },
}

const transaction = {
  displayTransactionID: true,
  displayTransactionTime: true,
  transactionNote: common,
  details: [{ label: amount, isFromResponse: false, value: 'amount', isHighLight: true }],
}

/** A service page as the bank configures it, to try the form engine without a bank. */
export const SampleServicePage: ApiResponse = {
  statusCode: 200,
  responseCode: 0,
  errCode: 6010,
  message: 'Success',
  data: {
    layout_data: {
      page_id: 'CSOTQ',
      moduleType: 'service',
      isService: true,
      page_title: title,
      page_description: nothing,
      page_meta_title: nothing,
      page_meta_description: nothing,
      page_status: 'active',
      page_route: 'cash-withdrawal',
      page_submit_configuration: {
        page_submit_url: 'adapter/v1/cashwithdrawal',
        before_submit_url: '',
        page_submit_on_success_url: '',
        page_submit_on_mobile_success_url: '',
        isDialog: false,
        isDirectSuccessScreen: false,
        isDependentUrl: false,
        dependentUrl: { fieldName: '', postUrl: [{ key: '', url: '', isDirectSuccessScreen: false }] },
        forward_request: {
          enabled: false,
          responseKey: '',
          request: [
            {
              key: '',
              value: '',
              filter: [],
              isFromResponse: false,
              isLanguageDependent: { enabled: false, value: nothing },
            },
          ],
        },
      },
      page_field_configuration: [
        { row: [{ input_type: 'hidden', options: { name: 'serviceType', defaultValue: 'CASHOUT' } }] },
        { row: [textInput('agentCode', localised('Agent Code', 'အေးဂျင့်ကုဒ်'), '10')] },
        { row: [textInput('amount', amount, '9')] },
        { row: [submitButton] },
      ],
      setInitialBit: false,
      isBalanceCheck: true,
      isRedeemPointCheck: false,
      flow_configuration: {
        isConfirm: { isDialog: false, isPage: true },
        authentication: { isOTP: false, is2FA: false, isTrnPIN: true },
        isQRReceipt: false,
        deductAmount: false,
        isQRPositive: false,
        displayOTPAfterSubmit: false,
        confirmDialog: { enabled: false, message: '' },
        wallets: { enabled: false, list: [{ field: '', value: '', externalId: '' }] },
      },
      confirm_configuration: {
        header: { image: { onConfirm: picture }, title: { onConfirm: common } },
        logo: picture,
        note: common,
        transaction,
        displayUpdatedBalance: false,
      },
      authentication_configuration: {
        generate_url: '',
        generate_method: 'POST',
        resend_url: '',
        resend_method: 'POST',
        verify_url: '',
        verify_method: 'POST',
        page_field_configuration: [
          {
            row: [
              {
                input_type: 'header',
                options: { header: { image: { onOTP: picture }, title: { onOTP: common } } },
              },
            ],
          },
          { row: [{ input_type: 'image', options: { logo: { ...picture, width: '100', height: '100' } } }] },
          {
            row: [
              {
                input_type: 'otp',
                options: {
                  name: 'otp',
                  type: 'number',
                  maxLength: '6',
                  labelAlignment: 'center',
                  status: true,
                  required: true,
                  isDisabled: false,
                  resendButton: true,
                  resendTimeout: '60',
                  label: localised('OTP', 'OTP'),
                },
              },
            ],
          },
          { row: [submitButton] },
        ],
      },
      receipt_configuration: {
        header: {
          image: {
            onSuccess: picture,
            onFailure: picture,
            onPending: picture,
            onCustom: picture,
            onConfirm: picture,
          },
          title: {
            onSuccess: common,
            onFailure: common,
            onPending: common,
            onCustom: common,
            onConfirm: common,
          },
        },
        logo: picture,
        note: common,
        fieldConfiguration: { amount: 'amount', code: { label: nothing, value: '' } },
        qrCodeURL: picture,
        transaction: {
          ...transaction,
          displayAsCode: {
            enabled: false,
            value: '',
            label: nothing,
            tokenDate: '',
            tokenTime: '',
            tokenMessage: { responseParam: '', message: nothing },
          },
        },
        displayUpdatedBalance: true,
        utilities: {
          position: 'bottom',
          isPrint: off,
          isEmail: off,
          isShare: off,
          isDownload: {
            enabled: false,
            options: { isCSV: { enabled: false, ...common }, isPDF: { enabled: false, ...common } },
          },
          isRepeat: off,
          isTryAgain: off,
          isSchedule: off,
          isMarkFavourite: off,
        },
      },
      qr_code_configuration: {
        selectedElementID: 'agentCode',
        isQRCode: true,
        isNFC: { enabled: false, url: '' },
        showFlash: true,
        QRCodeFromGallary: true,
        showGenerateQRCode: { enabled: false, url: '' },
        decodeQRCode: {
          enabled: true,
          url: 'adapter/v1/decodeqr',
          method: 'POST',
          request: [{ key: 'qrCode', value: 'qrCode', isFromResponse: true }],
        },
        showRequestMoney: { enabled: false, url: '' },
        isExternalCashIN: { enabled: false, url: '' },
        page_field_configuration: [
          {
            row: [{ input_type: 'hidden', options: { name: 'agentCode', responseBindFrom: 'data.agentCode' } }],
          },
          { row: [submitButton] },
        ],
      },
    },
  },
}
