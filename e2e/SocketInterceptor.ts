import type { BrowserContext, Page, WebSocketRoute } from 'playwright-core'

/**
 * A socket connection of the app. The namespace is "mainLobby" for the lobby, and the room id for a cash table. For
 * tournament 55, it is "1:55TD" for the tournament page, and "1:55T3" for the table with room id 3.
 */
type InterceptedSocket = { namespace: string; disconnect: () => void }

/** Intercepts the app's socket connections, so that a test can interrupt and restore each of them separately. */
export class SocketInterceptor {
  private openSockets = new Set<InterceptedSocket>()
  private closedNamespaces = new Set<string>()
  /** Connections that stay open but drop all messages. */
  private frozenSockets = new Set<InterceptedSocket>()
  /** Types of requests that are refused the next time they are sent. */
  private refusedRequests = new Set<string>()

  /** Intercepts all connections of a page or, on desktop, of all windows. Call this before the app opens. */
  static async intercept(page: Page | BrowserContext) {
    const interceptor = new SocketInterceptor()
    await page.routeWebSocket(/socket\.io/, (socket) => interceptor.connect(socket))
    return interceptor
  }

  private connect(socket: WebSocketRoute) {
    const server = socket.connectToServer()
    const interceptedSocket: InterceptedSocket = {
      namespace: '',
      disconnect: () => {
        this.openSockets.delete(interceptedSocket)
        void socket.close()
        void server.close()
      },
    }
    server.onMessage((message) => {
      if (!this.frozenSockets.has(interceptedSocket)) socket.send(message)
    })
    socket.onMessage((message) => {
      const text = String(message)
      // The first message of a connection contains the namespace.
      interceptedSocket.namespace ||= /^40\/ws\/([\w:]+)/.exec(text)?.[1] ?? ''
      if (interceptedSocket.namespace) this.openSockets.add(interceptedSocket)
      if (this.closedNamespaces.has(interceptedSocket.namespace)) return interceptedSocket.disconnect()
      if (this.frozenSockets.has(interceptedSocket)) return
      const [, requestId, requestType = ''] = /^42(\/ws\/[^,]+,\d+)\["request",\{"type":"(\w+)"/.exec(text) ?? []
      if (this.refusedRequests.delete(requestType)) socket.send(`43${requestId}["The table is busy.",""]`)
      else server.send(message)
    })
  }

  /** Closes the connection to a namespace, and refuses new ones until `restore` is called. */
  closeNamespace(namespace: string) {
    this.closedNamespaces.add(namespace)
    for (const interceptedSocket of this.openSockets)
      if (interceptedSocket.namespace === namespace) interceptedSocket.disconnect()
  }

  /** Drops all messages without closing the connection, like a phone in a tunnel. A new connection works normally. */
  freeze(namespace: string) {
    for (const interceptedSocket of this.openSockets)
      if (interceptedSocket.namespace === namespace) this.frozenSockets.add(interceptedSocket)
  }

  restore = (namespace: string) => void this.closedNamespaces.delete(namespace)
  refuseNext = (requestType: string) => void this.refusedRequests.add(requestType)
}
