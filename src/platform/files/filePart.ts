import { File } from 'expo-file-system'

/** A file on the phone, as pickers and the camera describe it. */
export type FileRecord = { uri: string; name: string; type: string; fileName?: string }

export type AppendFile = (form: FormData, field: string, file: FileRecord) => Promise<void>

/** On phones, `FormData` takes such a record, and reads the file when the form is sent. */
export const appendFile: AppendFile = async (form, field, { uri, name, type }) => {
  form.append(field, { name, type, bytes: () => new File(uri).bytes() } as unknown as Blob)
}
