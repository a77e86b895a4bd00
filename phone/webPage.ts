import vm from 'node:vm'

/** Runs the app's scripts as a page at this address would, and returns the reply that the page gets. */
export function replyTo(url: string, scripts: readonly string[]) {
  let received: unknown
  const { origin } = new URL(url)
  const page = vm.createContext({ location: { origin }, handleNativeResponse: (reply: unknown) => (received = reply) })
  for (const script of scripts) vm.runInContext(`window = globalThis; ${script}`, page)
  return received as Readonly<Record<string, unknown>> | undefined
}
