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
const customers: ServerTheme = { default: 1, primaryColor: '#EC008C', secondaryColor: '#FF7AC9', ...shared }
const partners: ServerTheme = { default: 1, primaryColor: '#418B25', secondaryColor: '#65B448', ...shared }

/** By user type. */
export const themes: Record<string, ServerTheme[]> = {
  QBHWK: [customers],
  MI54S: [partners],
  '2SGJV': [partners],
  DXJZS: [partners],
}
