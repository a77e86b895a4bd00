/** Calls `onMessage` with each text message for the app, until the returned function is called. */
export type ListenForSms = (onMessage: (message: string) => void) => () => void

/** Only Android gives text messages to apps. */
export const listenForSms: ListenForSms = () => () => {}
