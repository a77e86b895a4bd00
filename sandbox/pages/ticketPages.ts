import { field, texts } from '../data/fields.ts'
import { flow, step, ticketFields, trips } from './flowPages.ts'

const tripNames = Object.entries(trips).map(([key, label]) => ({ key, label }))
const states = [
  { key: 'OPEN', label: texts('Open', 'မသုံးရသေး'), icon: 'IC_VERIFIED' },
  { key: 'USED', label: texts('Used', 'သုံးပြီး'), icon: 'ic_recent-history_ca' },
]

const myTickets = flow(
  { page_id: 'FLW02', page_title: texts('My tickets', 'ကျွန်ုပ်၏ လက်မှတ်များ') },
  step(
    texts('My tickets', 'ကျွန်ုပ်၏ လက်မှတ်များ'),
    [
      field('listwidgetType2', 'tickets', texts(''), {
        fetchData: { enabled: true, URL: 'adapter/v1/mytickets', method: 'POST', request: [] },
        listKey: 'data.tickets',
        groupBy: { enabled: true, responseParam: 'at', type: 'Date', formatDate: 'DD MMM YYYY' },
        itemNumColumns: ['10%', '54%', '36%'],
        field_list: [
          { type: 'Type_SVG', value: 'state', mapping: states },
          { type: 'Type_String', value: 'trip', mapping: tripNames },
          { type: 'Type_Amount', value: 'amount', showCurrency: true },
          {},
          { type: 'Type_String', value: 'note' },
          { type: 'Type_Date', value: 'at', format: 'HH:mm' },
        ],
        withCard: true,
        screen_name: 'ServiceScreenV2?page_id=FLW04',
        action: {
          add: {
            enabled: true,
            type: 'card',
            screen_name: 'ServiceScreenV2?page_id=FLW01',
            icon: 'moon-more-services-compound-path',
            title: { label: texts('Where to next?', 'နောက်ထပ် ဘယ်သွားမလဲ။') },
            value: { label: texts('Buy a ticket', 'လက်မှတ် ဝယ်ပါ') },
          },
        },
      }),
      field('utilities', 'files', texts(''), {
        isPrint: { enabled: true },
        isShare: true,
        isDownload: { enabled: true },
      }),
    ],
    {
      toolbarButtons: {
        enabled: true,
        buttons: [
          {
            icon: 'ic_travelsntours_ca',
            label: texts('Buy a ticket', 'လက်မှတ် ဝယ်ပါ'),
            screen_name: 'ServiceScreenV2?page_id=FLW01',
            redirect: true,
          },
          {
            icon: 'ic_recent-history_ca',
            label: texts('Last payment', 'နောက်ဆုံးပေးငွေ'),
            screen_name: 'FormScreenNew?page_id=LASTP',
            redirect: true,
          },
          {
            icon: 'ic_transfer',
            label: texts('Send money', 'ငွေလွှဲ'),
            screen_name: 'FormScreenNew?page_id=OUOBX',
            redirect: true,
          },
        ],
      },
    },
  ),
)

const oneTicket = flow(
  { page_id: 'FLW04', page_title: texts('Ticket', 'လက်မှတ်') },
  step(texts('Ticket', 'လက်မှတ်'), [
    field('service-card', 'ticket', texts(''), {
      columns: 2,
      displayFields: [
        { value: 'previousData.from' },
        { value: 'previousData.to' },
        { value: 'previousData.day' },
        { value: 'previousData.time' },
      ],
    }),
    ...ticketFields({
      trip: 'previousData.tripName',
      leaves: 'previousData.at',
      seats: 'previousData.seats',
      traveller: 'previousData.traveller',
      number: 'previousData.id',
      amount: 'previousData.amount',
    }),
  ]),
)

/** Tickets as a long list, and one of them. */
export const ticketPages = [myTickets, oneTicket]
