import { texts } from './fields.ts'
import type { Texts } from './fields.ts'

// A person's details, and the flows that use them: 1 an agent registers a customer, 2 users register themselves,
// 3 users edit their profile, 4 users prove their identity, 5 others view the details.

type Part = Record<string, unknown>

/** By the bank's `ComponentType`. */
const kinds = { text: 1, select: 2, radio: 4, label: 5, date: 6, file: 7 }

const part = (kind: keyof typeof kinds, ExternalId: string, label: Texts, more: Part = {}) => ({
  ExternalId,
  ComponentType: kinds[kind],
  useFor: '0',
  IsMandatory: 1,
  isEditable: 1,
  label,
  ...more,
})

const option = (PossibleValue: string, label: Texts, ...childParameter: Part[]) => ({
  ...part('label', '', label),
  PossibleValue,
  childParameter,
})

const inOrder = <One extends Part>(parts: One[]) =>
  parts.map((one, index) => ({ ...one, sortOrder: index + 1, ParameterId: index + 1 }))

const section = (ExternalId: string, useFor: string, label: Texts, ...childParameter: Part[]) => ({
  ExternalId,
  useFor,
  label,
  childParameter: inOrder(childParameter),
})

const list = (URL: string, key: string) => ({
  externalURL: { URL, method: 'GET', listKey: `data.${key}`, label: 'name', value: 'id' },
})

const person = section(
  'PERSONAL_INFORMATION',
  '0',
  texts('Personal details', 'ကိုယ်ရေးအချက်အလက်'),
  part('text', 'PHONE', texts('Mobile number', 'ဖုန်းနံပါတ်'), { isEditable: 0, Regex: String.raw`^09\d{7,9}$` }),
  part('text', 'FULL_NAME_IN_ENGLISH', texts('Full name', 'အမည် အပြည့်အစုံ'), {
    placeholder: texts('As on the identity card', 'မှတ်ပုံတင်ပါအတိုင်း'),
  }),
  part('date', 'DATE_OF_BIRTH', texts('Date of birth', 'မွေးသက္ကရာဇ်'), {
    validateAge: { enabled: true, ageLimit: '18' },
    ValidationMessage: texts('Customers are 18 years old or more.', 'အသက် ၁၈ နှစ် ပြည့်ပြီးသူ ဖြစ်ရပါမည်။'),
  }),
  part('text', 'LEVEL', texts('Level', 'အဆင့်'), {
    useFor: '-1,5',
    responseBindFrom: 'UserAccount[0].KycLevel',
    isHighLight: true,
    mapping: [
      { key: 'TEMP', label: texts('Temporary', 'ယာယီ') },
      { key: 'LKYC', label: texts('Basic', 'အခြေခံ') },
      { key: 'HKYC', label: texts('Verified', 'အတည်ပြုပြီး') },
    ],
  }),
)

const address = section(
  'ADDRESS',
  '1,2,3',
  texts('Address', 'လိပ်စာ'),
  part('select', 'REGION', texts('Region', 'တိုင်းဒေသကြီး'), {
    ...list('adapter/v1/regions', 'regions'),
    onChangeURL: 'adapter/v1/townships/',
    setOptionsIn: 'TOWNSHIP',
  }),
  part('select', 'TOWNSHIP', texts('Township', 'မြို့နယ်'), list('', 'townships')),
  part('text', 'STREET', texts('Street', 'လမ်း')),
)

const identity = section(
  'IDENTITY_VERIFY',
  '0',
  texts('Identity', 'သက်သေခံချက်'),
  // The fields after the choice of a document belong to that document.
  part('file', 'ID_FRONT', texts('Document, front', 'စာရွက်စာတမ်း အရှေ့ဘက်'), { useFor: '1,4' }),
  part('file', 'SELFIE', texts('Photo of the face', 'မျက်နှာ ဓာတ်ပုံ'), {
    useFor: '1,3,4',
    IsMandatory: 0,
    isEnabledFrontCamera: true,
  }),
  part('radio', 'NATIONALITY', texts('Document', 'စာရွက်စာတမ်း'), {
    childParameter: [
      option('NRCID', texts('Identity card', 'မှတ်ပုံတင်'), part('text', 'NRC_ID', texts('Card number', 'မှတ်ပုံတင်အမှတ်'))),
      option(
        'PASSPORT',
        texts('Passport', 'နိုင်ငံကူးလက်မှတ်'),
        part('text', 'PASSPORT_ID', texts('Passport number', 'နိုင်ငံကူးလက်မှတ်အမှတ်')),
      ),
    ],
  }),
)

const bankAccount = section(
  'BANK',
  '4',
  texts('Bank account', 'ဘဏ်စာရင်း'),
  part('radio', 'HAVE_BANK_ACCOUNT', texts('Do you have a bank account?', 'ဘဏ်စာရင်း ရှိပါသလား။'), {
    childParameter: [
      option('YES', texts('Yes', 'ရှိပါသည်'), part('text', 'BANK_ACCOUNT_NUMBER', texts('Account number', 'စာရင်းအမှတ်'))),
      option('NO', texts('No', 'မရှိပါ')),
    ],
  }),
)

/** The structure of the record that opens an account. */
const accountDetailConfiguration = {
  accountDetail: {
    DataType: 'array',
    childParameter: [
      {
        DataType: 'array',
        name: 'fieldData',
        childParameter: [
          { key: 'fieldId', value: 'MSISDN' },
          { key: 'fieldValue', getValueFrom: true, value: 'PERSONAL_INFORMATION.PHONE' },
        ],
      },
    ],
  },
}

/** One set for all flows. */
export const kycFields = {
  label: 'common.customer',
  operatingEntityID: 'CUSTOMER_OPERATING_ENTITY_TEMPLATE',
  kycUploadURL: 'adapter/v1/fileUpload',
  formSubmitURL: 'adapter/v1/userOnboarding',
  accountDetailConfiguration,
  fieldJson: Object.fromEntries(
    inOrder([person, address, identity, bankAccount]).map((one) => [String(one.ExternalId), one]),
  ),
  dependentSteps: {
    enabled: true,
    useFor: '1,2',
    steps: [
      {
        step: '3',
        url: 'adapter/v1/checkIdentity',
        method: 'POST',
        request: [{ key: 'number', value: 'IDENTITY_VERIFY.NRCID.NRC_ID' }],
      },
    ],
  },
}
