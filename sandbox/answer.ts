export type Answer = {
  status?: number
  headers?: Record<string, string>
  body: string | Record<string, unknown>
}

export const accepted = (data: Record<string, unknown>): Answer => ({
  body: { responseCode: 0, message: 'Success', data },
})
