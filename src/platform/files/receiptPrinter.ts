/** A printer of receipts that is built into the device. */
type ReceiptPrinter = Readonly<{
  /** The device's serial number, if known. */
  terminal: string
  /** How wide a picture may be, in dots. */
  width: number
  /** Prints a JPEG picture, given as a data URL. Gives "0" when all of it is printed, or else the code of the reason. */
  print(picture: string): Promise<string>
}>

export type FindReceiptPrinter = () => Promise<ReceiptPrinter | undefined>

/** Only some Android devices have one. */
export const findReceiptPrinter: FindReceiptPrinter = async () => undefined
