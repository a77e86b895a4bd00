export type PrintedLine = Readonly<{
  label: string
  value: string
  /** The printer fills the value in. */
  responseBindFromPOS?: boolean
}>

/** A printer of receipts that is built into the device. */
export type ReceiptPrinter = Readonly<{
  /** `code` is "0" if it has printed, else the reason. */
  print(lines: readonly PrintedLine[], options: { displayLogo: boolean }): Promise<{ code: string }>
}>

/** No device that the app supports has one. */
export const findReceiptPrinter = async (): Promise<ReceiptPrinter | undefined> => undefined
