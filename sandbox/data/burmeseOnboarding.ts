/** What Burmese users read while they become customers, and while they keep their details right. */
export const burmeseOnboarding = {
  'common.update': 'ပြင်ဆင်မည်',
  'profile.updateProfileTitle': 'ကိုယ်ရေးအချက်အလက် ပြင်ဆင်ရန်',
  'onboard.review': 'သင့်အချက်အလက်များကို အတည်ပြုပါ',
  'signUp.successMessage': 'စာရင်းသွင်းခြင်း အောင်မြင်စွာ ပြီးဆုံးပါပြီ',
  'kyc.onBoardSuccessMessage': 'စာရင်းသွင်းခြင်း အောင်မြင်စွာ ပြီးဆုံးပါပြီ။',
  'kyc.onBoardMakerCheckerMessage': 'အတည်ပြုမည့်သူထံ တောင်းဆိုချက် ပို့ပြီးပါပြီ။',
  'kyc.onBoardNew': '{level} အသစ် စာရင်းသွင်းမည်',
  'kyc.updateProfileMessage': 'ကိုယ်ရေးအချက်အလက် ပြင်ဆင်ပြီးပါပြီ',
  'kyc.tempAccountMessage': 'ယာယီအကောင့်များသာ KYC ပြင်ဆင်နိုင်ပါသည်။',
  'kyc.statusValidationMessage': 'သင့် KYC တောင်းဆိုချက်ကို ပေးပို့ပြီး ဖြစ်ပါသည်။',
  'kyc.kycmsg': 'သင့်အချက်အလက်များကို လက်ခံရရှိပါပြီ။ အဆင့်မြှင့်တင်ရန် စစ်ဆေးနေပါသည်။',
  'message.alreadyUpdatedKYC': 'သင့်အချက်အလက်များ ပြည့်စုံပြီး ဖြစ်ပါသည်',
}
