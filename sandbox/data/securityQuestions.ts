import { texts, wordsIn } from './fields.ts'

/** The questions to choose from, by the id that the bank saves. No question is in both lists. */
export const securityQuestions = {
  question1: {
    school: texts('Your first school?', 'သင် ပထမဆုံး တက်ခဲ့သော ကျောင်း။'),
    teacher: texts('Your favourite teacher?', 'သင် အကြိုက်ဆုံး ဆရာ သို့မဟုတ် ဆရာမ။'),
    village: texts('The village of your grandparents?', 'သင့်အဘိုးအဘွားတို့၏ ရွာ။'),
  },
  question2: {
    friend: texts('Your best friend?', 'သင့်အရင်းနှီးဆုံး သူငယ်ချင်း။'),
    pet: texts('Your first pet?', 'သင် ပထမဆုံး မွေးခဲ့သော တိရစ္ဆာန်၏ အမည်။'),
    dish: texts('Your favourite dish?', 'သင် အကြိုက်ဆုံး ဟင်း။'),
  },
}

const all = Object.assign({}, ...Object.values(securityQuestions)) as Record<string, ReturnType<typeof texts>>

export const questionText = (id: string, language: string) => wordsIn(language, all[id]!)
