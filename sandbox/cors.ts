import type { IncomingMessage, ServerResponse } from 'node:http'

const headers = {
  'access-control-allow-credentials': 'true',
  'access-control-allow-methods': 'GET, POST, PUT, DELETE',
  'access-control-allow-headers':
    'authorization, content-type, x-xsrf-token, accessschannel, deviceinfo, env-ver, uid',
  'access-control-expose-headers': 'file-content-type, file-extention',
  vary: 'origin',
}

/** Lets the client read answers in a browser on this computer. */
export function allowBrowser(request: IncomingMessage, response: ServerResponse) {
  const { origin } = request.headers
  if (!origin || !/^https?:\/\/(localhost|127\.0\.0\.1)(:\d+)?$/.test(origin)) return
  response.setHeaders(new Map(Object.entries({ ...headers, 'access-control-allow-origin': origin })))
}
