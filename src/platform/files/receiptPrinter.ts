/** A printer of receipts that is built into the device. */
type ReceiptPrinter = Readonly<{
  /** The device's own number, if it tells one. */
  terminal: string
  /** How wide a picture may be, in dots. */
  width: number
  /** Takes a JPEG picture as a data address. Gives "0" once all of it is on paper, else the reason. */
  print(picture: string): Promise<string>
}>

export type FindReceiptPrinter = () => Promise<ReceiptPrinter | undefined>

/** Only some Android devices have one. */
export const findReceiptPrinter: FindReceiptPrinter = async () => undefined
