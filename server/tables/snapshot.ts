import type { InitResponse } from '#poker/services/protocol/initResponse'
import { BET_OPTIONS, centsToMoney, type Account } from '../accounts'
import { getPotSize } from '../engine/betting'
import { toCardCodes } from '../engine/cards'
import type { CashTable } from './CashTable'
import { createBoardFields, getPotOrders, getHandStrength, createTimerFields } from './handMessages'
import { findHandPlayer } from './Play'
import { getPostBigBlindFields } from './Player'
import { getLastAction, createSeatRecord } from './seatRecord'
import { getWaitingListState } from './waitingList'

const NO_CARDS = { dealerCards: null, dealerCardsRit: null, showCardSize: 0 }
const NO_POTS = { potBetOrder: {}, potBetOrderRit: {} }

/** Returns a snapshot of the table for one player. Between hands, and while a winner is shown, it contains no cards. */
export function createTableSnapshot(table: CashTable, account: Account): InitResponse {
  const { options, players } = table
  const { smallBlind, bigBlind, ante = 0 } = table.play?.hand.stakes ?? table.stakes
  const { userId, preferences, avatarNumber, notes } = account
  const play = table.play && !table.play.isSettled ? table.play : null
  const context = play && { table, play }
  const player = table.findPlayer(userId)
  const ownHand = findHandPlayer(play, player)
  const { customBet, ...theme } = preferences
  const waitingListState = getWaitingListState(table, account)
  return {
    action: 'InitResponse',
    roomId: table.roomId,
    gameType: options.lobbyId,
    userId,
    initUniqueId: play ? String(play.id) : '',
    playGroupId: play?.id ?? 0,
    messageId: 0,
    status: 0,
    maxPlayers: options.maxPlayers,
    tournamentName: options.name,
    miniGameName: table.variant.name,
    smallBlind: centsToMoney(smallBlind),
    bigBlind: centsToMoney(bigBlind),
    ante: centsToMoney(ante),
    playerHandTime: table.turnSeconds,
    extraTime: table.timeBankSeconds,
    runItTwiceTable: options.runItTwice ? 1 : 0,
    isStraddle: options.straddle ? 1 : 0,
    straddleCheckBox: player?.straddles ?? false,
    anonymousTable: options.anonymous ? 1 : 0,
    playerType: account.isModerator ? 5 : 0,
    chatBlock: 0,
    isGeoRestrict: options.requiresLocation ? 1 : 0,
    isDealMaking: false,
    addonButtonShow: false,
    addon: false,
    rebuyIn: false,
    doubleRebuyIn: false,
    autoAddonChecked: false,
    autoRebuyChecked: false,
    autoDoubleRebuyChecked: false,

    spectators: {
      details: Object.fromEntries(
        players.map((other, index) => [
          index,
          { ...createSeatRecord(table, other, userId), lastAction: getLastAction(table, other) },
        ]),
      ),
      ...(play ? createBoardFields(play) : NO_CARDS),
      dealerWinCards: null,
      dealerWinCardsRit: null,
    },
    potAmount: play ? centsToMoney(getPotSize(play.hand)) : 0,
    // There are no separate pots until the first bets are collected, even if there are antes.
    ...(play && play.hand.round > 0 ? getPotOrders(play) : NO_POTS),

    playerCards: ownHand ? toCardCodes(ownHand.cards) : '',
    playing: ownHand !== undefined,
    playerInGame: !!player && !player.reservation,
    sitOut: !!player && (player.isSitOut || player.sitsOutNext),
    // Omitted when players are all in, because no more turns follow that would update it while the board is dealt.
    handStrength: context && !play.isFlipped ? getHandStrength(context, userId) : null,
    showCardDetails: Object.fromEntries((ownHand ? player!.shownCards : []).map((card) => [`card${card}`, 1])),
    availableExtraTime: player?.timeBank ?? table.timeBankSeconds,
    ...(player ? getPostBigBlindFields(player) : { autoPostBB: 0, autoPostBBButtonClicked: false }),
    balance: centsToMoney(account.getBalance(table.balanceType)),
    minBuyIn: options.minBuyIn,
    maxBuyIn: options.maxBuyIn,
    buyInChange: 0,
    antiBankingTime: options.antiBankingMinutes ?? 0,
    reservedTimer: table.reservationSeconds,
    waitingList: waitingListState.isButtonShown,
    joinWaitList: waitingListState.canJoin,
    waitingListUserId: waitingListState.waitingListUserId,
    autoMuck: preferences.autoMuck,
    players: notes,

    themeEngineObject: { ...theme, avatarNumber },
    customBet,
    customBetOptions: BET_OPTIONS,
    ...(context && play?.turn ? { timerResponse: createTimerFields(context, play.turn, account) } : {}),
    ...table.tournament?.getSnapshotFields(account),
  }
}
