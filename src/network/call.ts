import { isEmpty } from '@/core/values/validators'
import { appendFile } from '@/platform/files/filePart'
import type { FileRecord } from '@/platform/files/filePart'

/** One request to the bank. The path is always appended to the bank's address. */
export type ServerCall = Readonly<{
  method: 'GET' | 'POST' | 'PUT' | 'DELETE'
  path: string
  /** An upload form, or a record whose `data` holds the request's fields. */
  body?: FormData | Readonly<{ data?: object }>
}>

/** A request that only reads. */
export type ReadCall = ServerCall & Readonly<{ method: 'GET' }>

const withBody =
  (method: 'POST' | 'PUT') =>
  (path: string, data: object = {}): ServerCall => ({
    method,
    path,
    body: data instanceof FormData ? data : { data },
  })

export const get = (path: string): ReadCall => ({ method: 'GET', path })
export const post = withBody('POST')
export const put = withBody('PUT')
export const remove = (path: string): ServerCall => ({ method: 'DELETE', path })

/** Adds the record's members to the path as its query, without blank ones. */
export function withQuery(path: string, record: Readonly<Record<string, unknown>>) {
  const query = Object.entries(record)
    .filter(([, value]) => !isEmpty(value))
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(String(value))}`)
    .join('&')
  return query ? path + (path.includes('?') ? '&' : '?') + query : path
}

/** A value as one segment of a path. "@" and "+" stay readable, as in an e-mail address. */
export const segment = (value: string | number) =>
  encodeURIComponent(value).replaceAll('%40', '@').replaceAll('%2B', '+')

const isFile = (value: unknown): value is FileRecord => typeof value === 'object' && value !== null && 'uri' in value

/** An upload form with one part for each member that has a value; a picked file becomes a file part. */
export async function toForm(record: Readonly<Record<string, unknown>>) {
  const form = new FormData()
  for (const [name, value] of Object.entries(record)) {
    if (isFile(value)) await appendFile(form, name, value)
    else if (value !== undefined && value !== null) form.append(name, String(value))
  }
  return form
}
