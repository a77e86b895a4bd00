import { readFile } from 'node:fs/promises'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { extname, join } from 'node:path'
import type { Browser } from 'playwright-core'
import { afterAll, inject } from 'vitest'
import { startSandbox as start } from '../sandbox/server.ts'
import { launchChromium, PHONE } from './chromium.ts'
import { PLACEHOLDERS } from './setup.ts'

type PageOptions = {
  /** Address of the bank. */
  bank: string
  /** Language of the browser. */
  locale?: string
  flavour?: string
  /** Follows the page's address, such as "?link=…". */
  query?: string
}

const TYPES: Readonly<Record<string, string>> = {
  '.css': 'text/css',
  '.html': 'text/html',
  '.js': 'text/javascript',
  '.svg': 'image/svg+xml',
}

const opened: (() => Promise<unknown>)[] = []
afterAll(() => Promise.all(opened.map((close) => close())))

let browser: Promise<Browser> | undefined

/** A bank in its first state; it closes after the file's last test. */
export async function startSandbox(options?: Parameters<typeof start>[0]) {
  const bank = await start(options)
  opened.push(() => bank.close())
  return bank
}

/** Serves the exported client as if it were built for this bank and flavour. */
async function serveClient(bank: string, flavour: string) {
  const server = createServer((request, response) => {
    const { pathname } = new URL(request.url ?? '/', 'http://client')
    const name = extname(pathname) ? pathname : '/index.html'
    const type = TYPES[extname(name)]
    readFile(join(inject('client'), name)).then(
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
  opened.push(async () => server.close())
  return `http://127.0.0.1:${(server.address() as AddressInfo).port}`
}

/** The client on a phone of its own. `errors` holds what the page reported to the console or didn't catch. */
export async function openPage({ bank, locale = 'en-US', flavour = 'consumer', query = '' }: PageOptions) {
  if (!browser) {
    browser = launchChromium()
    opened.push(async () => (await browser)?.close())
  }
  const page = await (await browser).newPage({ ...PHONE, locale })
  const errors: string[] = []
  page.on('console', (message) => message.type() === 'error' && errors.push(message.text()))
  page.on('pageerror', (error) => errors.push(String(error)))
  await page.goto((await serveClient(bank, flavour)) + query)
  return Object.assign(page, { errors })
}
