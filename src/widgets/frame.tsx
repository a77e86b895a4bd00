import type { FieldFrameProps } from '@/components/fields/FieldFrame'
import type { FieldOptions } from '@/forms/page/types'
import type { WidgetProps } from './field'
import { Link } from './entry/LinkButton'

/** What a page says that doesn't say what its tooltips explain. */
const USUAL_TIP = 'Enter Your Mobile Number'

/** Label, link, help and error of a field, as its control takes them. */
export function frameOf(options: FieldOptions, style: WidgetProps['style']): FieldFrameProps {
  const { label, question, required, labelAlignment, tooltipConfig, showLink, link, error, helpText } = options
  return {
    label,
    question,
    isRequired: required,
    labelAlignment,
    tooltip: tooltipConfig?.enabled ? (tooltipConfig.label ?? USUAL_TIP) : undefined,
    headerEnd: showLink && link && <Link link={link} kind="caption" />,
    error,
    helpText,
    style,
  }
}
