import { isRecord } from '../values/objects'

/** A newer version of the app's script, which the app can load. */
export type ScriptUpdate = Readonly<{ packageSize: number; description: string; isMandatory: boolean }>

/** Reads what an update service has published about its newest script. */
export function readUpdate(metadata: unknown): ScriptUpdate {
  const { packageSize, description, isMandatory } = isRecord(metadata) ? metadata : {}
  return {
    packageSize: Number(packageSize) || 0,
    description: typeof description === 'string' ? description : '',
    // The user may only decline an update that is clearly marked as optional.
    isMandatory: isMandatory !== false && isMandatory !== 'false',
  }
}
