import type { FieldFrameProps } from '@/components/fields/FieldFrame'
import { isForMobile } from '@/forms/page/subscriberNumber'
import type { FieldOptions } from '@/forms/page/types'
import type { WidgetProps } from './field'
import { Link } from './entry/LinkButton'

/** The tooltip of a phone number, if the page has no text for it. */
const DEFAULT_TOOLTIP = 'Enter Your Mobile Number'

/** Label, link, help and error of a field, as props for its control. */
export function frameOf(options: FieldOptions, style: WidgetProps['style']): FieldFrameProps {
  const { label, question, required, labelAlignment, tooltipConfig, showLink, link, error, helpText } = options
  return {
    label,
    question,
    isRequired: required,
    labelAlignment,
    tooltip: tooltipConfig?.enabled
      ? (tooltipConfig.label ?? (options.type === 'tel' || isForMobile(options) ? DEFAULT_TOOLTIP : undefined))
      : undefined,
    headerEnd: showLink && link && <Link link={link} kind="caption" />,
    error,
    helpText,
    style,
  }
}
