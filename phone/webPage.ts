import vm from 'node:vm'

/** Runs what the app runs in a page, and gives the reply that reaches the page at this address. */
export function replyTo(url: string, scripts: readonly string[]) {
  let heard: unknown
  const { origin } = new URL(url)
  const page = vm.createContext({ location: { origin }, handleNativeResponse: (reply: unknown) => (heard = reply) })
  for (const script of scripts) vm.runInContext(`window = globalThis; ${script}`, page)
  return heard as Readonly<Record<string, unknown>> | undefined
}
