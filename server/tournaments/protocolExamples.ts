import type { LobbyPushAction } from '#poker/services/protocol/lobbyMessages'
import type { TableMessage, TournamentTableMessage } from '#poker/services/protocol/tableMessages'
import type { TournamentTableRequests } from '#poker/services/protocol/tableRequests'
import { TournamentNoticeId, TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import type { TournamentLobbyRequests } from '#poker/services/protocol/tournamentDetails'
import { createSeededRandom } from '../engine/seededRandom'
import type { LobbyExample } from '../lobby/protocolExamples'
import { advanceUntil } from '../tables/testHand'
import { LEVELS_BETWEEN_BREAKS } from './levels'
import { openTestTournament, type TournamentTestPlayer } from './testPlayer'

type Texts<Names extends string> = { [Name in Names]: string }

/** Requests in a tournament's lobby, in the order of PROTOCOL.md. */
const LOBBY: Texts<keyof TournamentLobbyRequests> = {
  TournamentDetailsRequest:
    'Returns all details of the tournament for the player. Also available at its tables. The same message is sent after each change.',
  ScheduledTournmentRegRequest:
    'Registers the player, or with `action` "UNREGISTER" unregisters them and returns the money. The client shows the message; what the player can do next follows in the next `TournamentDetailsResponse`.',
  BalanceRefreshRequest: 'Requests the balance.',
  TournamentObserveTableRequest: 'Opens one of the tables as a spectator. Also available at the tables.',
  TournamentJoinNowTableRequest: "Opens the player's own table, whichever table is named.",
}

const REQUESTS: Texts<Exclude<keyof TournamentTableRequests, keyof TournamentLobbyRequests>> = {
  RebuyAutoButtonRequest:
    'Answers the rebuy offer after losing all chips: `finalRebuy` buys once, `doubleRebuy` twice, `leaveTourne` declines.',
  RebuyLoadRequest:
    'Requests from the menu whether a rebuy is possible: the player must have rebuys left, and no more chips than at the start.',
  RebuyRequest: 'Buys a rebuy.',
  AutoRebuyTargetRequest: 'Switches automatic rebuys on, or off with `rebuyTarget` 0.',
  AddonLoadRequest: 'Requests the price of the add-on.',
  AddonRequest: 'Buys the add-on.',
  AutoAddonTargetRequest: 'Switches the automatic purchase of the add-on on, or off with `addonTarget` 0.',
  DealRequest:
    'At the final table: what each player would get if the prizes were shared now. `message` says why no player can agree at the moment.',
  DealProcessRequest:
    'Agrees to that deal, or withdraws the consent. It is only valid during the current hand, for the `terms` that it names, or else for those that the player requested last. Once all players agree, they are paid at once and the tournament is over.',
}

/** A message that is only sent as a response, and one that this server never sends. */
type MessageWithoutExample = 'AddonLoadResponse' | 'BurstPopupResponse'

const MESSAGES: Texts<Exclude<TournamentTableMessage['action'], MessageWithoutExample>> = {
  TournamentInfoResponse: "Sent after a table's snapshot, and when a client opens the lobby of the tournament.",
  TournamentMessageResponse:
    'A notice. `messageId` 303: the blinds go up, 304: the table closes, 306 and 307: a break (every minute, then every second), 308: the result of the receiver, 313: plain text.',
  RebuyAutoButtonResponse: 'A player without chips gets a rebuy offer; repeated every second while it is open.',
  ResetRebuyAutoButtonResponse: 'A rebuy offer was answered or has expired.',
  RebuyAutoResponse: 'The result of accepting a rebuy offer.',
  BountyEliminatedResponse: 'A player has won a bounty.',
  AddonAutoButtonShowHideResponse: 'Whether the player can buy the add-on, or rebuys, from now on.',
  AddonResponse: 'The result of buying an add-on.',
  TournamentTableWindowRefreshResponse: 'The receiver was moved to another table, which the client opens.',
}

/** Messages from the main lobby to a player in a tournament. */
const CALLS: Partial<Texts<LobbyPushAction>> = {
  TournamentTableStartResponse: 'The tournament starts, or the player was moved. `roomId` is their table.',
  TournamentGamePlayedTablesResponse: 'The tournament tables at which the player still has a seat or an unread result.',
}

/** Three players send every tournament request to a real server. Returns the requests and messages for PROTOCOL.md. */
export async function recordTournamentExamples() {
  const setup = await openTestTournament(
    {
      seats: 2,
      room: 3,
      begins: { in: 1, every: 1 },
      chips: 200,
      bounty: [5, 0.5],
      rebuys: { until: 99, each: 1 },
      addOn: true,
      deals: true,
    },
    { changesPerSecond: 0, chance: createSeededRandom(1) },
  )
  const { tournament, server } = setup
  try {
    const players = [await setup.connectPlayer(1), await setup.connectPlayer(2), await setup.connectPlayer(3)] as const
    const [ada] = players
    for (const player of players) await player.register()
    await ada.send('TournamentDetailsRequest', { tournamentId: tournament.id, gameType: 2, userId: 1, sessionId: 's1' })
    await ada.send('BalanceRefreshRequest', { roomId: tournament.id, gameType: 2, sessionId: 's1' })

    server.lobby.tournaments.setClocksRunning(true)
    const advanceTournamentsUntil = (isReached: () => boolean) =>
      advanceUntil(isReached, () => server.lobby.advanceTournaments())
    advanceTournamentsUntil(() => tournament.phase === TournamentStatusCode.SEATING)
    // The last two players don't act, so that there is time to send all requests.
    const results = players.map((player) => player.play(() => (tournament.playing.length > 2 ? 'bold' : null)))
    while (players.some(({ table }) => !table?.getMessages('InitResponse').length)) await waitBriefly()
    const tableId = tournament.tables[0]!.roomId
    await ada.lobby.send('userPlayedTableRequest')
    await ada.lobby.waitFor('TournamentGamePlayedTablesResponse')
    const ownFields = { gameType: 2, userId: 1, userName: 'Guest 1', sessionId: 's1' } as const
    await ada.send('TournamentObserveTableRequest', { tournamentId: '', tableId, ...ownFields })
    await ada.send('TournamentJoinNowTableRequest', { tournamentId: tableId, ...ownFields })

    advanceTournamentsUntil(() => tournament.phase === TournamentStatusCode.STARTED)
    await acceptRebuyOffer(players)
    // Wait until one more player is eliminated and the remaining two are moved to one table.
    while (tournament.playing.length > 2) {
      if (tournament.playing.some(({ offer }) => offer > 0)) server.lobby.advanceTournaments()
      await waitBriefly()
    }
    const remainingPlayers = players.filter(({ account }) => tournament.findEntrant(account.userId)?.table)
    const isAtFinalTable = ({ table }: TournamentTestPlayer) =>
      table?.getMessages('InitResponse')[0]?.roomId === tournament.tables[0]?.roomId
    while (!remainingPlayers.every(isAtFinalTable)) await waitBriefly()
    // Wait until the level's time is up. The break begins only after the running hand, so end that hand by folding.
    advanceTournamentsUntil(() => tournament.level === LEVELS_BETWEEN_BREAKS && tournament.secondsLeft <= 0)
    for (const { table } of remainingPlayers) await table!.send('FoldRequest')
    for (; tournament.phase !== TournamentStatusCode.ON_BREAK; await waitBriefly()) server.lobby.advanceTournaments()
    await sendPurchaseRequests(remainingPlayers[0]!)
    for (const { table } of remainingPlayers) {
      const { answer } = await table!.send('DealRequest', createDealRequestFields(tournament.id))
      const { terms } = answer as unknown as { terms: string }
      await table!.send('DealProcessRequest', { ...createDealRequestFields(tournament.id), dealAccept: true, terms })
    }
    await Promise.all(results)
    return collectExamples(players)
  } finally {
    await setup.close()
  }
}

const waitBriefly = () => new Promise((resolve) => setTimeout(resolve, 1))
const room = { roomId: 200101 }
const createDealRequestFields = (tournamentId: number) => ({ ...room, tournamentId: `${tournamentId}`, userId: 1 })

async function acceptRebuyOffer(players: readonly TournamentTestPlayer[]) {
  const hasOffer = ({ table, account }: TournamentTestPlayer) =>
    table!.getMessages('RebuyAutoButtonResponse').some(({ userDetails }) => account.userId in userDetails)
  while (!players.some(hasOffer)) await waitBriefly()
  const playerWithoutChips = players.find(hasOffer)!
  const choice = { doubleRebuy: false, leaveTourne: false, finalRebuy: true }
  await playerWithoutChips.table!.send('RebuyAutoButtonRequest', {
    ...room,
    ...choice,
    userId: playerWithoutChips.account.userId,
  })
}

async function sendPurchaseRequests({ table }: TournamentTestPlayer) {
  const ownFields = { ...room, userId: 1 }
  await table!.send('RebuyLoadRequest', ownFields)
  await table!.send('RebuyRequest', ownFields)
  await table!.send('AutoRebuyTargetRequest', { ...room, rebuyTarget: 0, doubleRebuy: false })
  await table!.send('AddonLoadRequest', { ...room, tableIndex: 0 })
  await table!.send('AddonRequest', room)
  await table!.send('AutoAddonTargetRequest', { ...room, addonTarget: 0 })
}

function collectExamples(players: readonly TournamentTestPlayer[]) {
  const tables = players.flatMap((player) => player.tables)
  const requests = tables.flatMap((table) => table.sentRequests)
  const received = tables.flatMap((table) => table.received)
  const createExample = (name: string, text: string, ...sent: (object | undefined)[]): LobbyExample => ({
    name,
    text,
    sent: sent.filter((message) => message !== undefined),
  })
  return {
    lobby: Object.entries(LOBBY).map(([name, text]) => {
      const { type, classObj, answer } = players[0]!.sentRequests.findLast((request) => request.type === name)!
      return createExample(name, text, { type, classObj }, { classObj: answer })
    }),
    requests: Object.entries(REQUESTS).map(([name, text]) => {
      const { type, fields, answer } = requests.find((request) => request.type === name)!
      return createExample(name, text, { type, classObj: fields }, answer && { classObj: answer })
    }),
    calls: Object.entries(CALLS).map(([name, text]) =>
      createExample(name, text, { classObj: players[0]!.lobby.received.find(({ action }) => action === name) }),
    ),
    messages: Object.entries(MESSAGES).map(([name, text]) => {
      const messages = received.filter(({ action }) => action === name)
      return createExample(name, text, { classObj: messages.find(isPreferredExample) ?? messages[0] })
    }),
  }
}

/** Returns whether a message is a good example. A notice should contain the player's result. */
const isPreferredExample = (message: TableMessage) =>
  message.action === 'TournamentMessageResponse' && message.messageId === TournamentNoticeId.OWN_RESULT
