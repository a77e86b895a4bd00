/** A picture that the user has taken, chosen or drawn, ready for the bank. */
export type PickedFile = Readonly<{
  /** A file's address on phones, a "blob:" address in browsers. */
  uri: string
  fileName: string
  type: string
  /** In bytes. */
  fileSize: number
}>
