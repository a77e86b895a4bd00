import { events, mute } from './row.ts'
import type { Device, Rows } from './row.ts'
import { SharedObject } from './expo.ts'

type Init = Readonly<{ method?: string; headers?: [string, string][]; redirect?: RequestRedirect }>

class NativeResponse extends SharedObject {
  status = 0
  statusText = ''
  url = ''
  redirected = false
  bodyUsed = false
  _rawHeaders: [string, string][] = []
  body = new ArrayBuffer()
  text = async () => new TextDecoder().decode(this.body)
  arrayBuffer = async () => this.body
}

/** Real requests, while the phone's time stands still. */
export const network = ({ pending, held, emit, globals }: Device): Rows => {
  class NativeRequest extends SharedObject {
    private readonly response: NativeResponse
    private readonly stop = new AbortController()
    constructor(response: NativeResponse) {
      super()
      this.response = response
    }
    async start(url: string, { method = 'GET', headers, redirect }: Init, body: Uint8Array<ArrayBuffer> | null) {
      const request = { url }
      try {
        const part = held.keys().find((name) => url.includes(name))
        if (part) {
          const isFree = held.get(part)
          held.delete(part)
          await isFree
        }
        pending.add(request)
        const found = await fetch(url, { method, headers, redirect, body, signal: this.stop.signal })
        const { status, statusText, redirected } = found
        const answer = { status, statusText, redirected, url: found.url, _rawHeaders: [...found.headers] }
        Object.assign(this.response, answer, { body: await found.arrayBuffer() })
      } catch (error) {
        throw new globals.Error(String(error))
      } finally {
        pending.delete(request)
      }
    }
    cancel = () => this.stop.abort()
  }

  const sockets = new Map<number, WebSocket>()
  const socketModule = {
    ...events,
    ...mute('ping', 'sendBinary'),
    connect(url: string, _protocols: unknown, _options: unknown, id: number) {
      const socket = new WebSocket(url)
      sockets.set(id, socket)
      pending.add(socket)
      socket.onopen = () => emit('websocketOpen', { id, protocol: '' })
      socket.onmessage = ({ data }) => {
        // The bank sends its first event to each app that connects.
        if (String(data).startsWith('42')) pending.delete(socket)
        emit('websocketMessage', { id, type: 'text', data })
      }
      socket.onclose = ({ code, reason }) => {
        pending.delete(socket)
        emit('websocketClosed', { id, code, reason })
      }
    },
    send: (text: string, id: number) => sockets.get(id)?.send(text),
    close: (code: number, reason: string, id: number) => sockets.get(id)?.close(code, reason),
  }

  return {
    native: {
      WebSocketModule: socketModule,
      BlobModule: {
        ...mute('addNetworkingHandler', 'addWebSocketHandler', 'removeWebSocketHandler'),
        getConstants: () => ({}),
      },
    },
    expo: {
      ExpoFetchModule: { NativeRequest, NativeResponse },
      ExpoNetwork: { getNetworkStateAsync: async () => ({ type: 'WIFI', isConnected: true }) },
    },
  }
}
