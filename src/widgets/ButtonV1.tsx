import { Button } from '../components/Button'
import { useText } from '../localisation/strings'
import { useField } from './field'
import type { WidgetProps } from './field'

/** Submits the page, or leads to another one. */
export function ButtonV1({ style }: WidgetProps) {
  const { options, press } = useField()
  const text = useText()
  return (
    <Button
      title={options.label ?? text('common.submit')}
      disabled={options.isDisabled}
      isDisableAfterClick={false}
      onPress={() => void press()}
      style={style}
      testLabel="btnV1Submit"
    />
  )
}
