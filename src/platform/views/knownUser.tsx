/** Tells the browser whose password a login page asks for, if the page doesn't ask for the name. Phones don't need it. */
export const KnownUser = (_props: { name: string }): React.ReactNode => null
