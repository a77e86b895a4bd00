import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { invalid } from './refusal.ts'

export type BankFile = {
  /** Phone number of the file's user. If there is no user yet, the token that the file was sent with. */
  owner: string
  /** Name of the KYC field that the file belongs to. */
  kycField: string
  type: string
  /** Including the dot. */
  extension: string
  content: Buffer
}

/** File types, by their first bytes. */
const kinds = [
  { start: Buffer.from([0xff, 0xd8, 0xff]), type: 'image/jpeg', extension: '.jpg' },
  { start: Buffer.from('\x89PNG', 'latin1'), type: 'image/png', extension: '.png' },
  { start: Buffer.from('%PDF-'), type: 'application/pdf', extension: '.pdf' },
]

/** Reads the type from the content, since the file's name may be wrong. */
function kindOf(content: Buffer) {
  const kind = kinds.find(({ start }) => content.subarray(0, start.length).equals(start))
  if (!kind) throw invalid('file: expected a JPEG, PNG or PDF, came something else')
  return { type: kind.type, extension: kind.extension }
}

const firstFiles = [
  { name: 'AYE_CHAN.jpg', owner: '09250000001', folder: 'images', kycField: 'SELFIE' },
  { name: 'AYE_CHAN_CARD.jpg', owner: '09250000001', folder: 'images', kycField: 'ID_FRONT' },
  { name: 'MA_SANDAR.jpg', owner: '09250000004', folder: 'images', kycField: 'SELFIE' },
  { name: 'AYE_CHAN_CONTRACT.pdf', owner: '09250000001', folder: 'documents', kycField: 'CONTRACT' },
].map(({ name, owner, folder, kycField }) => {
  const content = readFileSync(join(import.meta.dirname, 'data', folder, name))
  return [name, { owner, kycField, content, ...kindOf(content) }] as const
})

/** The users' pictures and documents, by the names that the bank gave them. */
export function createFiles(newId: () => string) {
  const files = new Map<string, BankFile>(firstFiles.map(([name, file]) => [name, { ...file }]))
  return {
    all: files,
    /** Saves the file, and returns its name. */
    keep(file: Pick<BankFile, 'owner' | 'kycField' | 'content'>) {
      const kind = kindOf(file.content)
      const name = newId() + kind.extension
      files.set(name, { ...file, ...kind })
      return name
    },
    find(owner: string, name: unknown) {
      const file = files.get(String(name))
      return file?.owner === owner ? file : undefined
    },
  }
}
