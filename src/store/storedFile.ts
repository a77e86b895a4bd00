import { documentKind, fileKind } from '@/core/files/fileKind'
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

/** A picture or a document. */
export type StoredFile = Readonly<{
  type: string
  /** With the dot. */
  extension: string
  /** The whole file as a data URL. */
  address: string
}>

/** Reads the type from the content where possible, since the name may be false. */
function readFile(answer: ApiResponse): StoredFile | undefined {
  if (!judge(answer, { isList: true }).accepted || !isRecord(answer.data)) return undefined
  const { fileExtension, fileContentType } = answer.data
  const content = readText(answer.data.file)
  if (content === undefined) return undefined
  const kind =
    fileKind(fromBase64(content.slice(0, 40))) ?? documentKind(readText(fileExtension), readText(fileContentType))
  return kind && { ...kind, address: `data:${kind.type};base64,${content}` }
}

/** Loads a file from the bank. An accepted answer may still contain none. */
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
  /** The purpose of the file: the name of the form's field, or of a part of the account. */
  kycField: string
}> &
  Partial<Pick<ApiCallOptions, 'url' | 'method' | 'accessToken'>>

/** The request that uploads a file. The bank answers with `fileUniqueId`, its name for the file. */
export async function uploadCall(
  { uri, fileName, type }: PickedFile,
  { kycField, url = ApiEndpoints.uploadImageURL, method = 'POST', accessToken }: Upload,
): Promise<ApiCallOptions> {
  const request = await toForm({ file: { uri, name: fileName, type }, kycField })
  // A second upload does no harm, so a lost answer counts as a failure, and the user may try again.
  return { url, method, request, accessToken, changes: false }
}
