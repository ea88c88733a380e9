import type { BrowserContext, Page, WebSocketRoute } from 'playwright-core'

/** Each line of the app leads to one door of the server: "mainLobby", a table's room id, or "1:55TD" for tournament 55. */
type Line = { door: string; cut: () => void }

/** The player's connections, each of which a test can break and mend by itself. */
export class Lines {
  private open = new Set<Line>()
  private closed = new Set<string>()
  /** Lines that are up and carry nothing. */
  private silent = new Set<Line>()
  /** Requests of which the next one is refused. */
  private refusing = new Set<string>()

  /** To be told before the app opens. */
  static async of(page: Page | BrowserContext) {
    const lines = new Lines()
    await page.routeWebSocket(/socket\.io/, (socket) => lines.connect(socket))
    return lines
  }

  private connect(socket: WebSocketRoute) {
    const server = socket.connectToServer()
    const line: Line = {
      door: '',
      cut: () => {
        this.open.delete(line)
        void socket.close()
        void server.close()
      },
    }
    server.onMessage((message) => {
      if (!this.silent.has(line)) socket.send(message)
    })
    socket.onMessage((message) => {
      const text = String(message)
      // The first words say which door is meant.
      line.door ||= /^40\/ws\/([\w:]+)/.exec(text)?.[1] ?? ''
      if (line.door) this.open.add(line)
      if (this.closed.has(line.door)) return line.cut()
      if (this.silent.has(line)) return
      const [, asked, request = ''] = /^42(\/ws\/[^,]+,\d+)\["request",\{"type":"(\w+)"/.exec(text) ?? []
      if (this.refusing.delete(request)) socket.send(`43${asked}["The table is busy.",""]`)
      else server.send(message)
    })
  }

  /** The line breaks, and every try to get it back fails. */
  break(door: string) {
    this.closed.add(door)
    for (const line of this.open) if (line.door === door) line.cut()
  }

  /** The present line dies without breaking, as in a tunnel; a new one carries again. */
  silence(door: string) {
    for (const line of this.open) if (line.door === door) this.silent.add(line)
  }

  mend = (door: string) => void this.closed.delete(door)
  refuse = (request: string) => void this.refusing.add(request)
}
