import type { PickedFile } from '@/core/files/pickedFile'
import { isRecord } from '@/core/values/objects'
import { readText } from '@/core/values/readers'
import { toForm } from '@/network/call'
import { callAPI } from '@/network/callAPI'
import type { ApiCallOptions } from '@/network/callAPI'
import { ApiEndpoints } from '@/network/endpoints'
import { judge } from '@/network/judge'
import type { ApiResponse } from '@/network/types'

export type StoredFile = Readonly<{
  type: string
  /** With its dot; "" if the bank names none. */
  extension: string
  /** The whole file as a data address. */
  address: string
}>

/** How the files of the bank begin. Browsers hear its word on their type only if the bank lets them. */
const kinds = [
  ['/9j/', 'image/jpeg', '.jpg'],
  ['iVBORw', 'image/png', '.png'],
  ['JVBERi', 'application/pdf', '.pdf'],
] as const

function readFile(answer: ApiResponse): StoredFile | undefined {
  if (!judge(answer, { isList: true }).accepted || !isRecord(answer.data)) return undefined
  const { file, fileContentType, fileExtension } = answer.data
  const content = readText(file)
  if (!content) return undefined
  const [, usualType = '', usualExtension = ''] = kinds.find(([beginning]) => content.startsWith(beginning)) ?? []
  const type = readText(fileContentType) ?? usualType
  return { type, extension: readText(fileExtension) ?? usualExtension, address: `data:${type};base64,${content}` }
}

/** Asks for a file that the bank keeps. An accepted answer may still hold none. */
export async function fetchStoredFile(fileName: string) {
  const answer = await callAPI({
    url: ApiEndpoints.downloadFile,
    method: 'POST',
    request: { data: { keyType: 'kyc', fileName } },
    changes: false,
  })
  return { answer, file: readFile(answer) }
}

type Upload = Readonly<{
  /** What the file proves: the name of the form's field, or of a part of the account. */
  kycField: string
}> &
  Partial<Pick<ApiCallOptions, 'url' | 'method' | 'accessToken'>>

/** How the bank gets a file. It answers `fileUniqueId`, under which it keeps the file from then on. */
export async function uploadCall(
  { uri, fileName, type }: PickedFile,
  { kycField, url = ApiEndpoints.uploadImageURL, method = 'POST', accessToken }: Upload,
): Promise<ApiCallOptions> {
  const request = await toForm({ file: { uri, name: fileName, type }, kycField })
  // A file that came twice does no harm, so a lost answer is a failure, and the user may try again.
  return { url, method, request, accessToken, changes: false }
}
