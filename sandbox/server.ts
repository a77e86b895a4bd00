import { hash } from 'node:crypto'
import { createServer } from 'node:http'
import type { IncomingHttpHeaders, IncomingMessage, ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import { Readable } from 'node:stream'
import { buffer } from 'node:stream/consumers'
import { pipeline } from 'node:stream/promises'
import { Server } from 'socket.io'
import type { Answer } from './answer.ts'
import { createBank } from './bank.ts'
import { allowBrowser } from './server/cors.ts'
import { versions as firstVersions } from './data/versions.ts'
import { encryptAnswer } from './server/encryption.ts'
import { createFaults } from './server/faults.ts'
import { createCommands, runCommand } from './server/commands.ts'
import { answer } from './server/paths.ts'
import { lookUp } from './records.ts'
import { invalid, Refusal } from './refusal.ts'
import { readUploadForm } from './server/uploadForm.ts'
import type { UploadForm } from './server/uploadForm.ts'

type Options = {
  /** 0 takes any free port. */
  port?: number
  /** With "0.0.0.0", other devices reach the sandbox, too, such as a phone. */
  host?: string
  /** Gets a line for each refusal. */
  print?: (line: string) => void
}

/** How long a connection stays open for the next request, in milliseconds, as on usual web servers. */
const KEEP_ALIVE = 75_000

type SeenRequest = { verb: string; path: string; headers: IncomingHttpHeaders; body: string; form?: UploadForm }

/** Apps may cache these answers, and ask the bank whether they have changed. */
const isPage = ({ method, url = '' }: IncomingMessage) => method === 'GET' && /^\/(api\/)?cms\//.test(url)

function readJson(body: string): unknown {
  try {
    return body && JSON.parse(body)
  } catch {
    throw invalid('body: expected JSON')
  }
}

/** Starts a new bank in its initial state. Several may run side by side. */
export async function startSandbox({ port = 0, host = '127.0.0.1', print = () => {} }: Options = {}) {
  const bank = createBank()
  const faults = createFaults()
  const versions = { ...firstVersions }
  const requests: SeenRequest[] = []
  const records: { event: string; record: unknown }[] = []

  const server = createServer({ keepAliveTimeout: KEEP_ALIVE }, (request, response) => {
    // Fails only if the caller has closed the connection.
    respond(request, response).catch(() => response.destroy())
  })
  const sockets = new Server(server, { transports: ['websocket'], serveClient: false })
  sockets.on('connection', (socket) => {
    socket.emit('onConnectEvent', versions)
    socket.onAny((event: string, record: unknown) => records.push({ event, record }))
  })

  /** Sends a changed value to every connected app. Others get it when they connect. */
  function push(key: string, value: string) {
    versions[key] = value
    sockets.emit('notifyUpdation', key, value)
  }

  const commands = createCommands(faults, push, bank.switches)

  /** Turns errors into answers, so that every request gets one. */
  function settle(name: string, work: () => Answer): Answer {
    try {
      return work()
    } catch (error) {
      if (error instanceof Refusal) {
        print(`Refused ${name}: ${error.message}`)
        return error.answer
      }
      print(`Failed ${name}: ${error instanceof Error ? error.stack : error}`)
      return { status: 500, body: '' }
    }
  }

  async function answerTo(request: IncomingMessage) {
    const { method: verb = 'GET', url = '/', headers, socket } = request
    const { remoteAddress = '', localAddress } = socket
    const content = await buffer(request)
    const form = await readUploadForm(content, headers['content-type'])
    const body = form ? '' : content.toString()
    const [, path = '', search = ''] = /^(?:\/api\/)?([^?]*)(.*)$/.exec(url) ?? []
    const name = `${verb} ${path}`

    // A connection within one computer has the same address at both ends.
    const command = remoteAddress === localAddress ? lookUp(commands, path) : undefined
    if (verb === 'POST' && command) return settle(name, () => runCommand(command, readJson(body)))

    requests.push({ verb, path: path + search, headers, body, form })
    const found = await faults.answer(path + search, () =>
      settle(name, () =>
        answer(bank, {
          verb,
          path,
          query: new URLSearchParams(search),
          authorization: headers.authorization ?? '',
          address: remoteAddress.replace(/^::ffff:/, ''),
          host: headers.host ?? '',
          body: readJson(body),
          form,
        }),
      ),
    )
    const { encryption } = bank.switches
    return found && verb === 'POST' && encryption !== 'none' ? encryptAnswer(found, encryption === 'damaged') : found
  }

  async function respond(request: IncomingMessage, response: ServerResponse) {
    allowBrowser(request, response)
    if (request.method === 'OPTIONS') return response.writeHead(204).end()

    const found = await answerTo(request)
    if (!found) return response.destroy()
    const { status = 200, headers, body } = found
    if (body instanceof Readable) return pipeline(body, response.writeHead(status, headers))
    if (status === 200 && isPage(request)) {
      const etag = `"${hash('sha1', JSON.stringify(body))}"`
      response.setHeaders(new Map(Object.entries({ etag, 'cache-control': 'max-age=3600' })))
      if (request.headers['if-none-match'] === etag) return response.writeHead(304).end()
    }
    const [type, content] = typeof body === 'string' ? ['text/plain', body] : ['application/json', JSON.stringify(body)]
    return response.writeHead(status, { 'content-type': `${type}; charset=utf-8`, ...headers }).end(content)
  }

  await new Promise<void>((resolve, reject) => {
    server.once('error', reject).listen(port, host, resolve)
  })

  return {
    url: `http://${host === '0.0.0.0' ? '127.0.0.1' : host}:${(server.address() as AddressInfo).port}`,
    ledger: bank.ledger,
    /** The bank's own records, so changes by the apps are visible here. */
    users: bank.users,
    /** Files that the apps have uploaded, and those that the bank starts with. */
    files: bank.files.all,
    /** Tests may change these at any time. */
    switches: bank.switches,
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
