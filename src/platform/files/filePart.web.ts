import type { AppendFile } from './filePart'

export const appendFile: AppendFile = async (form, field, file) => {
  const content = await fetch(file.uri)
  form.append(field, await content.blob(), file.name)
}
