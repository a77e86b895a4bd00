// Frequently asked questions.

const category = (category_id: number | string, en: string, mm: string) => ({
  category_id,
  locale: { en: { category_name: en }, mm: { category_name: mm } },
})

/** The bank writes an id as a number or as a text. */
export const questionCategories = [
  category(1, 'Wallet', 'ပိုက်ဆံအိတ်'),
  category('2', 'Sending money', 'ငွေလွှဲခြင်း'),
  category(3, 'Security', 'လုံခြုံရေး'),
]

type Words = [question: string, answer: string]

const question = (category_id: number | string, en: Words, mm: Words) => {
  const entry = ([asked, answer]: Words) => ({ question: asked, answer: `<p>${answer}</p>` })
  return { category_id, locale: { en: entry(en), mm: entry(mm) } }
}

export const questions = [
  question(
    '1',
    ['How do I put money into my wallet?', 'Go to any agent with cash and your phone, or load it from your card.'],
    ['ပိုက်ဆံအိတ်ထဲ ငွေဘယ်လိုဖြည့်ရမလဲ။', 'ငွေသားနှင့် ဖုန်းကို ယူ၍ ကိုယ်စားလှယ်ထံ သွားပါ။ သင့်ကတ်မှလည်း ဖြည့်နိုင်ပါသည်။'],
  ),
  question(
    1,
    [
      'How much can I keep in it?',
      'Up to 1,000,000 Ks, and ten times as much once the bank has checked your identity card.',
    ],
    ['ငွေဘယ်လောက်အထိ ထားနိုင်သလဲ။', '၁,၀၀၀,၀၀၀ ကျပ်အထိ ထားနိုင်ပြီး မှတ်ပုံတင် စစ်ဆေးပြီးပါက ဆယ်ဆ ထားနိုင်ပါသည်။'],
  ),
  question(
    1,
    ['Does a wallet cost anything?', 'No. You only pay for some services, and see the fee before you confirm.'],
    ['ပိုက်ဆံအိတ်အတွက် အခကြေးငွေ ပေးရသလား။', 'မပေးရပါ။ ဝန်ဆောင်မှုအချို့အတွက်သာ ပေးရပြီး အတည်မပြုမီ ဝန်ဆောင်ခကို မြင်ရပါသည်။'],
  ),
  question(
    '1',
    ['How do I get cash?', 'Go to an agent, choose "Cash out", and type the agent\'s number and the amount.'],
    ['ငွေသား ဘယ်လိုထုတ်ရမလဲ။', 'ကိုယ်စားလှယ်ထံ သွား၍ "ငွေထုတ်" ကို ရွေးပြီး ကိုယ်စားလှယ်၏ နံပါတ်နှင့် ငွေပမာဏ ရိုက်ထည့်ပါ။'],
  ),
  question(
    2,
    [
      'I sent money to the wrong number. What now?',
      'Ask them to send it back. If they do not answer, call us within 30 days.',
    ],
    ['နံပါတ်မှားပြီး ငွေလွှဲမိပါသည်။ ဘာလုပ်ရမလဲ။', 'ပြန်လွှဲပေးရန် ပြောပါ။ မဖြေပါက ရက် ၃၀ အတွင်း ကျွန်ုပ်တို့ထံ ဖုန်းဆက်ပါ။'],
  ),
  question(
    '2',
    [
      'Can I send money to somebody without a wallet?',
      'Yes. They get a code by text message, and the cash from any agent.',
    ],
    ['ပိုက်ဆံအိတ် မရှိသူထံ ငွေလွှဲနိုင်သလား။', 'လွှဲနိုင်ပါသည်။ သူတို့ထံ ကုဒ် ပို့ပေးပြီး မည်သည့်ကိုယ်စားလှယ်ထံမဆို ငွေသား ထုတ်နိုင်ပါသည်။'],
  ),
  question(
    2,
    ['What does "Pending" mean?', 'The payment is on its way. Do not pay again: your history soon shows how it went.'],
    ['"စောင့်ဆိုင်းဆဲ" ဆိုတာ ဘာလဲ။', 'ငွေပေးချေမှုကို လုပ်ဆောင်နေဆဲ ဖြစ်ပါသည်။ ထပ်မပေးပါနှင့်။ စာရင်းစာအုပ်တွင် မကြာမီ မြင်ရပါမည်။'],
  ),
  { category_id: 2, locale: {} },
  question(
    '2',
    ['How long does a transfer take?', 'A few seconds, at night and on holidays, too.'],
    ['ငွေလွှဲရာတွင် ဘယ်လောက်ကြာသလဲ။', 'စက္ကန့်ပိုင်းသာ ကြာပါသည်။ ညဘက်နှင့် ပိတ်ရက်များတွင်လည်း ရပါသည်။'],
  ),
  question(
    3,
    ['My phone is lost. Is my money gone?', 'No. Call us at once, and log in again on your new phone.'],
    ['ဖုန်းပျောက်သွားပါသည်။ ငွေဆုံးသွားပြီလား။', 'မဆုံးပါ။ ကျွန်ုပ်တို့ထံ ချက်ချင်း ဖုန်းဆက်ပြီး ဖုန်းအသစ်ဖြင့် ပြန်ဝင်ပါ။'],
  ),
  question(
    3,
    ['Who may know my PIN?', 'Nobody, not even the bank. Whoever asks for it wants your money.'],
    ['ကျွန်ုပ်၏ PIN ကို ဘယ်သူသိခွင့်ရှိသလဲ။', 'မည်သူမျှ မသိသင့်ပါ။ ဘဏ်ကပင် မမေးပါ။ မေးသူသည် သင့်ငွေကို လိုချင်သူ ဖြစ်ပါသည်။'],
  ),
  question(
    '3',
    [
      'Somebody else used my wallet. What do I do?',
      'Change your password and your PIN at once. Then <a href="tel:+951234567">call us</a>.',
    ],
    [
      'အခြားသူက ကျွန်ုပ်၏ ပိုက်ဆံအိတ်ကို သုံးထားပါသည်။ ဘာလုပ်ရမလဲ။',
      'စကားဝှက်နှင့် PIN ကို ချက်ချင်း ပြောင်းပါ။ ထို့နောက် <a href="tel:+951234567">ကျွန်ုပ်တို့ထံ ဖုန်းဆက်ပါ</a>။',
    ],
  ),
]
