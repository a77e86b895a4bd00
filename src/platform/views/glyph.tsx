import codes from '@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/FontAwesome5Free.json'
import styles from '@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/FontAwesome5Free_meta.json'
import { useFonts } from 'expo-font'
import { Text } from 'react-native'

const BRANDS = 'FontAwesome5Brands-Regular'

const fonts: Readonly<Record<string, number>> = {
  [BRANDS]: require('@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts/FontAwesome5_Brands.ttf'),
  'FontAwesome5Free-Regular': require('@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts/FontAwesome5_Regular.ttf'),
  'FontAwesome5Free-Solid': require('@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts/FontAwesome5_Solid.ttf'),
}

type Props = { code: number; family: string; size: number; color: string }

/** Loads the font when it draws the first glyph. */
function Drawn({ code, family, size, color }: Props) {
  const [isLoaded] = useFonts({ [family]: fonts[family]! })
  return (
    <Text
      aria-hidden
      allowFontScaling={false}
      style={{ width: size, lineHeight: size, fontSize: size * 0.85, textAlign: 'center', fontFamily: family, color }}
    >
      {isLoaded && String.fromCodePoint(code)}
    </Text>
  )
}

/** The font that has the glyph. Logos, such as that of a messenger, have a font of their own. */
function familyOf(name: string) {
  if (styles.brands.includes(name)) return BRANDS
  return `FontAwesome5Free-${styles.regular.includes(name) ? 'Regular' : 'Solid'}`
}

/** An icon from an icon font, as an outline if the font has one. Draws nothing for an unknown name. */
export function Glyph({ name, ...look }: { name: string; size: number; color: string }) {
  const code = Object.hasOwn(codes, name) && codes[name as keyof typeof codes]
  if (!code) return null
  const family = familyOf(name)
  return <Drawn key={family} code={code} family={family} {...look} />
}
