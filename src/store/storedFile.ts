import { fileKind } from '@/core/files/fileKind'
import type { PickedFile } from '@/core/files/pickedFile'
import { fromBase64 } from '@/core/values/base64'
import { isRecord } from '@/core/values/objects'
import { readText } from '@/core/values/readers'
import type { Id } from '@/core/values/readers'
import { toForm } from '@/network/call'
import { callAPI } from '@/network/callAPI'
import type { ApiCallOptions } from '@/network/callAPI'
import { ApiEndpoints } from '@/network/endpoints'
import { judge } from '@/network/judge'
import type { ApiResponse } from '@/network/types'

/** A picture or a PDF. */
export type StoredFile = Readonly<{
  type: string
  /** With its dot. */
  extension: string
  /** The whole file as a data address. */
  address: string
}>

/** Anybody may have sent it to the bank, under any name. */
function readFile(answer: ApiResponse): StoredFile | undefined {
  if (!judge(answer, { isList: true }).accepted || !isRecord(answer.data)) return undefined
  const content = readText(answer.data.file) ?? ''
  const kind = fileKind(fromBase64(content.slice(0, 40)))
  return kind && { ...kind, address: `data:${kind.type};base64,${content}` }
}

/** Asks for a file that the bank keeps. An accepted answer may still hold none. */
export async function fetchStoredFile(fileName: Id) {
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
