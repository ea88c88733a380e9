import type { LobbyPushAction } from '#poker/services/protocol/lobbyMessages'
import type { TableMessage } from '#poker/services/protocol/tableMessages'
import type { TableRequests } from '#poker/services/protocol/tableRequests'
import { Notice, TourStatus } from '#poker/services/protocol/tournamentCodes'
import type { TournamentLobbyRequests } from '#poker/services/protocol/tournamentDetails'
import { seeded } from '../engine/seeded'
import type { LobbyExample } from '../lobby/protocolScene'
import { LEVELS_TO_BREAK } from './levels'
import { openTournament, type TournamentPlayer } from './testPlayer'

type Texts<Names extends string> = { [Name in Names]?: string }

/** What is asked in the lobby of a tournament, in the order of the document. */
const LOBBY: Texts<keyof TournamentLobbyRequests> = {
  TournamentDetailsRequest:
    'Everything about the tournament as the player sees it. Also understood at its tables. The same comes as a push after each change.',
  ScheduledTournmentRegRequest:
    'Enters, or with `action` "UNREGISTER" leaves again and takes the money back. The message is for the player; what he can do next comes with the next push.',
  BalanceRefreshRequest: 'Asks for the balance.',
  TournamentObserveTableRequest: 'Opens one of the tables to look on. Also understood at the tables.',
  TournamentJoinNowTableRequest: "Leads back to the player's own table, whichever he names.",
}

const REQUESTS: Texts<keyof TableRequests> = {
  RebuyAutoButtonRequest:
    'Answers the offer after losing everything: `finalRebuy` buys once, `doubleRebuy` twice, `leaveTourne` not at all.',
  RebuyLoadRequest: 'Asks from the menu whether a rebuy is possible: while there are some, and with few enough chips.',
  RebuyRequest: 'Buys it.',
  AutoRebuyTargetRequest: 'Buys again without asking from now on, or asks again (`rebuyTarget` 0).',
  AddonLoadRequest: 'Asks what the add-on costs.',
  AddonRequest: 'Buys it.',
  AutoAddonTargetRequest: 'Buys it by itself when the time comes.',
  DealRequest:
    'At the last table: what everybody would get if the prizes were shared now. A `message` says why nobody can agree just now.',
  DealProcessRequest:
    'Agrees to that, or no longer does. The consent holds for the `terms` that it names, else for those he has asked for last, and ends with their hand. Once all have agreed, each is paid at once and the tournament is over.',
}

const MESSAGES: Texts<TableMessage['action']> = {
  TournamentInfoResponse: "Follows the table's picture, and greets whoever opens the lobby of the tournament.",
  TournamentMessageResponse:
    'A notice by its `messageId`: 303 blinds up, 304 the table closes, 306 and 307 a break (each whole minute, then each second), 308 the own result, 313 plain words.',
  RebuyAutoButtonResponse: 'A player has lost everything and may buy again; repeated every second of his time.',
  ResetRebuyAutoButtonResponse: 'He has answered, or his time is over.',
  RebuyAutoResponse: 'He has bought.',
  BountyEliminatedResponse: 'Somebody has won the bounty on a head.',
  AddonAutoButtonShowHideResponse: 'Whether he can buy the add-on, and whether rebuys, from now on.',
  AddonResponse: 'What has become of an add-on.',
  TournamentTableWindowRefreshResponse: 'The receiver goes on at another table, and opens it under its new name.',
}

/** What the main lobby says to somebody who plays in one. */
const CALLS: Texts<LobbyPushAction> = {
  TournamentTableStartResponse:
    'The tournament begins, or goes on at another table: `roomId` is where the player sits.',
  TournamentGamePlayedTablesResponse: 'The tournament tables at which he still has a seat.',
}

/** Three players go through everything a tournament has, in a time that passes as the scene needs it. */
export async function playTournamentScene() {
  const opened = await openTournament(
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
    { changesPerSecond: 0, chance: seeded(1) },
  )
  const { tournament, server } = opened
  try {
    const players = [await opened.player(1), await opened.player(2), await opened.player(3)] as const
    const [ada] = players
    for (const player of players) await player.register()
    await ada.ask('TournamentDetailsRequest', { tournamentId: tournament.id, gameType: 2, userId: 1, sessionId: 's1' })
    await ada.ask('BalanceRefreshRequest', { roomId: tournament.id, gameType: 2, sessionId: 's1' })

    server.lobby.tournaments.run(true)
    const passUntil = (isSo: () => boolean) => {
      while (!isSo()) server.lobby.moveTournaments()
    }
    passUntil(() => tournament.phase === TourStatus.SEATING)
    // The last two wait, so that there is time for everything.
    const results = players.map((player) => player.play(() => (tournament.playing.length > 2 ? 'bold' : null)))
    while (players.some(({ table }) => !table?.all('InitResponse').length)) await soon()
    const tableId = tournament.tables[0]!.roomId
    await ada.lobby.ask('userPlayedTableRequest')
    await ada.lobby.next('TournamentGamePlayedTablesResponse')
    const asker = { gameType: 2, userId: 1, userName: 'Guest 1', sessionId: 's1' } as const
    await ada.ask('TournamentObserveTableRequest', { tournamentId: '', tableId, ...asker })
    await ada.ask('TournamentJoinNowTableRequest', { tournamentId: tableId, ...asker })

    passUntil(() => tournament.phase === TourStatus.STARTED)
    await loseAndBuyAgain(players)
    // The next one to lose everything is out, and the two who are left come together.
    while (tournament.playing.length > 2) {
      if (tournament.playing.some(({ offer }) => offer > 0)) server.lobby.moveTournaments()
      await soon()
    }
    const left = players.filter(({ account }) => tournament.entrantOf(account.userId)?.table)
    const isThere = ({ table }: TournamentPlayer) =>
      table?.all('InitResponse')[0]?.roomId === tournament.tables[0]?.roomId
    while (!left.every(isThere)) await soon()
    // The break waits for the end of the hand.
    passUntil(() => tournament.level === LEVELS_TO_BREAK && tournament.secondsLeft <= 0)
    for (const { table } of left) await table!.ask('FoldRequest')
    for (; tournament.phase !== TourStatus.ON_BREAK; await soon()) server.lobby.moveTournaments()
    await askForEverything(left[0]!)
    for (const { table } of left) {
      const { answer } = await table!.ask('DealRequest', deal(tournament.id))
      const { terms } = answer as unknown as { terms: string }
      await table!.ask('DealProcessRequest', { ...deal(tournament.id), dealAccept: true, terms })
    }
    await Promise.all(results)
    return examples(players)
  } finally {
    await opened.close()
  }
}

const soon = () => new Promise((done) => setTimeout(done, 1))
const room = { roomId: 200101 }
const deal = (tournamentId: number) => ({ ...room, tournamentId: `${tournamentId}`, userId: 1 })

async function loseAndBuyAgain(players: readonly TournamentPlayer[]) {
  const offered = ({ table, account }: TournamentPlayer) =>
    table!.all('RebuyAutoButtonResponse').some(({ userDetails }) => account.userId in userDetails)
  while (!players.some(offered)) await soon()
  const broke = players.find(offered)!
  const choice = { doubleRebuy: false, leaveTourne: false, finalRebuy: true }
  await broke.table!.ask('RebuyAutoButtonRequest', { ...room, ...choice, userId: broke.account.userId })
}

async function askForEverything({ table }: TournamentPlayer) {
  const own = { ...room, userId: 1 }
  await table!.ask('RebuyLoadRequest', own)
  await table!.ask('RebuyRequest', own)
  await table!.ask('AutoRebuyTargetRequest', { ...room, rebuyTarget: 0, doubleRebuy: false })
  await table!.ask('AddonLoadRequest', { ...room, tableIndex: 0 })
  await table!.ask('AddonRequest', room)
  await table!.ask('AutoAddonTargetRequest', { ...room, addonTarget: 0 })
}

function examples(players: readonly TournamentPlayer[]) {
  const tables = players.flatMap((player) => player.tables)
  const asked = tables.flatMap((table) => table.asked)
  const heard = tables.flatMap((table) => table.heard)
  const example = (name: string, text: string, ...sent: (object | undefined)[]): LobbyExample => ({
    name,
    text,
    sent: sent.filter((message) => message !== undefined),
  })
  return {
    lobby: Object.entries(LOBBY).map(([name, text]) => {
      const { type, classObj, answer } = players[0]!.asked.findLast((one) => one.type === name)!
      return example(name, text, { type, classObj }, { classObj: answer })
    }),
    requests: Object.entries(REQUESTS).map(([name, text]) => {
      const { type, fields, answer } = asked.find((one) => one.type === name)!
      return example(name, text, { type, classObj: fields }, answer && { classObj: answer })
    }),
    calls: Object.entries(CALLS).map(([name, text]) =>
      example(name, text, { classObj: players[0]!.lobby.heard.find(({ action }) => action === name) }),
    ),
    messages: Object.entries(MESSAGES).map(([name, text]) => {
      const alike = heard.filter(({ action }) => action === name)
      return example(name, text, { classObj: alike.find(isTelling) ?? alike[0] })
    }),
  }
}

/** Of several alike the one that says most. */
const isTelling = (message: TableMessage) =>
  message.action === 'TournamentMessageResponse' && message.messageId === Notice.OWN_RESULT
