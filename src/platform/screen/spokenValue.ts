/** What a screen reader says is in a field that opens a choice. */
export const spokenValue = (shown: string): { 'aria-valuetext'?: string } => ({ 'aria-valuetext': shown })
