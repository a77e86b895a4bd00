import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { gzipSync } from 'node:zlib'
import { serveClient } from '../../e2e/exported.ts'

/** Serves an exported page as a real server does: the files are compressed, and the browser may keep them. */
export async function serveCompressed(folder: string, bank: string) {
  const source = await serveClient(folder, bank, 'consumer')
  async function load(path: string) {
    const answer = await fetch(source.url + path)
    const type = answer.headers.get('content-type') ?? 'application/octet-stream'
    const headers = { 'content-type': type, 'content-encoding': 'gzip', 'cache-control': 'max-age=3600' }
    return { status: answer.status, headers, content: gzipSync(await answer.bytes()) }
  }
  const files = new Map<string, ReturnType<typeof load>>()
  const server = createServer(({ url = '' }, response) => {
    const file = files.get(url) ?? load(url)
    files.set(url, file)
    void file.then(({ status, headers, content }) => response.writeHead(status, headers).end(content))
  })
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve))
  return {
    url: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    close() {
      server.close()
      source.close()
    },
  }
}
