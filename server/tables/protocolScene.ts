import type { TableMessage } from '#poker/services/protocol/tableMessages'
import { seeded } from '../engine/seeded'
import { showFace } from './faces'
import type { Player } from './Player'
import { openTable, type Guest } from './testTable'

/** Why a client asks, in the order of the document. */
const REQUESTS: Record<string, string> = {
  InitRequest: 'Shows the table, and sends its messages from then on. Once per connection.',
  ReservedRequest: 'Holds a free seat for a buy-in; `reserve` false gives it back.',
  JoinTableRequest: 'Buys in at the held seat. Dealt in from the next hand.',
  CallRequest: 'Calls.',
  CheckRequest: 'Checks.',
  RaiseRequest:
    'Bets or raises. `betAmount` is what is added now: an amount from `scrollMinVal` to `scrollMaxVal`, less `roundBetAmount`.',
  FoldRequest: 'Folds.',
  StraddleRequest:
    'Puts a straddle in from now on, or no more, where the table has it: twice the big blind, before the cards.',
  AdvancedCheckUpdateAction:
    'Chooses ahead of the turn: 1 Fold, 2 Fold To Any, 3 Check, 4 Chk/Fold, 5 Call, 6 Call Any, -1 nothing. "Check" and "Call" lapse when the amount changes.',
  SitoutRequest: 'Sits out from the next hand on, or comes back.',
  StandRequest: 'Gets up from that seat, after the running hand if he is still in it.',
  QuitTableRequest:
    'Frees the seat and pays the stack back before it is acknowledged. Whoever still holds a hand stays in it, checks where that is free and folds where he would have to pay; his seat and his chips follow when it is over.',
  BalanceRefreshRequest: 'Asks for both balances.',
  WaitingListRequest: 'Joins or leaves the waiting list.',
  waitBBStateRequest: 'Comes in with the big blind (0) or at once (1).',
  TopupLoadRequest: 'Asks how many chips can be added.',
  TopupRequest: 'Adds chips; during a hand they wait until it is over.',
  ShowCardRequest: 'Shows single hole cards when the hand is over.',
  ChatMessageRequest: 'Says something.',
  LoadChatRequest: 'Asks for what was said.',
  ChatManageRequest: 'For moderators: 1 warns, 2 deletes a line, 3 mutes for so many seconds.',
  PlayerNotesRequest: 'Keeps a note about another player.',
  SmilyRequest: 'Shows an emoji over the own seat.',
  ThrowObjectRequest: 'Throws something at another seat.',
  PlayerStatsRequest: "Asks for a player's figures.",
  GameStatisticsRequest: 'Asks how the own visit to this table goes.',
  UsersProfitLossRequest: 'The same, under its other name.',
  HandHistoryRequest: 'Asks for a page of the own past hands, the latest first.',
  ThemeEngineRequest: 'Changes preferences.',
  AutoMuckRequest: 'Hides the own losing hands at a showdown.',
}

/** When a message comes. */
const MESSAGES: Record<string, string> = {
  InitResponse: 'The whole table as the receiver sees it.',
  UserSeatActionResponse:
    'A seat is held. `header` 101: balance too low, 102: taken, 104: see `message`. `actionPerformed` may also be "reservedtimeraction" (starts the own countdown), "reservedcancelaction" (free again), "sitaction" and "backaction".',
  JoinTableResponse: 'The own buy-in; `errorCode` other than 0: refused, and the seat is free again.',
  UserJoinActionResponse: 'Somebody has sat down, or has new chips.',
  AvatarResponse: 'A player has chosen another picture.',
  StartGameResponse: 'A deal, for whoever has a seat. The blinds are in front already.',
  SpectatorResponse: 'The same deal for whoever looks on.',
  TimeRemainResponse:
    'A turn begins, or the time bank opens (`extraTime`). It is the own one when `userId` is `loggedInUserId`; `showList` then says what can be done.',
  UserButtonActionResponse: 'A player has acted.',
  RoundResponse: 'The bets are swept and the next street is dealt.',
  FlipCardResponse: 'Nobody can bet any more: the hands are turned up.',
  WinnerResponse:
    'The pots are paid. An item of `handWinResults` is share, pot, seat, user, stack after it, hand, second board.',
  ResetResponse: 'The table is cleared.',
  SitOutResponse: 'A player sits out from the next hand on, or is back.',
  StateChangeResponse: "A player's connection: 2 lost, 0 back.",
  UserStandActionResponse:
    'A seat is free. `eligibileToPlay` 1: out of chips, a new buy-in follows; 2: not with this balance.',
  WaitingListResponse: 'The table is full or has room again, or the list has changed.',
  ReservedAutoResponse: 'A seat has come free for the receiver, who waited; its reservation follows.',
  WaitBBStateResponse: 'How a player comes in.',
  BalanceRefreshResponse: 'Both balances.',
  TopupLoadResponse: 'What can be added. `errorCode` 102: balance too low, 103: stack full.',
  TopupResponse: 'What has become of a top-up.',
  ShowCardResponse: 'The cards that will be shown.',
  ChatMessageResponse: 'A line of the chat.',
  LoadChatResponse: 'The chat so far.',
  WarnResponse: 'A moderator warns a player.',
  DeleteResponse: 'The chat after a line was deleted.',
  MuteResponse: 'The receiver may not write for a while.',
  PlayerNotesResponse: "All of the receiver's notes.",
  SmilyResponse: 'An emoji.',
  ThrowObjectResponse: 'Something flies from seat to seat.',
  PlayerStatsResponse: 'Percentages, and the number of hands.',
  GameStatisticsResponse: 'The own visit, and how everybody seated does.',
  UserProfitLossResponse: 'The same, under its other name.',
  HandHistoryResponse: 'A page of past hands.',
  ThemeEngineResponse: 'The preferences as they are now.',
}

export type Example = { name: string; text: string; sent: object; answer?: string }

const room = { roomId: 7 }
const turnOf = (guest: Guest, from = 0) =>
  guest.next('TimeRemainResponse', ({ userId }) => userId === guest.userId, from)

/** Two guests do everything once at a real table, so that the document shows what is really sent. */
export async function playScene(): Promise<{ requests: Example[]; messages: Example[] }> {
  const opened = await openTable({
    maxPlayers: 2,
    bots: 1,
    runItTwice: true,
    straddle: true,
    pace: 0.01,
    chance: seeded(1),
    hands: [
      {
        holeCards: { 0: 'club_13,diamond_13', 1: 'spade_14,heart_14' },
        board: 'club_14,heart_9,spade_5,diamond_3,club_10',
        secondBoard: 'heart_2,heart_3,heart_4,heart_13,spade_13',
        actions: { 0: ['call', 'allin'] },
      },
    ],
  })
  const moderator = { userId: 9, userName: 'Guest 9', realBalance: 500, practiceBalance: 0, isModerator: true }
  opened.accounts.signIn('s9', moderator)
  const guest = await opened.guest(5)
  const other = await opened.guest(9)
  try {
    await playFirstHand(guest, other)
    await askForEverything(guest)
    const player = opened.table.playerOf(guest.userId)!
    showFace(opened.table, player)
    await playSecondHand(guest, other, player)
    const all = [...guest.heard, ...other.heard]
    return {
      requests: Object.entries(REQUESTS).map(([name, text]) => {
        const asked = [...guest.asked, ...other.asked].find(({ type }) => type === name)
        return { name, text, sent: { type: name, classObj: asked?.fields }, answer: asked?.answer?.action }
      }),
      messages: [...new Set([...Object.keys(MESSAGES), ...all.map(({ action }) => action)])].map((name) => {
        const heard = all.filter(({ action }) => action === name)
        return { name, text: MESSAGES[name] ?? '', sent: { classObj: heard.find(isTelling) ?? heard[0] } }
      }),
    }
  } finally {
    await opened.close()
  }
}

/** Of several alike the one that says most. */
const isTelling = (message: TableMessage) =>
  message.action === 'RoundResponse'
    ? message.dealerCardsRit !== null
    : message.action === 'TimeRemainResponse' && message.userId === message.loggedInUserId

async function playFirstHand(guest: Guest, other: Guest) {
  await guest.ask('ReservedRequest', { tableIndex: 1, reserve: true, ...room, latitude: '', longitude: '' })
  await guest.ask('JoinTableRequest', { tempBalance: '100', tableIndex: 1, autoBuyIn: false, buyIn: true, ...room })
  const first = await turnOf(guest)
  await other.ask('WaitingListRequest', { ...room, add: true })
  await guest.ask('CheckRequest', room)
  const second = await turnOf(guest, guest.heard.indexOf(first) + 1)
  await guest.ask('RaiseRequest', { ...room, betAmount: 4 })
  await guest.ask('AdvancedCheckUpdateAction', { ...room, checkKey: 5, betAmount: 4 })
  await turnOf(guest, guest.heard.indexOf(second) + 1)
  await guest.ask('CallRequest', room)
  await other.next('ReservedAutoResponse')
}

async function askForEverything(guest: Guest) {
  await guest.ask('PlayerStatsRequest', { userId: 5, ...room })
  await guest.ask('GameStatisticsRequest', { userId: 5, tableId: 7 })
  await guest.ask('UsersProfitLossRequest', { userId: 5, tableId: 7 })
  await guest.ask('HandHistoryRequest', { ...room, handIndex: 1 })
  await guest.ask('TopupLoadRequest', { tableId: 7, override: 0, tableIndex: 1 })
  await guest.ask('TopupRequest', { tableId: 7, topupAmount: 20 })
  await guest.ask('ThemeEngineRequest', { userId: 5, themeEngineObject: { tableType: 2, soundType: 0 } })
  await guest.ask('StraddleRequest', { ...room, straddle: true })
  await guest.ask('AutoMuckRequest', { ...room, autoMuck: true })
  await guest.ask('PlayerNotesRequest', { ...room, userName: 'Guest 9', color: '#BB4562', message: 'Bluffs a lot' })
}

async function playSecondHand(guest: Guest, other: Guest, player: Player) {
  const from = guest.heard.length
  await other.ask('JoinTableRequest', { tempBalance: '80', tableIndex: 0, autoBuyIn: true, buyIn: true, ...room })
  await guest.next('StartGameResponse', undefined, from)
  await guest.ask('ShowCardRequest', {
    ...room,
    showCardNo1: 1,
    showCardNo2: 0,
    showCardNo3: 0,
    showCardNo4: 0,
    showCardNo5: 0,
    showCardNo6: 0,
  })
  await guest.ask('SmilyRequest', { smilyId: 3 })
  await guest.ask('ThrowObjectRequest', { fromSeatIndex: 1, toSeatIndex: 0, objectId: 2 })
  await guest.ask('ChatMessageRequest', { ...room, message: 'Nice hand' })
  await guest.ask('LoadChatRequest', { ...room, userId: 5 })
  await other.ask('ChatManageRequest', { ...room, userId: 5, buttonType: 1, reason: 'Off topic' })
  await other.ask('ChatManageRequest', { ...room, userId: 5, buttonType: 2, reason: 'Delete Chat', messageId: 1 })
  await other.ask('ChatManageRequest', { ...room, userId: 5, buttonType: 3, reason: 'Muted Chat', MuteTime: 120 })
  const turn = await Promise.race([turnOf(guest, from), turnOf(other, from)])
  await (turn.userId === guest.userId ? guest : other).ask('FoldRequest', room)
  await guest.next('WinnerResponse', undefined, from)
  await guest.ask('SitoutRequest', { ...room, sitOut: true, type: 1 })
  // Only whoever has missed a deal may choose.
  player.waitsForBigBlind = true
  await guest.ask('waitBBStateRequest', { ...room, tableIndex: 1, status: 1, autoPostBBCheckBox: true })
  await guest.ask('StandRequest', { ...room, tableIndex: 1, isButtonTrigger: 1 })
  await guest.next('UserStandActionResponse', ({ userId }) => userId === 5)
  await guest.ask('QuitTableRequest', room)
  await guest.ask('BalanceRefreshRequest', { roomId: 1, mode: 'real' })
  other.socket.disconnect()
  await guest.next('StateChangeResponse')
}
