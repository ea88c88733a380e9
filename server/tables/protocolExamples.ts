import type { TableMessage, TournamentTableMessage } from '#poker/services/protocol/tableMessages'
import { createSeededRandom } from '../engine/seededRandom'
import { broadcastAvatar } from './playerIdentity'
import type { Player } from './Player'
import type { CashTableRequest, TableResponse } from './requests'
import { openTestTable, type TestPlayer } from './testTable'

/** Descriptions of the requests for PROTOCOL.md, in the same order. */
const REQUESTS: Record<string, string> = {
  InitRequest:
    'Returns a snapshot of the table; from then on the client receives its messages. Sent after each connect, and whenever the client needs a new snapshot.',
  ReservedRequest: 'Reserves a free seat for the buy-in; `reserve` false releases it.',
  JoinTableRequest:
    'Buys in at the reserved seat. The player is dealt in from the next hand on, unless they have to wait for the big blind.',
  CallRequest: 'Calls.',
  CheckRequest: 'Checks.',
  RaiseRequest:
    'Bets or raises. `betAmount` is what the player adds now: the total bet, from `scrollMinVal` to `scrollMaxVal`, minus the chips that they have already bet in this round.',
  FoldRequest: 'Folds.',
  StraddleRequest: 'Starts or stops straddling, at tables that allow it: betting twice the big blind before the deal.',
  AdvancedCheckUpdateAction:
    'Sets the pre-action for the next turn: 1 Fold, 2 Fold To Any, 3 Check, 4 Chk/Fold, 5 Call, 6 Call Any, -1 none. "Check" and "Call" are discarded when the amount to call changes.',
  SitoutRequest: 'Sits out from the next hand on, or comes back.',
  StandRequest: 'Leaves the given seat; if the player still holds a hand, only when they have folded or it is over.',
  QuitTableRequest:
    'Leaves the table. The seat is freed and the stack is paid back before the acknowledgement. Players who still hold a hand stay in it: they check if that is free and otherwise fold, and leave the seat with their chips once they have folded or the hand is over.',
  BalanceRefreshRequest: 'Requests both balances.',
  WaitingListRequest: 'Joins or leaves the waiting list.',
  waitBBStateRequest: 'Waits for the big blind (0), or posts one to play at once (1).',
  TopupLoadRequest: 'Requests how many chips the player can add.',
  TopupRequest: 'Buys more chips; during a hand they are only added when it is over.',
  ShowCardRequest: 'Shows single hole cards when the hand is over.',
  ChatMessageRequest: 'Sends a chat message.',
  LoadChatRequest: 'Requests the chat history.',
  ChatManageRequest: 'For moderators. `buttonType` 1 warns, 2 deletes a message, 3 mutes for `MuteTime` seconds.',
  PlayerNotesRequest: 'Saves a note about another player.',
  SmilyRequest: "Shows an emoji over the player's seat.",
  ThrowObjectRequest: 'Throws an object at another seat.',
  PlayerStatsRequest: "Requests a player's statistics.",
  GameStatisticsRequest: "Requests the player's results at this table.",
  UsersProfitLossRequest: 'The same as `GameStatisticsRequest`, under another name.',
  HandHistoryRequest: "Requests a page of the player's past hands, latest first.",
  ThemeEngineRequest: 'Changes preferences.',
  AutoMuckRequest: "Sets whether the player's losing hands are hidden at a showdown.",
} satisfies Record<CashTableRequest, string>

/** Messages that the client handles, but this server never sends. */
type UnsentMessage =
  | 'IpBlockResponse'
  | 'NextRoundResponse'
  | 'PromotionalMessageResponse'
  | 'RabbitAutoButtonResponse'
  | 'RabbitResponse'
  | 'ResetRabbitAutoButtonResponse'
  | 'RoundStopResponse'

/** Descriptions of the messages for PROTOCOL.md. */
const MESSAGES: Record<string, string> = {
  InitResponse: 'A snapshot of the table as the receiver sees it.',
  UserSeatActionResponse:
    'A seat was reserved, or refused. `header` 101: balance too low, 102: already taken, 104 and 109 (location): see `message`. `actionPerformed` can also be "reservedtimeraction" (starts the countdown of the receiver), "reservedcancelaction" (the seat is free again), "sitaction" (the player sits out) and "backaction" (the player is back).',
  JoinTableResponse:
    'The buy-in of the receiver. With an `errorCode` other than 0 it was refused, and the seat is free again.',
  UserJoinActionResponse: 'A player has sat down, or has new chips.',
  AvatarResponse: 'A player has changed their avatar.',
  StartGameResponse: 'A new hand, for players with a seat. The blinds are already posted.',
  SpectatorResponse: 'The same, for viewers without a seat.',
  TimeRemainResponse:
    'A turn begins, or the time bank starts (`extraTime`). If `userId` equals `loggedInUserId`, it is the turn of the receiver. `showList` contains the possible actions of the player whose turn it is.',
  UserButtonActionResponse: 'A player has acted.',
  RoundResponse: 'The bets are collected and the next street is dealt.',
  FlipCardResponse: 'No more betting is possible, so the cards are turned face up.',
  WinnerResponse:
    'The pots are paid. Each item of `handWinResults` has the share, pot, seat, user, stack afterwards, hand and second board.',
  ResetResponse: 'The table is cleared.',
  SitOutResponse: 'A player sits out from the next hand on, or is back.',
  StateChangeResponse: 'A player has lost the connection (`status` 2) or has reconnected (0 or 1).',
  UserStandActionResponse:
    'A player has left their seat. `eligibileToPlay` 1: out of chips, a new buy-in is offered; 2: out of chips, and the balance is too low for a new buy-in.',
  WaitingListResponse: 'The table is full or has a free seat again, or the waiting list has changed.',
  ReservedAutoResponse: 'The receiver was on the waiting list and gets a free seat; its reservation follows.',
  WaitBBStateResponse: 'Whether a player waits for the big blind (0) or plays at once (1).',
  BalanceRefreshResponse: 'Both balances.',
  TopupLoadResponse:
    'How many chips the player can add. `errorCode` 102: balance too low, 103: the stack is at its maximum.',
  TopupResponse: 'The result of a top-up.',
  ShowCardResponse: 'The cards that will be shown.',
  ChatMessageResponse: 'A chat message.',
  LoadChatResponse: 'The chat history.',
  WarnResponse: 'A moderator warns a player.',
  DeleteResponse: 'The chat history after a message was deleted.',
  MuteResponse: 'The receiver was muted, or may write again.',
  PlayerNotesResponse: "All of the receiver's notes.",
  SmilyResponse: 'A player shows an emoji.',
  ThrowObjectResponse: 'A player throws an object at another seat.',
  PlayerStatsResponse: 'Percentages, and the number of hands.',
  GameStatisticsResponse: "The receiver's results at this table, and the profit of all seated players.",
  UserProfitLossResponse: 'The same as `GameStatisticsResponse`, under another name.',
  HandHistoryResponse: 'A page of past hands.',
  ThemeEngineResponse: 'The current preferences.',
} satisfies Record<Exclude<TableResponse['action'], TournamentTableMessage['action'] | UnsentMessage>, string>

export type Example = { name: string; text: string; sent: object; response?: string }

const room = { roomId: 7 }
const waitForTurn = (player: TestPlayer, from = 0) =>
  player.waitFor('TimeRemainResponse', ({ userId }) => userId === player.userId, from)

/** A player and a moderator send every request at a real table. Returns the requests and messages for PROTOCOL.md. */
export async function recordTableExamples(): Promise<{ requests: Example[]; messages: Example[] }> {
  const setup = await openTestTable({
    maxPlayers: 2,
    bots: 1,
    runItTwice: true,
    straddle: true,
    pace: 0.01,
    random: createSeededRandom(1),
    hands: [
      {
        holeCards: { 0: 'club_13,diamond_13', 1: 'spade_14,heart_14' },
        board: 'club_14,heart_9,spade_5,diamond_3,club_10',
        secondBoard: 'heart_2,heart_3,heart_4,heart_13,spade_13',
        actions: { 0: ['call', 'allin'] },
      },
    ],
  })
  const moderatorDetails = { userId: 9, userName: 'Guest 9', realBalance: 500, practiceBalance: 0, isModerator: true }
  setup.accounts.signIn('s9', moderatorDetails)
  const player = await setup.connectPlayer(5)
  const moderator = await setup.connectPlayer(9)
  try {
    await playFirstHand(player, moderator)
    await sendOtherRequests(player)
    const seatedPlayer = setup.table.findPlayer(player.userId)!
    broadcastAvatar(setup.table, seatedPlayer)
    await playSecondHand(player, moderator, seatedPlayer)
    const received = [...player.received, ...moderator.received]
    return {
      requests: Object.entries(REQUESTS).map(([name, text]) => {
        const request = [...player.sentRequests, ...moderator.sentRequests].find(({ type }) => type === name)
        return { name, text, sent: { type: name, classObj: request?.fields }, response: request?.answer?.action }
      }),
      messages: [...new Set([...Object.keys(MESSAGES), ...received.map(({ action }) => action)])].map((name) => {
        const messages = received.filter(({ action }) => action === name)
        return {
          name,
          text: MESSAGES[name] ?? '',
          sent: { classObj: messages.find(isPreferredExample) ?? messages[0] },
        }
      }),
    }
  } finally {
    await setup.close()
  }
}

/** Returns whether a message is a good example: a street with a second board, or a turn of the receiver. */
const isPreferredExample = (message: TableMessage) =>
  message.action === 'RoundResponse'
    ? message.dealerCardsRit !== null
    : message.action === 'TimeRemainResponse' && message.userId === message.loggedInUserId

async function playFirstHand(player: TestPlayer, moderator: TestPlayer) {
  await player.send('ReservedRequest', { tableIndex: 1, reserve: true, ...room, latitude: '', longitude: '' })
  await player.send('JoinTableRequest', {
    tempBalance: '100',
    tableIndex: 1,
    autoBuyIn: false,
    buyIn: true,
    ...room,
  })
  const firstTurn = await waitForTurn(player)
  await moderator.send('WaitingListRequest', { ...room, add: true })
  await player.send('CheckRequest', room)
  const secondTurn = await waitForTurn(player, player.received.indexOf(firstTurn) + 1)
  await player.send('RaiseRequest', { ...room, betAmount: 4 })
  await player.send('AdvancedCheckUpdateAction', { ...room, checkKey: 5, betAmount: 4 })
  await waitForTurn(player, player.received.indexOf(secondTurn) + 1)
  await player.send('CallRequest', room)
  await moderator.waitFor('ReservedAutoResponse')
}

async function sendOtherRequests(player: TestPlayer) {
  await player.send('PlayerStatsRequest', { userId: 5, ...room })
  await player.send('GameStatisticsRequest', { userId: 5, tableId: 7 })
  await player.send('UsersProfitLossRequest', { userId: 5, tableId: 7 })
  await player.send('HandHistoryRequest', { ...room, handIndex: 1 })
  await player.send('TopupLoadRequest', { tableId: 7, override: 0, tableIndex: 1 })
  await player.send('TopupRequest', { tableId: 7, topupAmount: 20 })
  await player.send('ThemeEngineRequest', { userId: 5, themeEngineObject: { tableType: 2, soundType: 0 } })
  await player.send('StraddleRequest', { ...room, straddle: true })
  await player.send('AutoMuckRequest', { ...room, autoMuck: true })
  await player.send('PlayerNotesRequest', {
    ...room,
    userName: 'Guest 9',
    color: '#BB4562',
    message: 'Bluffs a lot',
  })
}

async function playSecondHand(player: TestPlayer, moderator: TestPlayer, seatedPlayer: Player) {
  const from = player.received.length
  await moderator.send('JoinTableRequest', { tempBalance: '80', tableIndex: 0, autoBuyIn: true, buyIn: true, ...room })
  await player.waitFor('StartGameResponse', undefined, from)
  await player.send('ShowCardRequest', {
    ...room,
    showCardNo1: 1,
    showCardNo2: 0,
    showCardNo3: 0,
    showCardNo4: 0,
    showCardNo5: 0,
    showCardNo6: 0,
  })
  await player.send('SmilyRequest', { smilyId: 3 })
  await player.send('ThrowObjectRequest', { fromSeatIndex: 1, toSeatIndex: 0, objectId: 2 })
  await player.send('ChatMessageRequest', { ...room, message: 'Nice hand' })
  await player.send('LoadChatRequest', { ...room, userId: 5 })
  await moderator.send('ChatManageRequest', { ...room, userId: 5, buttonType: 1, reason: 'Off topic' })
  await moderator.send('ChatManageRequest', { ...room, userId: 5, buttonType: 2, reason: 'Delete Chat', messageId: 1 })
  await moderator.send('ChatManageRequest', { ...room, userId: 5, buttonType: 3, reason: 'Muted Chat', MuteTime: 120 })
  const turn = await Promise.race([waitForTurn(player, from), waitForTurn(moderator, from)])
  await (turn.userId === player.userId ? player : moderator).send('FoldRequest', room)
  await player.waitFor('WinnerResponse', undefined, from)
  await player.send('SitoutRequest', { ...room, sitOut: true, type: 1 })
  // Only players who may have missed the blinds can choose between waiting for the big blind and posting one.
  seatedPlayer.waitsForBigBlind = true
  await player.send('waitBBStateRequest', { ...room, tableIndex: 1, status: 1, autoPostBBCheckBox: true })
  await player.send('StandRequest', { ...room, tableIndex: 1, isButtonTrigger: 1 })
  await player.waitFor('UserStandActionResponse', ({ userId }) => userId === 5)
  await player.send('QuitTableRequest', room)
  await player.send('BalanceRefreshRequest', { roomId: 1, mode: 'real' })
  moderator.socket.disconnect()
  await player.waitFor('StateChangeResponse')
}
