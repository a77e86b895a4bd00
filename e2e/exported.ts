import { execFile } from 'node:child_process'
import { mkdtemp, readFile } from 'node:fs/promises'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { tmpdir } from 'node:os'
import { extname, join } from 'node:path'
import { promisify } from 'node:util'

/** Each test replaces these in the exported client. With "halvard" in it, a flavour may have any name. */
const PLACEHOLDERS = { bank: 'http://bank.invalid', flavour: 'halvard-of-the-test' }

const TYPES: Readonly<Record<string, string>> = {
  '.css': 'text/css',
  '.html': 'text/html',
  '.js': 'text/javascript',
  '.svg': 'image/svg+xml',
  '.wasm': 'application/wasm',
}

/** Builds the client for browsers, and returns its temporary folder. */
export async function exportClient() {
  const folder = await mkdtemp(join(tmpdir(), 'client-'))
  const { bank, flavour } = PLACEHOLDERS
  const env = {
    ...process.env,
    EXPO_OFFLINE: '1',
    EXPO_NO_TELEMETRY: '1',
    BANK_FLAVOUR: flavour,
    SANDBOX_URL: bank,
  }
  const options = ['node_modules/expo/bin/cli', 'export', '--platform', 'web', '--output-dir', folder]
  await promisify(execFile)(process.execPath, options, { env })
  return folder
}

/** Serves the exported client as if it were built for this bank and flavour. */
export async function serveClient(folder: string, bank: string, flavour: string) {
  const server = createServer((request, response) => {
    const { pathname } = new URL(request.url ?? '/', 'http://client')
    const name = extname(pathname) ? pathname : '/index.html'
    const type = TYPES[extname(name)]
    readFile(join(folder, name)).then(
      (content) => {
        if (type) response.setHeader('content-type', type)
        response.end(
          name.endsWith('.js')
            ? content.toString().replaceAll(PLACEHOLDERS.bank, bank).replaceAll(PLACEHOLDERS.flavour, flavour)
            : content,
        )
      },
      // Browsers ask for an icon that the client doesn't have.
      () => response.writeHead(name === '/favicon.ico' ? 204 : 404).end(),
    )
  })
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve))
  return { url: `http://127.0.0.1:${(server.address() as AddressInfo).port}`, close: () => void server.close() }
}
