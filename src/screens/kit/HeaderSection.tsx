/*
 * Shows CustomToolbar with different sets of props, one below the other. The two toolbars with a
 * search field report to one shared state, which is printed at the top, and the last toolbar walks
 * through a list of steps with its back and right buttons.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { CustomToolbar, TextView, useTheme } from '@/components'
import { useText } from '@/localisation/strings'
import { Section } from './Section'

const nothing = () => {}
const steps = ['number', 'code', 'name', 'PIN']

/** Headers in all variants that screens use. */
export function HeaderSection() {
  const { space } = useTheme()
  const text = useText()
  // Shared by both search fields, so the line shows the text of whichever reported last.
  const [searched, setSearched] = useState('')
  // Index into steps, kept between 0 and 3: going back at 0 stays at 0 through Math.max, and going
  // on at 3 stays at 3 through Math.min, so there is a label for every value.
  const [step, setStep] = useState(0)
  return (
    <>
      <Section title="Headers">
        <TextView color="textMuted">{`Searched for: ${searched}`}</TextView>
      </Section>
      <View style={{ gap: space(3) }}>
        <CustomToolbar
          isBack
          onBackPress={nothing}
          title="Passbook"
          rightMenu={text('common.filterBy')}
          rightIcon="IC_FILTER_OUTLINE"
          rightCount={1}
          onRightMenuPress={nothing}
        />
        <CustomToolbar
          isBack
          onBackPress={nothing}
          title={text('common.filterBy')}
          rightMenu={text('passbook.clear')}
          onRightMenuPress={nothing}
        />
        <CustomToolbar isBack onBackPress={nothing} title="Search" searchable onSearchText={setSearched} />
        <CustomToolbar isBack onBackPress={nothing} visibleSearch isClear isCancel={false} onSearchText={setSearched} />
        <CustomToolbar
          isBack
          onBackPress={() => setStep(Math.max(0, step - 1))}
          title="A title that needs more than one line"
          description="What the page is for"
          stepsLabelArrayModel={steps}
          selectedIndex={step}
          rightMenu={text('common.next')}
          onRightMenuPress={() => setStep(Math.min(steps.length - 1, step + 1))}
        />
      </View>
    </>
  )
}
