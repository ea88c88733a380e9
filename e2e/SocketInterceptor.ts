import type { BrowserContext, Page, WebSocketRoute } from 'playwright-core'

/** A socket connection of the app. The namespace is "mainLobby", a table's room id, or "1:55TD" for tournament 55. */
type InterceptedSocket = { namespace: string; disconnect: () => void }

/** Intercepts the player's socket connections, so that a test can break and restore each of them separately. */
export class SocketInterceptor {
  private openSockets = new Set<InterceptedSocket>()
  private closedNamespaces = new Set<string>()
  /** Connections that stay open but drop all messages. */
  private frozenSockets = new Set<InterceptedSocket>()
  /** Request types that will be refused once. */
  private refusedRequests = new Set<string>()

  /** Intercepts all connections of a page. Call this before the app opens. */
  static async intercept(page: Page | BrowserContext) {
    const lines = new SocketInterceptor()
    await page.routeWebSocket(/socket\.io/, (socket) => lines.connect(socket))
    return lines
  }

  private connect(socket: WebSocketRoute) {
    const server = socket.connectToServer()
    const line: InterceptedSocket = {
      namespace: '',
      disconnect: () => {
        this.openSockets.delete(line)
        void socket.close()
        void server.close()
      },
    }
    server.onMessage((message) => {
      if (!this.frozenSockets.has(line)) socket.send(message)
    })
    socket.onMessage((message) => {
      const text = String(message)
      // The first message of a connection contains the namespace.
      line.namespace ||= /^40\/ws\/([\w:]+)/.exec(text)?.[1] ?? ''
      if (line.namespace) this.openSockets.add(line)
      if (this.closedNamespaces.has(line.namespace)) return line.disconnect()
      if (this.frozenSockets.has(line)) return
      const [, asked, request = ''] = /^42(\/ws\/[^,]+,\d+)\["request",\{"type":"(\w+)"/.exec(text) ?? []
      if (this.refusedRequests.delete(request)) socket.send(`43${asked}["The table is busy.",""]`)
      else server.send(message)
    })
  }

  /** Closes the connection to a namespace, and refuses new ones until `restore` is called. */
  closeNamespace(door: string) {
    this.closedNamespaces.add(door)
    for (const line of this.openSockets) if (line.namespace === door) line.disconnect()
  }

  /** Drops all messages without closing the connection, like a phone in a tunnel. A new connection works normally. */
  freeze(door: string) {
    for (const line of this.openSockets) if (line.namespace === door) this.frozenSockets.add(line)
  }

  restore = (door: string) => void this.closedNamespaces.delete(door)
  refuseNext = (request: string) => void this.refusedRequests.add(request)
}
