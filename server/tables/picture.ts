import type { InitResponse } from '#poker/services/protocol/initResponse'
import { BET_OPTIONS, inMoney, type Account } from '../accounts'
import { potOf } from '../engine/betting'
import { cardCodes } from '../engine/cards'
import type { CashTable } from './CashTable'
import { boardFields, potOrders, strengthOf, timerFields } from './handMessages'
import { handOf } from './Play'
import { entryOffer } from './Player'
import { lastActionOf, seatRecord } from './seatRecord'
import { waitingState } from './waitingList'

const NO_CARDS = { dealerCards: null, dealerCardsRit: null, showCardSize: 0 }
const NO_POTS = { potBetOrder: {}, potBetOrderRit: {} }

/** The whole table as one player sees it now; between hands, and while the winner is shown, it is empty of cards. */
export function initResponse(table: CashTable, account: Account): InitResponse {
  const { options, players } = table
  const { smallBlind, bigBlind, ante = 0 } = table.play?.hand.stakes ?? table.stakes
  const { userId, preferences, avatarNumber, notes } = account
  const play = table.play && !table.play.isSettled ? table.play : null
  const running = play && { table, play }
  const player = table.playerOf(userId)
  const own = handOf(play, player)
  const { customBet, ...theme } = preferences
  const waiting = waitingState(table, account)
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
    smallBlind: inMoney(smallBlind),
    bigBlind: inMoney(bigBlind),
    ante: inMoney(ante),
    playerHandTime: table.turnSeconds,
    extraTime: table.timeBankSeconds,
    runItTwiceTable: options.runItTwice ? 1 : 0,
    isStraddle: options.straddle ? 1 : 0,
    straddleCheckBox: player?.straddles ?? false,
    anonymousTable: options.anonymous ? 1 : 0,
    playerType: account.isModerator ? 5 : 0,
    chatBlock: 0,
    isGeoRestrict: options.asksForPlace ? 1 : 0,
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
        players.map((other, place) => [
          place,
          { ...seatRecord(table, other, userId), lastAction: lastActionOf(table, other) },
        ]),
      ),
      ...(play ? boardFields(play) : NO_CARDS),
      dealerWinCards: null,
      dealerWinCardsRit: null,
    },
    potAmount: play ? inMoney(potOf(play.hand)) : 0,
    // Antes lie in the pot as a whole until the first bets are swept.
    ...(play && play.hand.round > 0 ? potOrders(play) : NO_POTS),

    playerCards: own ? cardCodes(own.cards) : '',
    playing: own !== undefined,
    playerInGame: !!player && !player.reservation,
    sitOut: !!player && (player.isSitOut || player.sitsOutNext),
    // Once all are in no turn will name it again while the cards come.
    handStrength: running && !play.isFlipped ? strengthOf(running, userId) : null,
    showCardDetails: Object.fromEntries((own ? player!.shownCards : []).map((card) => [`card${card}`, 1])),
    availableExtraTime: player?.timeBank ?? table.timeBankSeconds,
    ...(player ? entryOffer(player) : { autoPostBB: 0, autoPostBBButtonClicked: false }),
    balance: inMoney(account.balance(table.purse)),
    minBuyIn: options.minBuyIn,
    maxBuyIn: options.maxBuyIn,
    buyInChange: 0,
    antiBankingTime: options.antiBankingMinutes ?? 0,
    reservedTimer: table.reservationSeconds,
    waitingList: waiting.button,
    joinWaitList: waiting.canJoin,
    waitingListUserId: waiting.waitingListUserId,
    autoMuck: preferences.autoMuck,
    players: notes,

    themeEngineObject: { ...theme, avatarNumber },
    customBet,
    customBetOptions: BET_OPTIONS,
    ...(running && play?.turn ? { timerResponse: timerFields(running, play.turn, account) } : {}),
    ...table.tournament?.pictureFields(account),
  }
}
