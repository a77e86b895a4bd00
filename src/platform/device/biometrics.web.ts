import type { AskBiometric } from './biometrics'

/** A browser shows a question in place of a sensor. */
export const askBiometric: AskBiometric = async (question) => (confirm(question) ? 'confirmed' : '')
