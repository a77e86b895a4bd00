import { convertFormDataAsync } from 'expo/src/winter/fetch/convertFormData'
import { expect, test, vi } from 'vitest'
import { appendFile } from './filePart.ts'

const files = vi.hoisted(() => new Map<string, string>())
vi.mock('expo-file-system', () => ({
  File: class {
    bytes: () => Promise<Uint8Array>
    constructor(uri: string) {
      this.bytes = async () => new TextEncoder().encode(files.get(uri))
    }
  },
}))

test('a phone sends the file that the user has chosen, with its name and type', async () => {
  files.set('file:///photos/7', 'the picture')
  const parts: [string, unknown][] = []
  const form = { append: (...part: [string, unknown]) => parts.push(part), entries: () => parts }
  await appendFile(form as never, 'photo', { uri: 'file:///photos/7', name: 'me.png', type: 'image/png' })

  const { body } = await convertFormDataAsync(form as never)
  const text = new TextDecoder().decode(body)
  expect(text).toContain('name="photo"; filename="me.png"')
  expect(text).toMatch(/content-type: image\/png\s+the picture/i)
})
