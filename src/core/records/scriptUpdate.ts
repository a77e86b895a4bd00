import { isRecord } from '../values/objects'

/** A newer script of the app that waits to be loaded. */
export type ScriptUpdate = Readonly<{ packageSize: number; description: string; isMandatory: boolean }>

/** What an update service says of its newest script. */
export function readUpdate(facts: unknown): ScriptUpdate {
  const { packageSize, description, isMandatory } = isRecord(facts) ? facts : {}
  return {
    packageSize: Number(packageSize) || 0,
    description: typeof description === 'string' ? description : '',
    // Only a plain "no" leaves the choice to the user.
    isMandatory: isMandatory !== false && isMandatory !== 'false',
  }
}
