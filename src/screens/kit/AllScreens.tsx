import { ScrollView } from 'react-native'
import { CardView } from '@/components/layout/CardView'
import { SafeView } from '@/components/layout/SafeView'
import { TextView } from '@/components/text/TextView'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { examples, openExample } from './examples'
import { Section } from './Section'

/** Opens each screen of the app with an example, for people who want to see all of them. */
export const AllScreens = () => (
  <SafeView>
    <CustomToolbar title="All screens" isBack />
    <ScrollView>
      {Object.entries(examples).map(([group, screens]) => (
        <Section key={group} title={group}>
          {Object.entries(screens).map(([name, example]) => (
            <CardView key={name} label={`${example[0]}, ${name}`} onPress={() => openExample(name, example)}>
              <TextView weight="semibold">{example[0]}</TextView>
              <TextView kind="caption" color="textMuted">
                {name}
              </TextView>
            </CardView>
          ))}
        </Section>
      ))}
    </ScrollView>
  </SafeView>
)
