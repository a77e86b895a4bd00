import type * as phone from './knownUser'

/**
 * Without it, the browser would save the password without a name, and fill it in for everybody who logs in there next.
 */
export const KnownUser: typeof phone.KnownUser = ({ name }) => (
  <input autoComplete="username" value={name} readOnly hidden />
)
