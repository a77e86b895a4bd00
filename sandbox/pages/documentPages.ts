import { field, required, texts } from '../data/fields.ts'
import { page, row } from './formPages.ts'

const upload = { onChangeURL: 'adapter/v1/fileUpload' }
const front = texts('ID card, front', 'မှတ်ပုံတင် အရှေ့ဘက်')
const selfie = texts('Selfie', 'ဆယ်လ်ဖီ')

const documents = page(
  'DOCS1',
  texts('Send documents', 'စာရွက်စာတမ်းများ ပို့ရန်'),
  row(field('text', 'remark', texts('Remark', 'မှတ်ချက်'))),
  row(field('file', 'idFront', front, { ...upload, ...required })),
  row(field('file', 'selfie', selfie, { ...upload, ...required, isEnabledFrontCamera: true })),
  // A file that the bank already has.
  row(field('file', 'contract', texts('Contract', 'စာချုပ်'), { ...upload, defaultValue: 'AYE_CHAN_CONTRACT.pdf' })),
  row(field('signature', 'signature', texts('Signature', 'လက်မှတ်'), { ...upload, ...required })),
  row(field('button', 'submit', texts('Submit', 'တင်သွင်းမည်'), { defaultValue: 'submit' })),
)

const fullScreen = page(
  'DOCS2',
  texts('Take a selfie', 'ဆယ်လ်ဖီ ရိုက်ရန်'),
  row(
    field('file', 'selfie', selfie, {
      ...upload,
      ...required,
      className: 'full-screen',
      isEnabledFrontCamera: true,
    }),
  ),
)

const permission = (name: string, en: string, mm: string) =>
  field('switch', name, texts(en, mm), { type: 'permission' })

const permissions = page(
  'MKBHA',
  texts('Permissions', 'ခွင့်ပြုချက်များ'),
  ...[
    permission('Biometric', 'Biometric', 'လက်ဗွေဖြင့် ဝင်ရောက်ခြင်း'),
    permission('Camera', 'Camera', 'ကင်မရာ'),
    permission('Contacts', 'Contacts', 'အဆက်အသွယ်များ'),
    permission('Location', 'Location', 'တည်နေရာ'),
    permission('Storage', 'Photos and files', 'ဓာတ်ပုံနှင့် ဖိုင်များ'),
    permission('Notification', 'Notices', 'အသိပေးချက်များ'),
  ].map((one) => row(one)),
)

/** Photos, signatures, and the login by fingerprint. */
export const documentPages = [documents, fullScreen, permissions]
