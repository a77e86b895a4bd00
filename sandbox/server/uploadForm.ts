/** A part of an upload form: a text, or a file. */
type Part = string | Readonly<{ name: string; type: string; content: Buffer }>
export type UploadForm = Readonly<Record<string, Part>>

const readPart = async (part: string | File): Promise<Part> =>
  typeof part === 'string' ? part : { name: part.name, type: part.type, content: Buffer.from(await part.arrayBuffer()) }

/** The parts of an upload form by their names, or `undefined` if the body isn't one. */
export async function readUploadForm(body: Buffer, contentType = ''): Promise<UploadForm | undefined> {
  if (!contentType.startsWith('multipart/form-data')) return undefined
  try {
    const response = new Response(new Uint8Array(body), { headers: { 'content-type': contentType } })
    const parts = (await response.formData()) as unknown as Iterable<[string, string | File]>
    const read = Array.from(parts, async ([name, part]) => [name, await readPart(part)] as const)
    return Object.fromEntries(await Promise.all(read))
  } catch {
    return undefined
  }
}
