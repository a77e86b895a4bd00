import { Configuration } from '@/core/constants'

const texts = (en: string, mm: string) => ({ locale: { en, mm } })

/** The first step and "Resend" in the second one use it. */
const SEND_OTP = 'adapter/v1/generateforgotpasswordotp'

const submit = {
  input_type: 'button',
  options: { name: 'submit', label: texts('SUBMIT', 'တင်သွင်းမည်'), labelAlignment: 'center' },
}

const step = (page_title: object, page_submit_configuration: object, fields: readonly object[]) => ({
  step_data: {
    // The bank links cards with its requests for forgotten passwords, which expect the id of that page.
    page_id: Configuration.ForgotPassword,
    page_title,
    page_submit_configuration,
    page_field_configuration: fields.map((field) => ({ row: [field] })),
  },
})

/** The bank doesn't configure these two pages, so they are part of the app. */
export const pairingLayout = {
  stepData: [
    step(texts('Pair tavcard', 'ကတ် ချိတ်ဆက်မည်'), { page_submit_url: SEND_OTP, isDialog: true }, [
      { input_type: 'hidden', options: { name: 'userIdentifier', responseBindFrom: 'userIdentifier' } },
      {
        input_type: 'text',
        options: {
          name: 'cardnumber',
          type: 'number',
          keyboardType: 'numeric',
          required: true,
          minLength: '10',
          maxLength: '15',
          regex: '^\\d{10,15}$',
          label: texts('Full card number', 'ကတ်နံပါတ် အပြည့်အစုံ'),
          validationMsg: texts('Invalid Card Number', 'ကတ်နံပါတ် မမှန်ကန်ပါ'),
          labelAlignment: 'top-left',
        },
      },
      submit,
    ]),
    step(
      texts('OTP', 'OTP'),
      {
        page_submit_url: 'adapter/v1/forgotpassword',
        page_submit_on_mobile_success_url: 'TavcardDashboardScreen',
        isDialog: false,
      },
      [
        { input_type: 'hidden', options: { name: 'authenticationType', defaultValue: '' } },
        {
          input_type: 'header',
          options: {
            header: {
              image: { onOTP: { default: true, width: '30', height: '30' } },
              title: { onOTP: { default: true, custom: 'OTP' } },
            },
          },
        },
        { input_type: 'image', options: { logo: { default: true } } },
        {
          input_type: 'otp',
          options: {
            name: 'otp',
            type: 'number',
            maxLength: '6',
            required: true,
            resendButton: false,
            label: texts('Enter OTP', 'OTP ထည့်ပါ'),
            labelAlignment: 'left',
          },
        },
        {
          input_type: 'link',
          options: {
            label: texts('Resend', 'ထပ်မံပို့မည်'),
            linkType: 'api',
            url: SEND_OTP,
            isRedirect: false,
            labelAlignment: 'center',
          },
        },
        submit,
      ],
    ),
  ],
}
