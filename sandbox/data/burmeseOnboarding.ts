/** Texts for the end of a registration, or of a change of the user's details. */
export const burmeseOnboarding = {
  'common.btnEdit': 'ပြင်ဆင်မည်',
  'common.update': 'ပြင်ဆင်မည်',
  'common.customer': 'ဖောက်သည်',
  'common.reports': 'အစီရင်ခံစာများ',
  'signUp.successMessage': 'စာရင်းသွင်းခြင်း ပြီးမြောက်ပါပြီ',
  'kyc.onBoardSuccessMessage': 'စာရင်းသွင်းခြင်း အောင်မြင်ပါသည်။',
  'kyc.onBoardMakerCheckerMessage': 'အတည်ပြုမည့်သူထံ တောင်းဆိုမှု ပို့ပြီးပါပြီ။',
  'kyc.onBoardNew': '{level} အသစ် စာရင်းသွင်းမည်',
  'kyc.updateProfileMessage': 'ကိုယ်ရေးအချက်အလက် ပြင်ဆင်ပြီးပါပြီ',
  'kyc.tempAccountMessage': 'ယာယီဖောက်သည်များသာ KYC ကို အပ်ဒိတ်လုပ်နိုင်ပါသည်။',
  'kyc.statusValidationMessage': 'KYC တောင်းဆိုမှုကို ပေးပို့ပြီး ဖြစ်ပါသည်။',
  'kyc.kycmsg': 'သင့်အဆင့်ကို မြှင့်တင်နေပါသည်\n \nသင့်အချက်အလက်များကို လက်ခံရရှိပြီး စစ်ဆေးပေးပါမည်',
  'profile.updateProfileTitle': 'ကိုယ်ရေးအချက်အလက် ပြင်ဆင်ရန်',
  'error.message.-120113': 'ဤသက်သေခံချက်ဖြင့် အကောင့် ရှိပြီးသား ဖြစ်ပါသည်။ အခြားတစ်ခု သုံးပါ။',
}
