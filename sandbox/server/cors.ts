import type { IncomingMessage, ServerResponse } from 'node:http'

const thisComputer = ['localhost', '127.0.0.1', '[::1]']

const headers = {
  'access-control-allow-credentials': 'true',
  'access-control-allow-methods': 'GET, HEAD, POST, PUT, DELETE',
  'access-control-allow-headers': 'authorization, content-type, x-xsrf-token, accessschannel, deviceinfo, env-ver, uid',
  // Browsers require this header if a page requests an address in a private network.
  'access-control-allow-private-network': 'true',
  'access-control-expose-headers': 'file-content-type, file-extention, date',
  vary: 'origin',
}

/** Lets the client read answers in a browser, if its page comes from this computer, on any port. */
export function allowBrowser({ headers: { origin = '', host } }: IncomingMessage, response: ServerResponse) {
  const page = URL.parse(origin)?.hostname
  const bank = URL.parse(`http://${host}`)?.hostname
  if (!page || ![...thisComputer, bank].includes(page)) return
  response.setHeaders(new Map(Object.entries({ ...headers, 'access-control-allow-origin': origin })))
}
