import { existsSync, readFileSync } from 'node:fs'

/** This file in each generated project names the build that it was generated for. */
export const NOTE = 'purpose.txt'

function needEnvironment() {
  if (!process.env.BANK_ENVIRONMENT) {
    throw new Error('A release needs BANK_ENVIRONMENT, even if it is for the sandbox.')
  }
}

/**
 * Gradle and Xcode read app.config.ts again, by Expo's script and with their own variables. If the bank's were missing,
 * the bank's app would get the sandbox's settings without an error. The same holds for a newer script, whose settings
 * `expo config` prints.
 */
export function checkPurpose(purpose: string) {
  const [, script = '', command, , platform = '', , mode] = process.argv
  if (command === 'config') needEnvironment()
  if (!script.endsWith('getAppConfig.js')) return
  const note = `${platform}/${NOTE}`
  const expected = existsSync(note) ? readFileSync(note, 'utf8') : 'an unknown build'
  if (expected !== purpose) {
    throw new Error(`The project in "${platform}" is for ${expected}, but the BANK_ variables here are for ${purpose}.`)
  }
  if (mode === 'production') needEnvironment()
}
