import { field, pinField, required, texts } from '../data/fields.ts'
import { flow, step, total } from './flowPages.ts'
import { openScreen, rules } from './rules.ts'

/** The most users that can share a packet. */
export const MOST_USERS = 100

const title = texts('Create Red Packet', 'အံပေါင်း ပြုလုပ်မည်')
const amount = texts('Total amount (Ks)', 'စုစုပေါင်း ငွေပမာဏ (ကျပ်)')
const participants = texts('Participants', 'ပါဝင်သူ အရေအတွက်')
const wishes = texts('Wishes', 'ဆုတောင်းစာ')

/** Puts gift money into a packet. */
export const packetPage = flow(
  { page_id: 'XZZ8R', page_title: title },
  step(title, [
    field('text', 'amount', amount, { ...required, type: 'number', minMaxBindFrom: true, minLength: '1' }),
    field('text', 'userCount', participants, {
      ...required,
      type: 'number',
      minMaxBindFrom: true,
      minLength: '1',
      maxLength: String(MOST_USERS),
      regex: '^\\d+$',
      validationMsg: texts('Please enter a whole number', 'ကိန်းပြည့် ရိုက်ထည့်ပါ'),
    }),
    field('text', 'remarks', wishes, { ...required, maxLength: '60' }),
    field('button', 'next', texts('Next', 'ရှေ့သို့')),
  ]),
  step(
    texts('Check and confirm', 'စစ်ဆေးပြီး အတည်ပြုပါ'),
    [
      field('hidden', 'requestTransactionId', texts(''), { responseBindFrom: 'requestTransactionId' }),
      field('preview_details', 'packet', texts(''), {
        headerTitle: texts('Your Red Packet', 'သင့်အံပေါင်း'),
        dataList: [
          { label: participants, responseBindFrom: 'request.1.userCount' },
          { label: wishes, responseBindFrom: 'request.1.remarks' },
        ],
        editable: { enabled: true, steps: '1' },
      }),
      total('request.1.amount'),
      pinField('transactionPin', texts('Transaction PIN', 'ငွေလွှဲ PIN')),
      field('button', 'create', texts('Confirm', 'အတည်ပြုမည်')),
    ],
    rules({
      path: 'createredpacket',
      request: {
        amount: 'request.1.amount',
        userCount: 'request.1.userCount',
        remarks: 'request.1.remarks',
        transactionPin: 'transactionPin',
        requestTransactionId: 'requestTransactionId',
      },
      onAccepted: openScreen('RedPacketInfoScreen'),
    }),
  ),
)
