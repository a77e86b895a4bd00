const entry = (en: string, mm: string, icon: string, screen_name: string) => ({
  title: { locale: { en, mm } },
  icon,
  screen_name,
  enabled: true,
})

/** The services, with icons from everywhere that an icon can come from. `address` is the bank's own. */
export const serviceCategory = (address: string) => [
  {
    title: { locale: { en: 'Services', mm: 'ဝန်ဆောင်မှုများ' } },
    enabled: true,
    columns: 3,
    dataList: [
      entry('Top up', 'ဖုန်းငွေဖြည့်', 'moon-Mobile-Top-Up', 'KitScreen?page_id=TOPUP'),
      entry('Bills', 'ဘေလ်များ', 'MOON-BILL-PAYMENT', 'KitScreen?page_id=BILLS'),
      entry('Taxi', 'တက္ကစီ', 'ic_Grab', 'KitScreen?page_id=TAXI'),
      entry('Rent', 'အိမ်လခ', 'IC_HOME', 'KitScreen?page_id=RENT'),
      entry('New Year', 'နှစ်သစ်ကူး', `${address}/pictures/New_Year.png`, 'KitScreen?page_id=NEWYEAR'),
      entry('Gifts', 'လက်ဆောင်များ', 'ic_no_such_icon', 'KitScreen?page_id=GIFTS'),
    ].map((service, index) => ({ ...service, sort_order: index + 1 })),
  },
]

/** At the bottom of the home screen. */
export const bottomMenu = [
  { ...entry('Home', 'ပင်မ', 'moon-Home', 'DashboardScreen'), sort_order: 1, default: true },
  { ...entry('Scan', 'စကင်ဖတ်ရန်', 'IC_ScanPay', 'Scanner'), sort_order: 2, isLargeIcon: true },
  { ...entry('Menu', 'မီနူး', 'ic_servicesMenu', 'DrowerScreen'), sort_order: 3 },
]
