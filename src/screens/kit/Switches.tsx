/*
 * Offers theme, language and direction as three rows of buttons. Choice draws a row from labels
 * and values and keeps no state of its own. Theme and language are read with usePreference and
 * written to AppCache, while the direction is read from the platform and changed through
 * changeDirection.
 */
import { View } from 'react-native'
import { Button, useTheme } from '@/components'
import { isRightToLeft } from '@/platform/screen/direction'
import { AppCache, usePreference } from '@/store/preferences'
import { changeDirection } from '@/store/restart'
import { Section } from './Section'

const themes = { Light: 'lightTheme', Night: 'nightTheme' }
/**
 * The values are stored as they stand under KEY_Locale. 'mm' is not the ISO language code of
 * Burmese, which is 'my'.
 */
const languages = { English: 'en', Burmese: 'mm' }
const directions = { 'Left to right': 'ltr', 'Right to left': 'rtl' }

/**
 * chosen is compared with the values, not with the labels; if it matches none, all buttons of the
 * row keep the border variant.
 */
type Props = { choices: Readonly<Record<string, string>>; chosen: string; onChoose: (value: string) => void }

function Choice({ choices, chosen, onChoose }: Props) {
  const { space } = useTheme()
  return (
    <View style={{ flexDirection: 'row', gap: space(2) }}>
      {Object.entries(choices).map(([name, value]) => (
        <Button
          key={value}
          title={name}
          variant={value === chosen ? 'fill' : 'border'}
          isSmall
          isDisableAfterClick={false}
          onPress={() => onChoose(value)}
          style={{ flex: 1 }}
        />
      ))}
    </View>
  )
}

/** Changes theme, language and direction of the whole page. */
export const Switches = () => (
  <Section title="Theme, language, direction">
    <Choice
      choices={themes}
      chosen={usePreference('KEY_Theme')}
      onChoose={(KEY_Theme) => AppCache.set({ KEY_Theme })}
    />
    <Choice
      choices={languages}
      chosen={usePreference('KEY_Locale')}
      onChoose={(KEY_Locale) => AppCache.set({ KEY_Locale })}
    />
    <Choice
      choices={directions}
      chosen={isRightToLeft() ? 'rtl' : 'ltr'}
      onChoose={(direction) => void changeDirection(direction === 'rtl')}
    />
  </Section>
)
