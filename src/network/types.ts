/** The result of every request, also if the bank or the network fails. */
export type ApiResponse<Data = unknown> = Readonly<{
  statusCode: number
  /** 0 success, 1 failure, 2 pending. */
  responseCode?: number | string
  errCode?: number | string
  message?: string
  data?: Data
  [member: string]: unknown
}>
