// What the sample pages are written with.

export type Texts = { locale: { en: string; mm?: string } }
export type Field = { input_type: string; options: Record<string, unknown> }

export const texts = (en: string, mm?: string): Texts => ({ locale: { en, ...(mm && { mm }) } })

export const field = (
  input_type: string,
  name: string,
  label: Texts,
  options: Record<string, unknown> = {},
): Field => ({
  input_type,
  options: { name, label, ...options },
})

export const required = { required: true }
