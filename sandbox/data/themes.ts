import { lookUp } from '../records.ts'
import { unexpected } from '../refusal.ts'
import type { Switches } from '../switches.ts'

type ServerTheme = {
  /** 1 marks the one that the app applies. */
  default: 0 | 1
  primaryColor: string
  secondaryColor: string
  textPrimary: string
  textSecondary: string
  backgroundColor: string
}

const shared = { textPrimary: '#707070', textSecondary: '#B4B4B4', backgroundColor: '#FFFFFF' }
/** Not applied, so that customers can choose their own colour. */
const customers: ServerTheme = { default: 0, primaryColor: '#EC008C', secondaryColor: '#FF7AC9', ...shared }
const partners: ServerTheme = { default: 1, primaryColor: '#418B25', secondaryColor: '#65B448', ...shared }
const blue: ServerTheme = { default: 1, primaryColor: '#263D6D', secondaryColor: '#F98E23', ...shared }

/** By user type. */
const themes: Record<string, ServerTheme[]> = {
  QBHWK: [customers],
  MI54S: [partners],
  '2SGJV': [partners],
  DXJZS: [partners],
}

export function themesFor(userType: string | null, { blueTheme }: Switches) {
  const found = lookUp(themes, userType)
  if (!found) throw unexpected('1049', 'userType', `one of ${Object.keys(themes)}`, userType)
  return blueTheme ? [blue] : found
}
