import type {
  LobbyResponses,
  LobbyPush,
  LobbyPushAction,
  LobbyRequests,
  LobbyRequestType,
} from '#poker/services/protocol/lobbyMessages'
import type { AccountDetails } from '../accounts'
import type { RunningServer } from '../index'
import { TestPlayer, openTestSocket } from '../tables/testTable'

type Push<Action, Any = LobbyPush> = Any extends { action: infer Own } ? (Action extends Own ? Any : never) : never

/** Signs a player in and connects them to the lobby over a real socket. */
export async function enterLobby(
  server: RunningServer,
  userId: number,
  session = `s${userId}`,
  overrides?: Partial<AccountDetails>,
) {
  const details = { userId, userName: `Guest ${userId}`, realBalance: 1250, practiceBalance: 25_000, ...overrides }
  const account = server.accounts.signIn(session, details)
  const socket = connectToLobby(server, session)
  const received: LobbyPush[] = []
  const pendingChecks = new Set<() => void>()
  socket.on('response', ({ classObj }: { classObj: LobbyPush }) => {
    received.push(classObj)
    for (const check of pendingChecks) check()
  })
  await new Promise<void>((resolve, reject) => {
    socket.on('connect', resolve)
    socket.on('connect_error', reject)
  })
  return {
    account,
    socket,
    received,
    send: <Type extends LobbyRequestType>(type: Type, classObj: Partial<LobbyRequests[Type]> = {}) =>
      new Promise<LobbyResponses[Type]>((resolve, reject) =>
        socket.emit(
          'request',
          { type, classObj },
          (err: string | null, data: '' | { classObj: LobbyResponses[Type] }) => {
            if (err) reject(new Error(err))
            else resolve(data ? data.classObj : ('' as LobbyResponses[Type]))
          },
        ),
      ),
    /** Returns the first matching message, and waits for it if necessary. */
    waitFor: <Action extends LobbyPushAction>(action: Action, matches: (push: Push<Action>) => boolean = () => true) =>
      new Promise<Push<Action>>((resolve) => {
        const check = () => {
          const push = received.find(
            (message): message is Push<Action> => message.action === action && matches(message as Push<Action>),
          )
          if (!push) return
          pendingChecks.delete(check)
          resolve(push)
        }
        pendingChecks.add(check)
        check()
      }),
  }
}
export type LobbyTestPlayer = Awaited<ReturnType<typeof enterLobby>>

export function connectToLobby({ port }: RunningServer, authToken: string) {
  const cookie = { authToken, additionalParams: { gameParams: '', authToken } }
  return openTestSocket(port, 'mainLobby', `UserInfo=${JSON.stringify(cookie)}`)
}

/** Connects a player to a table with a separate connection, as the app does. */
export async function connectToTable({ port }: RunningServer, userId: number, roomId: number) {
  const socket = openTestSocket(port, `${roomId}`, `authToken=s${userId}`)
  const player = new TestPlayer(userId, socket)
  await new Promise((resolve) => socket.on('connect', () => resolve(true)))
  return player
}
