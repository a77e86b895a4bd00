// Texts that the bank writes for all users.

type Entry = { title: string; content: string }

const page = (en: Entry, mm: Entry) => ({ locale: { en, mm } })
const list = (...lines: string[]) => `<p>${lines.map((line) => `• ${line}`).join('<br>')}</p>`
const sections = (...texts: [heading: string, words: string][]) =>
  texts.map(([heading, words], index) => `<h4>${index + 1}. ${heading}</h4><p>${words}</p>`).join('')

const contact = (hours: string, call: string, write: string, visit: string) =>
  `<div class="support_area">
<p class="main_tlt">${hours}</p>
<div class="icon_main_area"><p class="sb_tlt">${call}</p><p><a href="tel:+951234567">+95 1 234 567</a></p></div>
<div class="icon_main_area"><p class="sb_tlt">${write}</p><p><a href="mailto:help@bank.example">help@bank.example</a></p></div>
<div class="icon_main_area"><p class="sb_tlt">${visit}</p><p>No. 1, Main Road, Yangon</p></div>
</div>`

/** By the id that the app sends. */
export const contents = {
  '10ZTE': page(
    {
      title: 'Password Policy',
      content: `<p>You log in with your password. It has 6 characters or more. It is harder to guess with</p>${list(
        'capital and small letters',
        'a number, and a sign such as @ or #',
      )}<p>Never use your name or your birthday, and tell it to nobody.</p>`,
    },
    {
      title: 'စကားဝှက် မူဝါဒ',
      content: `<p>စကားဝှက်ဖြင့် အကောင့်သို့ ဝင်ရပါမည်။ စာလုံး ၆ လုံးနှင့်အထက် ပါရမည်။ ပိုမို ခိုင်မာစေရန်</p>${list(
        'အင်္ဂလိပ် စာလုံးကြီးနှင့် စာလုံးသေး ထည့်ပါ',
        'ဂဏန်းတစ်လုံးနှင့် @ သို့မဟုတ် # ကဲ့သို့ သင်္ကေတ ထည့်ပါ',
      )}<p>သင့်အမည် သို့မဟုတ် မွေးနေ့ကို မသုံးပါနှင့်။ မည်သူ့ကိုမျှ မပြောပါနှင့်။</p>`,
    },
  ),
  bajBx: page(
    {
      title: 'Transaction PIN Policy',
      content: `<p>Your PIN confirms every payment. It has six digits.</p>${list(
        'Take no row such as 123456, and no digit six times.',
        'Change it at once if somebody may have seen it.',
      )}<p>The bank never asks for it, neither by phone nor by message.</p>`,
    },
    {
      title: 'ငွေလွှဲ PIN မူဝါဒ',
      content: `<p>သင့် PIN ဖြင့် ငွေပေးချေမှုတိုင်းကို အတည်ပြုပါသည်။ PIN တွင် ဂဏန်းခြောက်လုံး ရှိသည်။</p>${list(
        '123456 ကဲ့သို့ အစဉ်လိုက် ဂဏန်းများ၊ တူညီသော ဂဏန်းခြောက်လုံး မသုံးပါနှင့်။',
        'တစ်စုံတစ်ယောက် မြင်သွားနိုင်ပါက ချက်ချင်း ပြောင်းပါ။',
      )}<p>ဘဏ်က ဖုန်းဖြင့်ဖြစ်စေ မက်ဆေ့ချ်ဖြင့်ဖြစ်စေ PIN ကို ဘယ်တော့မှ မမေးပါ။</p>`,
    },
  ),
  a3M1s: page(
    {
      title: 'Privacy Policy',
      content: sections(
        [
          'What we know',
          'Your name, your number and your identity card, because the law asks us to know our customers.',
        ],
        ['What we keep', 'Your payments, for seven years. Your position, only while a page asks for it and you agree.'],
        ['Whom we tell', 'Nobody but those whom you pay, and the authorities if a court orders it. We sell nothing.'],
        ['What you can do', 'Ask us what we know about you, and have it corrected. Write to privacy@bank.example.'],
      ),
    },
    {
      title: 'ကိုယ်ရေးအချက်အလက် မူဝါဒ',
      content: sections(
        ['သိထားသည်များ', 'သင့်အမည်၊ ဖုန်းနံပါတ်နှင့် မှတ်ပုံတင်။ ဖောက်သည်များကို သိရှိရန် ဥပဒေက သတ်မှတ်ထားပါသည်။'],
        ['သိမ်းထားသည်များ', 'သင့်ငွေပေးချေမှုများကို ခုနစ်နှစ် သိမ်းပါသည်။ သင့်တည်နေရာကို စာမျက်နှာက တောင်းဆို၍ သင် သဘောတူမှသာ သုံးပါသည်။'],
        ['ပြောပြသူများ', 'သင် ငွေပေးချေသူများကိုသာ ပြောပြပါသည်။ တရားရုံး အမိန့်ရှိပါက အာဏာပိုင်များကို ပြောပြရပါသည်။ မည်သည့်အရာကိုမျှ မရောင်းပါ။'],
        ['သင့်အခွင့်အရေး', 'သင့်အကြောင်း သိထားသည်များကို မေးမြန်းနိုင်ပြီး ပြင်ဆင်ခိုင်းနိုင်ပါသည်။ privacy@bank.example သို့ စာရေးပါ။'],
      ),
    },
  ),
  KWEDS: page(
    {
      title: 'Support',
      content: contact('Every day, 8 am to 8 pm', 'Call us', 'Write to us', 'Visit us'),
    },
    {
      title: 'အကူအညီ',
      content: contact('နေ့စဉ် မနက် ၈ နာရီမှ ည ၈ နာရီအထိ', 'ဖုန်းဆက်ရန်', 'စာရေးရန်', 'လာရောက်ရန်'),
    },
  ),
  y6z3B: page(
    {
      title: 'Terms and Conditions',
      content: sections(
        ['Your wallet', 'It belongs to you alone. Keep your phone, your password and your PIN safe.'],
        ['Payments', 'A payment that you have confirmed is final. Check name and amount before you confirm.'],
        ['Fees', 'Every fee is shown before you confirm. Fees change on the first day of a month.'],
        ['Limits', 'How much you can hold and send depends on how far the bank has checked who you are.'],
        ['If something goes wrong', 'Tell us within 30 days. We answer within three working days.'],
        ['The end', 'You can close your wallet at any time. We pay out what is in it.'],
      ),
    },
    {
      title: 'စည်းကမ်းချက်များ',
      content: sections(
        ['သင့်ပိုက်ဆံအိတ်', 'သင်တစ်ဦးတည်းသာ ပိုင်ဆိုင်ပါသည်။ ဖုန်း၊ စကားဝှက်နှင့် PIN ကို လုံခြုံစွာ ထားပါ။'],
        ['ငွေပေးချေမှု', 'အတည်ပြုပြီးသော ငွေပေးချေမှုကို ပြန်ပြင်၍ မရပါ။ အတည်မပြုမီ အမည်နှင့် ငွေပမာဏကို စစ်ဆေးပါ။'],
        ['ဝန်ဆောင်ခ', 'ဝန်ဆောင်ခအားလုံးကို အတည်မပြုမီ ပြသပါသည်။ ဝန်ဆောင်ခများကို လဆန်း ၁ ရက်နေ့တွင် ပြောင်းလဲပါသည်။'],
        ['ကန့်သတ်ချက်', 'ထားရှိနိုင်၊ ပေးပို့နိုင်သော ပမာဏသည် ဘဏ်က သင့်ကို မည်မျှ စစ်ဆေးပြီးသည်အပေါ် မူတည်ပါသည်။'],
        ['ပြဿနာ ရှိပါက', 'ရက် ၃၀ အတွင်း ပြောပြပါ။ ရုံးဖွင့်ရက် သုံးရက်အတွင်း ပြန်ဖြေပါမည်။'],
        ['ပိတ်သိမ်းခြင်း', 'ပိုက်ဆံအိတ်ကို အချိန်မရွေး ပိတ်နိုင်ပါသည်။ ကျန်ငွေကို ပြန်ထုတ်ပေးပါမည်။'],
      ),
    },
  ),
  '2crrL': page(
    {
      title: 'Red Packet Terms',
      content: sections(
        ['Sending', 'The money leaves your wallet when you create the packet.'],
        ['Receiving', 'Whoever has the link and the password can claim a share, once.'],
        ['Coming back', 'What nobody has claimed after 48 hours comes back to your wallet.'],
      ),
    },
    {
      title: 'အံပေါင်း စည်းကမ်းချက်များ',
      content: sections(
        ['ပေးပို့ခြင်း', 'အံပေါင်း ပြုလုပ်သည့်အခါ သင့်ပိုက်ဆံအိတ်မှ ငွေ နုတ်ယူပါသည်။'],
        ['လက်ခံခြင်း', 'လင့်ခ်နှင့် စကားဝှက် ရရှိသူတိုင်း တစ်ကြိမ်သာ လက်ခံနိုင်ပါသည်။'],
        ['ပြန်ရခြင်း', '၄၈ နာရီအတွင်း မည်သူမျှ လက်မခံသော ငွေသည် သင့်ပိုက်ဆံအိတ်သို့ ပြန်ရောက်ပါသည်။'],
      ),
    },
  ),
}
