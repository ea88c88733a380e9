import type {
  FlipCardResponse,
  PotOrder,
  RoundResponse,
  SpectatorResponse,
  StartGameResponse,
  TimeRemainResponse,
  TimerFields,
  UserButtonActionResponse,
  WinnerResponse,
} from '#poker/services/protocol/hand'
import { centsToMoney, type Account } from '../accounts'
import { getBettingOptions, getPlayerAtSeat, getRemainingPlayers, getPotSize, type ActionName } from '../engine/betting'
import { toCardCodes, createHiddenCardCodes, HIDDEN_CARD } from '../engine/cards'
import { getCurrentHandName } from '../engine/handRank'
import { splitBetweenBoards, type Pot } from '../engine/pots'
import { getCollectedPots, type Showdown } from '../engine/showdown'
import type { CashTable } from './CashTable'
import { getPreActionCheckboxes, getBetPresets, getPreActionSelection, getActionButtons } from './actionOptions'
import { getBoard, findHandPlayer, getSecondBoard, type Play, type Turn } from './Play'
import { getPostBigBlindFields } from './Player'
import { createSeatDetails } from './seatRecord'

/** A running hand and its table. */
export type HandContext = { table: CashTable; play: Play }

const toPotOrder = (pots: readonly Pot[]): PotOrder =>
  Object.fromEntries(pots.map((pot, place) => [place, centsToMoney(pot.amount)]))

/** Returns the collected pots, main pot first. If the hand is run twice, each board gets half of each pot. */
export function getPotOrders({ hand, sharedCards }: Play): { potBetOrder: PotOrder; potBetOrderRit: PotOrder } {
  const pots = getCollectedPots(hand)
  if (sharedCards === null) return { potBetOrder: toPotOrder(pots), potBetOrderRit: {} }
  const [first, second] = splitBetweenBoards(pots)
  return { potBetOrder: toPotOrder(first), potBetOrderRit: toPotOrder(second) }
}

/** Returns the message for a new deal: with the receiver's cards if they have a seat, otherwise for spectators. */
export function createDealMessage(
  { table, play }: HandContext,
  account: Account,
): StartGameResponse | SpectatorResponse {
  const { userId } = account
  const player = table.findPlayer(userId)
  const own = findHandPlayer(play, player)
  const deal = {
    playGroupId: play.id,
    gameType: table.options.lobbyId,
    details: createSeatDetails(
      table,
      table.players.filter(({ reservation }) => !reservation),
      userId,
    ),
    smallBlind: centsToMoney(play.hand.stakes.smallBlind),
    bigBlind: centsToMoney(play.hand.stakes.bigBlind),
    ante: centsToMoney(play.hand.stakes.ante ?? 0),
    totalPotAmount: centsToMoney(getPotSize(play.hand)),
    playerCards: own ? toCardCodes(own.cards) : '',
    ...table.tournament?.getDealFields(account),
  }
  if (!player || player.reservation) return { action: 'SpectatorResponse', ...deal }
  return {
    action: 'StartGameResponse',
    ...deal,
    availableExtraTime: player.timeBank,
    showCardDetails: {},
    ...getPostBigBlindFields(player),
    sitOut: player.isSitOut,
    playing: own !== undefined,
    playerInGame: true,
  }
}

/** Returns the name of the receiver's current hand, or null if they have no cards. */
export function getHandStrength({ table, play }: HandContext, userId: number): string | null {
  const own = findHandPlayer(play, table.findPlayer(userId))
  return own && !own.folded ? getCurrentHandName(own.cards, getBoard(play)) : null
}

export const secondsLeft = (turn: Turn) => Math.max(0, Math.ceil(turn.seconds - (Date.now() - turn.startedAt) / 1000))

/** Returns the fields for the current turn, with the actions or pre-actions that the receiver can choose. */
export function createTimerFields(
  { table, play }: HandContext,
  turn: Turn,
  { userId, preferences }: Account,
): TimerFields {
  const { hand } = play
  const acting = play.dealt.get(turn.player.seat)!
  const receiver = table.findPlayer(userId)
  const own = findHandPlayer(play, receiver)
  // Players who sit out in a tournament have cards too, but no pre-actions, because their turns are always passed.
  const isWaiting = own !== undefined && own !== turn.player && !receiver!.isSitOut
  return {
    timerInitiator: 1,
    tableIndex: acting.seat,
    userId: acting.account.userId,
    loggedInUserId: userId,
    playing: own !== undefined,
    playerInGame: own !== undefined,
    timeCounter: secondsLeft(turn),
    totalTimerValue: turn.seconds,
    turnRound: hand.round,
    callAmount: centsToMoney(getBettingOptions(hand, turn.player).callAmount),
    showList: getActionButtons(hand, turn.player),
    advancedCheckbox: isWaiting ? getPreActionCheckboxes(hand, own) : null,
    advancedSelection: isWaiting ? getPreActionSelection(hand, own, receiver!) : 0,
    handStrength: getHandStrength({ table, play }, userId),
    customBet: getBetPresets(hand, turn.player, preferences),
    extraTime: turn.isExtraTime,
    disconnectExtraTime: false,
    availableExtraTime: acting.timeBank,
  }
}

export const createTimerMessage = (running: HandContext, turn: Turn, account: Account): TimeRemainResponse => ({
  action: 'TimeRemainResponse',
  playGroupId: running.play.id,
  ...createTimerFields(running, turn, account),
})

const ACTION_NAMES = {
  Fold: 'foldaction',
  Check: 'checkaction',
  Call: 'callaction',
  Bet: 'raisedaction',
  Raise: 'raisedaction',
} as const

/** Returns the message for a player's action. An all-in is named as a raise or a call, depending on its effect. */
export function createActionMessage({ play }: HandContext, seat: number, action: ActionName, raised: boolean) {
  const player = play.dealt.get(seat)!
  const place = findHandPlayer(play, player)!
  const message: UserButtonActionResponse = {
    action: 'UserButtonActionResponse',
    playGroupId: play.id,
    tableIndex: seat,
    userId: player.account.userId,
    actionPerformed: action,
    actionName: action === 'AllIn' ? (raised ? 'raisedaction' : 'callaction') : ACTION_NAMES[action],
    betAmount: centsToMoney(place.bet),
    tempBetBalance: centsToMoney(place.stack),
    potAmount: centsToMoney(getPotSize(play.hand)),
    availableExtraTime: player.timeBank,
  }
  return message
}

const getShowCardSize = ({ sharedCards }: Play) => (sharedCards === null ? 0 : 5 - sharedCards)
const ROUND_NAMES = ['FLOP', 'FLOP', 'TURN', 'RIVER'] as const

/** Returns the cards on the board. If there is a second board, it's only shown on the river, all at once. */
export const createBoardFields = (play: Play) => ({
  dealerCards: toCardCodes(getBoard(play)) || null,
  dealerCardsRit: play.hand.round === 3 && play.sharedCards !== null ? toCardCodes(getSecondBoard(play)!) : null,
  showCardSize: getShowCardSize(play),
})

export const createRoundMessage = (play: Play): RoundResponse => ({
  action: 'RoundResponse',
  playGroupId: play.id,
  dealerRoundName: ROUND_NAMES[play.hand.round]!,
  ...createBoardFields(play),
  dealerWinCards: '',
  runItTwice: play.sharedCards !== null,
  potAmount: centsToMoney(getPotSize(play.hand)),
  ...getPotOrders(play),
})

export const createFlipMessage = (play: Play): FlipCardResponse => ({
  action: 'FlipCardResponse',
  playGroupId: play.id,
  flipPlayerCards: Object.fromEntries(
    getRemainingPlayers(play.hand).map(({ seat, cards }, place) => [
      place,
      { userId: play.dealt.get(seat)!.account.userId, playersCards: toCardCodes(cards) },
    ]),
  ),
})

/** Returns the hands of players who chose to show single cards. Their other cards stay hidden from opponents. */
function getShownCardDetails({ dealt, hand }: Play, shown: ReadonlySet<number>, receiver: number) {
  const showing = [...dealt.values()].filter(({ seat, shownCards }) => shownCards.length > 0 && !shown.has(seat))
  return Object.fromEntries(
    showing.map(({ seat, account, shownCards }) => {
      const { cards } = getPlayerAtSeat(hand, seat)
      const isOpen = (place: number) => account.userId === receiver || shownCards.includes(place + 1)
      const codes = cards.map((card, place) => (isOpen(place) ? toCardCodes([card]) : HIDDEN_CARD))
      const marks = cards.map((_, place) => (shownCards.includes(place + 1) ? 1 : 0))
      return [account.userId, `${codes.join(',')}~${marks.join(',')}`]
    }),
  )
}

/** Returns the message with the result of the hand. `shown` contains the seats whose cards all players see. */
export function createWinnerMessage(
  { table, play }: HandContext,
  result: Showdown,
  shown: ReadonlySet<number>,
  receiver: number,
): WinnerResponse {
  const { shares, boards } = result
  const { hand, dealt } = play
  const [first, second] = boards
  const isContested = getRemainingPlayers(hand).length > 1
  const winner = dealt.get(shares[0]!.seat)!
  const profitOf = (board: typeof first) =>
    Object.fromEntries(
      [...board!.profit].filter(([seat]) => dealt.has(seat)).map(([seat, net]) => [seat, centsToMoney(net)]),
    )
  const winningCards = (board: typeof first) => {
    const cards = new Set(board!.winningCards)
    const inHands = getRemainingPlayers(hand).flatMap((player) => player.cards.filter((card) => cards.delete(card)))
    return { onBoard: toCardCodes([...cards]), inHands: toCardCodes(inHands) }
  }
  const won = winningCards(first)
  const message: WinnerResponse = {
    action: 'WinnerResponse',
    roomId: table.roomId,
    playGroupId: play.id,
    userId: winner.account.userId,
    tableIndex: winner.seat,
    winType: isContested ? shares[0]!.hand : 'Last player in',
    potAmount: centsToMoney(getPotSize(hand)),
    runItTwice: second !== undefined,
    ...createBoardFields(play),
    dealerWinCards: isContested ? won.onBoard : toCardCodes(getBoard(play)),
    userWinCards: isContested ? won.inHands : '',
    otherDetails: Object.fromEntries(
      [...dealt.values()].map(({ seat, account, stack }, place) => {
        const { cards } = getPlayerAtSeat(hand, seat)
        const playersCards = shown.has(seat) ? toCardCodes(cards) : createHiddenCardCodes(cards.length)
        return [place, { userId: account.userId, playersCards, tempBetBalance: centsToMoney(stack) }]
      }),
    ),
    showCardDetails: getShownCardDetails(play, shown, receiver),
    handWinResults: shares
      .map(({ amount, pot, seat, stack, hand: name, secondBoard }) => {
        const { userId } = dealt.get(seat)!.account
        return [centsToMoney(amount), pot, seat, userId, centsToMoney(stack), name, secondBoard ? 1 : 0].join(',')
      })
      .join('|'),
    gameProfit: profitOf(first),
    bountyWinnersDetails: table.tournament?.getBounties(play, result),
  }
  if (!second) return message
  const wonSecond = winningCards(second)
  return {
    ...message,
    dealerWinCardsRit: wonSecond.onBoard,
    userWinCardsRit: wonSecond.inHands,
    gameProfitRit: profitOf(second),
  }
}
