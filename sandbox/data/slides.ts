type Words = [title: string, text: string]

const middle = `box-sizing: border-box; min-height: 100vh; padding: 24px; display: flex; flex-direction: column;
  align-items: center; justify-content: center; text-align: center`

const slide = (picture: string, en: Words, mm: Words) => {
  const entry = ([title, text]: Words) => ({
    content: `<div style="${middle}">${picture}<h2 style="margin: 24px 0 0">${title}</h2><p>${text}</p></div>`,
  })
  return { locale: { en: entry(en), mm: entry(mm) } }
}

const drawing = (inner: string) =>
  `<svg width="160" height="160" viewBox="0 0 160 160" aria-hidden="true"><circle cx="80" cy="80" r="80" fill="#ffe9f5"/>
<g fill="none" stroke="#ec008c" stroke-width="6" stroke-linecap="round" stroke-linejoin="round">${inner}</g></svg>`

const wallet = drawing('<rect x="38" y="52" width="84" height="60" rx="10"/><path d="M38 70h84M104 91h2"/>')
const shield = drawing('<path d="M80 40l34 12v26c0 22-14 36-34 44-20-8-34-22-34-44V52zM66 80l10 10 19-20"/>')

/** The slides for new users. `bank` is the bank's address. */
export const slides = (bank: string) => [
  slide(
    wallet,
    ['Your money on your phone', 'Send it, pay with it, and get cash wherever there is an agent.'],
    ['သင့်ဖုန်းထဲက သင့်ငွေ', 'ငွေလွှဲပါ၊ ငွေပေးချေပါ၊ ကိုယ်စားလှယ်ရှိရာ နေရာတိုင်းတွင် ငွေသား ထုတ်ပါ။'],
  ),
  slide(
    `<img src="${bank}/pictures/New_Year.png" alt="" width="160">`,
    ['Gifts for every feast', 'Share a red packet with family and friends, near or far.'],
    ['ပွဲတော်တိုင်းအတွက် လက်ဆောင်', 'မိသားစု၊ သူငယ်ချင်းများနှင့် အံပေါင်း မျှဝေပါ။'],
  ),
  slide(
    shield,
    ['Yours alone', 'Nothing leaves your wallet without your PIN.'],
    ['သင်တစ်ဦးတည်းသာ', 'သင့် PIN မပါဘဲ ပိုက်ဆံအိတ်မှ ငွေထွက်မည် မဟုတ်ပါ။'],
  ),
]
