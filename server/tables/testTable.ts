import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { Server } from 'socket.io'
import { io, type Socket } from 'socket.io-client'
import type { TableMessage } from '#poker/services/protocol/tableMessages'
import type { TableRequests } from '#poker/services/protocol/tableRequests'
import { Accounts } from '../accounts'
import type { CashTable } from './CashTable'
import { scheduleDeal } from './dealer'
import type { TableOptions } from './options'
import { attachTableNamespaces } from './tableNamespaces'
import { Tables } from './Tables'
import { TEST_TABLE } from './testTableOptions'

type Message<Action> = Extract<TableMessage, { action: Action }>

/** Opens a separate connection to a namespace of the server. */
export const openTestSocket = (port: number, path: string, cookie: string) =>
  io(`http://127.0.0.1:${port}/ws/${path}`, {
    transports: ['websocket'],
    multiplex: false,
    reconnection: false,
    query: { cookie },
  })

/** A test player with a real socket, who records all messages received. */
export class TestPlayer {
  readonly received: TableMessage[] = []
  readonly sentRequests: { type: string; fields: object; answer: TableMessage | undefined }[] = []
  private readonly pendingChecks = new Set<() => void>()

  constructor(
    readonly userId: number,
    readonly socket: Socket,
  ) {
    socket.on('response', ({ classObj }: { classObj: TableMessage }) => this.recordMessage(classObj))
  }

  private recordMessage(message: TableMessage) {
    this.received.push(message)
    for (const check of this.pendingChecks) check()
  }

  /** Sends a request. The response is also recorded as a received message. */
  send = <Type extends keyof TableRequests>(type: Type, fields: Partial<TableRequests[Type]> = {}) =>
    new Promise<{ err: unknown; answer: TableMessage | undefined }>((resolve) =>
      this.socket.emit('request', { type, classObj: fields }, (err: unknown, data: '' | { classObj: TableMessage }) => {
        const answer = data ? data.classObj : undefined
        this.sentRequests.push({ type, fields, answer })
        if (answer) this.recordMessage(answer)
        resolve({ err, answer })
      }),
    )

  getMessages = <Action extends TableMessage['action']>(action: Action) =>
    this.received.filter((message): message is Message<Action> => message.action === action)

  /** Returns the first matching message from index `from` on, and waits for it if necessary. */
  async waitFor<Action extends TableMessage['action']>(
    action: Action,
    matches: (message: Message<Action>) => boolean = () => true,
    from = 0,
  ): Promise<Message<Action>> {
    const find = () =>
      this.received.slice(from).find((message): message is Message<Action> => {
        return message.action === action && matches(message as Message<Action>)
      })
    return (
      find() ??
      new Promise((resolve) => {
        const check = () => {
          const message = find()
          if (!message) return
          this.pendingChecks.delete(check)
          resolve(message)
        }
        this.pendingChecks.add(check)
      })
    )
  }

  /** Takes a seat and buys in. */
  sit = async (tableIndex: number, tempBalance: number) => {
    await this.send('ReservedRequest', { tableIndex, reserve: true })
    return this.send('JoinTableRequest', { tempBalance: String(tempBalance), tableIndex, buyIn: true })
  }
}

/** Starts a server with one table, by default without pauses. Each test player has a balance of 1,000. */
export async function openTestTable(options: Partial<TableOptions> = {}, pingInterval = 25_000) {
  const http = createServer()
  const server = new Server(http, { transports: ['websocket'], pingInterval })
  const accounts = new Accounts()
  const tables = new Tables()
  attachTableNamespaces(server, tables, accounts)
  await new Promise<void>((resolve) => http.listen(0, '127.0.0.1', resolve))
  const table: CashTable = tables.createTable({
    ...TEST_TABLE,
    ...options,
  })
  const sockets: Socket[] = []
  const openSocket = async (session: string) => {
    const socket = openTestSocket((http.address() as AddressInfo).port, `${table.roomId}`, `authToken=${session}`)
    sockets.push(socket)
    await new Promise<void>((resolve, reject) => {
      socket.on('connect', resolve)
      socket.on('connect_error', reject)
    })
    return socket
  }
  /** Signs a test player in, connects them and opens the table. */
  const connectPlayer = async (userId: number) => {
    accounts.signIn(`s${userId}`, {
      userId,
      userName: `Guest ${userId}`,
      realBalance: 1000,
      practiceBalance: 1000,
    })
    const player = new TestPlayer(userId, await openSocket(`s${userId}`))
    await player.send('InitRequest', { roomId: table.roomId, messageId: -1 })
    return player
  }
  /** Makes sure that no hand begins before the test calls `deal`, however slow the machine is. */
  const pauseDealing = () => {
    table.cancelNextDeal?.()
    table.cancelNextDeal = () => {}
  }
  return {
    table,
    tables,
    accounts,
    openSocket,
    /** Returns the server's sockets for all connections to the table. */
    getServerSockets: () => server.of(`/ws/${table.roomId}`).sockets,
    connectPlayer,
    /** Seats the players 1, 2 and 3. No hand begins before the test calls `deal`. */
    async seatThreePlayers() {
      pauseDealing()
      const players = [await connectPlayer(1), await connectPlayer(2), await connectPlayer(3)] as const
      for (const [seat, { sit }] of players.entries()) await sit(seat, 100)
      return players
    },
    pauseDealing,
    deal() {
      table.cancelNextDeal = null
      scheduleDeal(table)
    },
    async close() {
      for (const socket of sockets) socket.disconnect()
      tables.close()
      await server.close()
    },
  }
}
