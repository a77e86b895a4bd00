/** `named('ADD', 'NONE')` returns `{ ADD: 'ADD', NONE: 'NONE' }`. */
export const named = <Name extends string>(...names: readonly Name[]) =>
  Object.fromEntries(names.map((name) => [name, name])) as { readonly [N in Name]: N }
