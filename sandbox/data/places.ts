type Place = { id: string; name: { locale: { en: string; mm: string } } }

const place = (id: string, en: string, mm: string): Place => ({ id, name: { locale: { en, mm } } })

export const regions = [place('YGN', 'Yangon', 'ရန်ကုန်'), place('MDY', 'Mandalay', 'မန္တလေး')]

/** By region. */
export const townships: Record<string, Place[]> = {
  YGN: [
    place('BHN', 'Bahan', 'ဗဟန်း'),
    place('HLG', 'Hlaing', 'လှိုင်'),
    place('KMY', 'Kamayut', 'ကမာရွတ်'),
    place('SCG', 'Sanchaung', 'စမ်းချောင်း'),
  ],
  MDY: [
    place('AMP', 'Amarapura', 'အမရပူရ'),
    place('CAZ', 'Chanayethazan', 'ချမ်းအေးသာစံ'),
    place('MAM', 'Maha Aungmye', 'မဟာအောင်မြေ'),
  ],
}

const streets = [
  'Anawrahta',
  'Bogyoke',
  'Inya',
  'Kabar Aye',
  'Merchant',
  'Pansodan',
  'Pyay',
  'Strand',
  'Sule',
  'Thanlwin',
]
const numbered = Array.from({ length: 1999 }, (_, index) => ({
  id: `B${index + 2}`,
  name: `${streets[index % streets.length]} ${Math.floor(index / streets.length) + 1}`,
}))

/** Two thousand, to test a long list. */
export const branches = [...numbered.slice(0, 1200), { id: 'B1', name: 'Hledan' }, ...numbered.slice(1200)]
