/** The value that a screen reader says for a field that opens a list of choices. */
export const spokenValue = (shown: string): { 'aria-valuetext'?: string } => ({ 'aria-valuetext': shown })
