/** A file on the phone, as pickers and the camera describe it. */
export type FileRecord = { uri: string; name: string; type: string; fileName?: string }

export type AppendFile = (form: FormData, field: string, file: FileRecord) => Promise<void>

/** A phone's form takes the record itself and reads the file while it is sent. */
export const appendFile: AppendFile = async (form, field, file) => {
  form.append(field, file as unknown as Blob)
}
