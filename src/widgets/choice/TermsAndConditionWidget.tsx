import { View } from 'react-native'
import { TickBox } from '@/components/choices/marks'
import { FieldFrame, spokenLabel, spokenState } from '@/components/fields/FieldFrame'
import { HtmlText } from '@/components/text/HtmlText'
import { TextView } from '@/components/text/TextView'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { useTheme } from '@/components/theme'
import { spokenName } from '@/forms/request/spokenFields'
import { openRoute } from '@/navigation/navigator'
import { useField } from '../field'
import type { WidgetProps } from '../field'

/** The user's consent to terms. Links in the label open them. */
export function TermsAndConditionWidget({ style }: WidgetProps) {
  const field = useField()
  const { options, set } = field
  const { label = '', updatedValue, isDisabled, error } = options
  const { icon, space, touch } = useTheme()
  const isHtml = label.includes('<p>')
  const isChosen = updatedValue === true
  const toggle = () => set(!isChosen)
  return (
    <FieldFrame error={error} helpText={options.helpText} style={style}>
      <View style={{ flexDirection: 'row', gap: space(1) }}>
        <TouchableButton
          role="checkbox"
          label={spokenLabel({ label: spokenName(field), error })}
          {...spokenState({ isRequired: true, error })}
          aria-checked={isChosen}
          disabled={isDisabled}
          onPress={toggle}
          testLabel="btnTermNCondition"
          // The touch area is wider than the visible box, so this moves the text next to the box.
          style={{ marginEnd: icon.row - touch }}
        >
          <TickBox isChosen={isChosen} isDisabled={isDisabled} isWrong={error !== undefined} />
        </TouchableButton>
        {/* The text ticks the box, too. It has no role, so that keyboards and screen readers reach its links, which also
            work while the box is disabled. */}
        <TouchableButton
          role="none"
          label=""
          accessible={false}
          tabIndex={-1}
          onPress={isDisabled ? undefined : toggle}
          style={{ flex: 1 }}
        >
          {isHtml ? (
            <HtmlText html={label} onLink={openRoute} />
          ) : (
            <TextView isWording testLabel="tvTermNCondition">
              {label}
            </TextView>
          )}
        </TouchableButton>
      </View>
    </FieldFrame>
  )
}
