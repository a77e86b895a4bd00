/** Hands over text messages that are meant for the app, until its answer is called. */
export type ListenForSms = (onMessage: (message: string) => void) => () => void

/** Only Android hands messages to apps. */
export const listenForSms: ListenForSms = () => () => {}
