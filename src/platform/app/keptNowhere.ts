/** Has `fetch` keep the answer nowhere, whatever the bank allows. Phones hear it by a header alone. */
export function keptNowhere(headers: Headers): RequestInit {
  headers.set('Cache-Control', 'no-store')
  return { headers }
}
