type Declarations = Readonly<Record<string, string | number>>
export type Rules = Readonly<Record<string, Declarations>>

/** Themes and settings come from the bank, so this removes what could end a declaration, a style sheet or an attribute. */
export const cssValue = (value: string | number) =>
  typeof value === 'number' ? `${value}px` : value.replace(/[^\w\s#%(),.!-]/g, '')

export const writeStyle = (declarations: Declarations) =>
  Object.entries(declarations)
    .map(([name, value]) => `${name}:${cssValue(value)}`)
    .join(';')

export const writeRules = (rules: Rules) =>
  Object.entries(rules)
    .map(([selector, declarations]) => `${selector}{${writeStyle(declarations)}}`)
    .join('\n')

/** These replace the declarations of the page itself. */
export const forced = (declarations: Declarations): Declarations =>
  Object.fromEntries(Object.entries(declarations).map(([name, value]) => [name, `${cssValue(value)} !important`]))
