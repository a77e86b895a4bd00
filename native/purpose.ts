import { existsSync, readFileSync } from 'node:fs'

/** Lies in each generated project, and says for whom it was generated. */
export const NOTE = 'purpose.txt'

function needEnvironment() {
  if (!process.env.BANK_ENVIRONMENT) {
    throw new Error('A release needs BANK_ENVIRONMENT, even if it is for the sandbox.')
  }
}

/**
 * Gradle and Xcode read app.config.ts anew, each in an environment of its own, and by this script of Expo's. Without the
 * bank's variables they would quietly put the sandbox's settings into the bank's app. So would a newer script, which
 * brings what `expo config` has printed.
 */
export function checkPurpose(purpose: string) {
  const [, script = '', command, , platform = '', , mode] = process.argv
  if (command === 'config') needEnvironment()
  if (!script.endsWith('getAppConfig.js')) return
  const note = `${platform}/${NOTE}`
  const expected = existsSync(note) ? readFileSync(note, 'utf8') : 'nobody'
  if (expected !== purpose) {
    throw new Error(`The project in "${platform}" is for ${expected}, but the BANK_ variables here are for ${purpose}.`)
  }
  if (mode === 'production') needEnvironment()
}
