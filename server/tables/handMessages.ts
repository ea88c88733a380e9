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
import { getPreActionCheckboxes, getBetPresets, refreshPreActionSelection, getActionButtons } from './actionOptions'
import { getBoard, findHandPlayer, getSecondBoard, type Play, type Turn } from './Play'
import { getPostBigBlindFields } from './Player'
import { createSeatDetails } from './seatRecord'

/** A running hand and its table. */
export type HandContext = { table: CashTable; play: Play }

const toPotOrder = (pots: readonly Pot[]): PotOrder =>
  Object.fromEntries(pots.map((pot, index) => [index, centsToMoney(pot.amount)]))

/** Returns the collected pots, main pot first. If the hand is run twice, each board gets half of each pot. */
export function getPotOrders({ hand, sharedCards }: Play): { potBetOrder: PotOrder; potBetOrderRit: PotOrder } {
  const pots = getCollectedPots(hand)
  if (sharedCards === null) return { potBetOrder: toPotOrder(pots), potBetOrderRit: {} }
  const [first, second] = splitBetweenBoards(pots)
  return { potBetOrder: toPotOrder(first), potBetOrderRit: toPotOrder(second) }
}

/** Returns the message that starts a hand. Players with a seat and spectators get different ones. */
export function createDealMessage(
  { table, play }: HandContext,
  account: Account,
): StartGameResponse | SpectatorResponse {
  const { userId } = account
  const player = table.findPlayer(userId)
  const ownHand = findHandPlayer(play, player)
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
    playerCards: ownHand ? toCardCodes(ownHand.cards) : '',
    ...table.tournament?.getHandStartFields(account),
  }
  if (!player || player.reservation) return { action: 'SpectatorResponse', ...deal }
  return {
    action: 'StartGameResponse',
    ...deal,
    availableExtraTime: player.timeBank,
    showCardDetails: {},
    ...getPostBigBlindFields(player),
    sitOut: player.isSitOut,
    playing: ownHand !== undefined,
    playerInGame: true,
  }
}

/** Returns the name of the receiver's current hand, or null if they have no cards or have folded. */
export function getHandStrength({ table, play }: HandContext, userId: number): string | null {
  const ownHand = findHandPlayer(play, table.findPlayer(userId))
  return ownHand && !ownHand.folded ? getCurrentHandName(ownHand.cards, getBoard(play)) : null
}

export const secondsLeft = (turn: Turn) =>
  Math.max(0, Math.ceil(turn.seconds - (performance.now() - turn.startedAt) / 1000))

/**
 * Returns the fields for the current turn: the acting player's actions and, if the receiver is waiting to act, their
 * pre-actions. Discards the receiver's pre-action if it no longer applies.
 */
export function createTimerFields(
  { table, play }: HandContext,
  turn: Turn,
  { userId, preferences }: Account,
): TimerFields {
  const { hand } = play
  const acting = play.dealtPlayers.get(turn.player.seat)!
  const receiver = table.findPlayer(userId)
  const ownHand = findHandPlayer(play, receiver)
  // Players who sit out in a tournament have cards too, but no pre-actions, because the server acts for them.
  const isWaiting = ownHand !== undefined && ownHand !== turn.player && !receiver!.isSitOut
  return {
    timerInitiator: 1,
    tableIndex: acting.seat,
    userId: acting.account.userId,
    loggedInUserId: userId,
    playing: ownHand !== undefined,
    playerInGame: ownHand !== undefined,
    timeCounter: secondsLeft(turn),
    totalTimerValue: turn.seconds,
    turnRound: hand.round,
    callAmount: centsToMoney(getBettingOptions(hand, turn.player).callAmount),
    showList: getActionButtons(hand, turn.player),
    advancedCheckbox: isWaiting ? getPreActionCheckboxes(hand, ownHand) : null,
    advancedSelection: isWaiting ? refreshPreActionSelection(hand, ownHand, receiver!) : 0,
    handStrength: getHandStrength({ table, play }, userId),
    customBet: getBetPresets(hand, turn.player, preferences),
    extraTime: turn.isExtraTime,
    disconnectExtraTime: false,
    availableExtraTime: acting.timeBank,
  }
}

export const createTimerMessage = (context: HandContext, turn: Turn, account: Account): TimeRemainResponse => ({
  action: 'TimeRemainResponse',
  playGroupId: context.play.id,
  ...createTimerFields(context, turn, account),
})

const ACTION_NAMES = {
  Fold: 'foldaction',
  Check: 'checkaction',
  Call: 'callaction',
  Bet: 'raisedaction',
  Raise: 'raisedaction',
} as const

/**
 * Returns the message for a player's action. In `actionName`, an all-in is a raise or a call, depending on its effect.
 */
export function createActionMessage({ play }: HandContext, seat: number, action: ActionName, isRaise: boolean) {
  const player = play.dealtPlayers.get(seat)!
  const handPlayer = findHandPlayer(play, player)!
  const message: UserButtonActionResponse = {
    action: 'UserButtonActionResponse',
    playGroupId: play.id,
    tableIndex: seat,
    userId: player.account.userId,
    actionPerformed: action,
    actionName: action === 'AllIn' ? (isRaise ? 'raisedaction' : 'callaction') : ACTION_NAMES[action],
    betAmount: centsToMoney(handPlayer.bet),
    tempBetBalance: centsToMoney(handPlayer.stack),
    potAmount: centsToMoney(getPotSize(play.hand)),
    availableExtraTime: player.timeBank,
  }
  return message
}

const countUnsharedCards = ({ sharedCards }: Play) => (sharedCards === null ? 0 : 5 - sharedCards)
const ROUND_NAMES = ['FLOP', 'FLOP', 'TURN', 'RIVER'] as const

/** Returns the cards on the board. A second board is only shown on the river, with all its cards at once. */
export const createBoardFields = (play: Play) => ({
  dealerCards: toCardCodes(getBoard(play)) || null,
  dealerCardsRit: play.hand.round === 3 && play.sharedCards !== null ? toCardCodes(getSecondBoard(play)!) : null,
  showCardSize: countUnsharedCards(play),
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
    getRemainingPlayers(play.hand).map(({ seat, cards }, index) => [
      index,
      { userId: play.dealtPlayers.get(seat)!.account.userId, playersCards: toCardCodes(cards) },
    ]),
  ),
})

/** Returns the hands of players who chose to show single cards. Their other cards stay hidden from opponents. */
function getShownCardDetails({ dealtPlayers, hand }: Play, shownSeats: ReadonlySet<number>, receiverId: number) {
  const showing = [...dealtPlayers.values()].filter(
    ({ seat, shownCards }) => shownCards.length > 0 && !shownSeats.has(seat),
  )
  return Object.fromEntries(
    showing.map(({ seat, account, shownCards }) => {
      const { cards } = getPlayerAtSeat(hand, seat)
      const isVisible = (index: number) => account.userId === receiverId || shownCards.includes(index + 1)
      const codes = cards.map((card, index) => (isVisible(index) ? toCardCodes([card]) : HIDDEN_CARD))
      const marks = cards.map((_, index) => (shownCards.includes(index + 1) ? 1 : 0))
      return [account.userId, `${codes.join(',')}~${marks.join(',')}`]
    }),
  )
}

/** Returns the message with the result of the hand. `shownSeats` are the seats whose cards all players see. */
export function createWinnerMessage(
  { table, play }: HandContext,
  result: Showdown,
  shownSeats: ReadonlySet<number>,
  receiverId: number,
): WinnerResponse {
  const { shares, boards } = result
  const { hand, dealtPlayers } = play
  const [first, second] = boards
  const isContested = getRemainingPlayers(hand).length > 1
  const winner = dealtPlayers.get(shares[0]!.seat)!
  const getProfitBySeat = (board: typeof first) =>
    Object.fromEntries(
      [...board!.profit].filter(([seat]) => dealtPlayers.has(seat)).map(([seat, cents]) => [seat, centsToMoney(cents)]),
    )
  const splitWinningCards = (board: typeof first) => {
    const cards = new Set(board!.winningCards)
    const inHands = getRemainingPlayers(hand).flatMap((player) => player.cards.filter((card) => cards.delete(card)))
    return { onBoard: toCardCodes([...cards]), inHands: toCardCodes(inHands) }
  }
  const firstWinningCards = splitWinningCards(first)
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
    dealerWinCards: isContested ? firstWinningCards.onBoard : toCardCodes(getBoard(play)),
    userWinCards: isContested ? firstWinningCards.inHands : '',
    otherDetails: Object.fromEntries(
      [...dealtPlayers.values()].map(({ seat, account, stack }, index) => {
        const { cards } = getPlayerAtSeat(hand, seat)
        const playersCards = shownSeats.has(seat) ? toCardCodes(cards) : createHiddenCardCodes(cards.length)
        return [index, { userId: account.userId, playersCards, tempBetBalance: centsToMoney(stack) }]
      }),
    ),
    showCardDetails: getShownCardDetails(play, shownSeats, receiverId),
    handWinResults: shares
      .map(({ amount, pot, seat, stack, hand: name, isSecondBoard }) => {
        const { userId } = dealtPlayers.get(seat)!.account
        return [centsToMoney(amount), pot, seat, userId, centsToMoney(stack), name, isSecondBoard ? 1 : 0].join(',')
      })
      .join('|'),
    gameProfit: getProfitBySeat(first),
    bountyWinnersDetails: table.tournament?.getBounties(play, result),
  }
  if (!second) return message
  const secondWinningCards = splitWinningCards(second)
  return {
    ...message,
    dealerWinCardsRit: secondWinningCards.onBoard,
    userWinCardsRit: secondWinningCards.inHands,
    gameProfitRit: getProfitBySeat(second),
  }
}
