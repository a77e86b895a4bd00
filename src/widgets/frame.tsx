import type { FieldFrameProps } from '../components/FieldFrame'
import type { FieldOptions } from '../forms/types'
import type { WidgetProps } from './field'

/** Label, link, help and error of a field, as its control takes them. */
export const frameOf = (options: FieldOptions, style: WidgetProps['style']): FieldFrameProps => ({
  label: options.label,
  isRequired: options.required,
  labelAlignment: options.labelAlignment,
  error: options.error,
  helpText: options.helpText,
  style,
})
