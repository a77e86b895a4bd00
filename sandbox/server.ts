import { createServer } from 'node:http'
import type { IncomingHttpHeaders, IncomingMessage, ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import { text } from 'node:stream/consumers'
import { Server } from 'socket.io'
import { createBank } from './bank.ts'
import { allowBrowser } from './cors.ts'
import { versions as firstVersions } from './data/versions.ts'
import { createFaults } from './faults.ts'
import type { Fault } from './faults.ts'
import { answer } from './paths.ts'
import { invalid, Refusal } from './refusal.ts'
import type { Answer } from './row.ts'

type Options = {
  /** 0 takes any that is free. */
  port?: number
  /** On "0.0.0.0" other machines reach the sandbox, too, such as a phone. */
  host?: string
  /** Gets a line for each refusal. */
  print?: (line: string) => void
}

type SeenRequest = { verb: string; path: string; headers: IncomingHttpHeaders; body: string }

const isThisComputer = (address: string) => address === '::1' || address.startsWith('127.')

function readJson(body: string): unknown {
  try {
    return body && JSON.parse(body)
  } catch {
    throw invalid('body: expected JSON')
  }
}

/** Starts a bank in its first state, beside any others. */
export async function startSandbox({ port = 0, host = '127.0.0.1', print = () => {} }: Options = {}) {
  const bank = createBank()
  const faults = createFaults()
  const versions = { ...firstVersions }
  const requests: SeenRequest[] = []
  const records: { event: string; record: unknown }[] = []

  const server = createServer((request, response) => {
    // Fails only if the caller has gone.
    respond(request, response).catch(() => response.destroy())
  })
  const sockets = new Server(server, { transports: ['websocket'], serveClient: false })
  sockets.on('connection', (socket) => {
    socket.emit('onConnectEvent', versions)
    socket.onAny((event: string, record: unknown) => records.push({ event, record }))
  })

  /** Tells every app that a value has changed; those that connect later hear it then. */
  function push(key: string, value: string) {
    versions[key] = value
    sockets.emit('notifyUpdation', key, value)
  }

  const orders: Record<string, (order: unknown) => void> = {
    '/sandbox/faults': (order) => faults.play(order as Fault),
    '/sandbox/push': (order) => {
      const { key, value } = order as { key: string; value: string }
      push(key, value)
    },
  }

  async function answerTo(request: IncomingMessage): Promise<Answer | undefined> {
    const { method: verb = 'GET', headers, socket } = request
    const { pathname, search, searchParams: query } = new URL(request.url ?? '/', 'http://bank')
    const path = pathname.replace(/^\/api\//, '')
    const address = (socket.remoteAddress ?? '').replace(/^::ffff:/, '')
    const body = await text(request)
    try {
      const order = verb === 'POST' && isThisComputer(address) ? orders[path] : undefined
      if (order) {
        order(readJson(body))
        return { body: 'Done\n' }
      }
      requests.push({ verb, path: path + search, headers, body })
      const { authorization = '' } = headers
      return await faults.answer(path + search, () =>
        answer(bank, { verb, path, query, authorization, address, body: readJson(body) }),
      )
    } catch (error) {
      if (!(error instanceof Refusal)) {
        print(`Failed ${verb} ${path}: ${error instanceof Error ? error.stack : error}`)
        return { status: 500, body: '' }
      }
      const { code, status, message } = error
      print(`Refused ${verb} ${path}: ${message}`)
      return { status, body: { responseCode: 1, errCode: code, message } }
    }
  }

  async function respond(request: IncomingMessage, response: ServerResponse) {
    // On a connection that it kept alive, a browser sends a POST again by itself when the answer is lost.
    response.shouldKeepAlive = false
    allowBrowser(request, response)
    if (request.method === 'OPTIONS') return response.writeHead(204).end()

    const found = await answerTo(request)
    if (!found) return response.destroy()
    const { status = 200, headers, body } = found
    const [type, content] =
      typeof body === 'string' ? ['text/plain', body] : ['application/json', JSON.stringify(body)]
    return response.writeHead(status, { 'content-type': `${type}; charset=utf-8`, ...headers }).end(content)
  }

  await new Promise<void>((resolve, reject) => {
    server.once('error', reject).listen(port, host, resolve)
  })

  return {
    url: `http://${host}:${(server.address() as AddressInfo).port}`,
    ledger: bank.ledger,
    /** `play` a fault on the next requests of a path. */
    faults,
    push,
    /** Every request of the app, as it came. */
    requests,
    /** What the apps sent over their sockets. */
    records,
    async close() {
      const closed = sockets.close()
      server.closeAllConnections()
      await closed
    },
  }
}

export type Sandbox = Awaited<ReturnType<typeof startSandbox>>
