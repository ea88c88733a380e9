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
import { inMoney, type Account } from '../accounts'
import { optionsOf, playerAt, playersIn, potOf, type ActionName } from '../engine/betting'
import { cardCodes, hiddenCodes, HIDDEN_CARD } from '../engine/cards'
import { strengthName } from '../engine/handRank'
import { halved, type Pot } from '../engine/pots'
import { collectedPots, type Showdown } from '../engine/showdown'
import type { CashTable } from './CashTable'
import { boxesOf, presetsOf, selectionOf, showListOf } from './choices'
import { boardOf, handOf, secondBoardOf, type Play, type Turn } from './Play'
import { entryOffer } from './Player'
import { seatDetails } from './seatRecord'

/** What a hand's messages are about. */
export type Running = { table: CashTable; play: Play }

const potOrder = (pots: readonly Pot[]): PotOrder =>
  Object.fromEntries(pots.map((pot, place) => [place, inMoney(pot.amount)]))

/** The collected chips, main pot first; halves for each board when the hand is run twice. */
export function potOrders({ hand, sharedCards }: Play): { potBetOrder: PotOrder; potBetOrderRit: PotOrder } {
  const pots = collectedPots(hand)
  if (sharedCards === null) return { potBetOrder: potOrder(pots), potBetOrderRit: {} }
  const [first, second] = halved(pots)
  return { potBetOrder: potOrder(first), potBetOrderRit: potOrder(second) }
}

/** The deal: for whoever has a seat the own hand, for the others a look at the table. */
export function dealMessage({ table, play }: Running, account: Account): StartGameResponse | SpectatorResponse {
  const { userId } = account
  const player = table.playerOf(userId)
  const own = handOf(play, player)
  const deal = {
    playGroupId: play.id,
    gameType: table.options.lobbyId,
    details: seatDetails(
      table,
      table.players.filter(({ reservation }) => !reservation),
      userId,
    ),
    smallBlind: inMoney(play.hand.stakes.smallBlind),
    bigBlind: inMoney(play.hand.stakes.bigBlind),
    ante: inMoney(play.hand.stakes.ante ?? 0),
    totalPotAmount: inMoney(potOf(play.hand)),
    playerCards: own ? cardCodes(own.cards) : '',
    ...table.tournament?.dealFields(account),
  }
  if (!player || player.reservation) return { action: 'SpectatorResponse', ...deal }
  return {
    action: 'StartGameResponse',
    ...deal,
    availableExtraTime: player.timeBank,
    showCardDetails: {},
    ...entryOffer(player),
    sitOut: player.isSitOut,
    playing: own !== undefined,
    playerInGame: true,
  }
}

/** What the receiver's hand is called now; null when he holds none. */
export function strengthOf({ table, play }: Running, userId: number): string | null {
  const own = handOf(play, table.playerOf(userId))
  return own && !own.folded ? strengthName(own.cards, boardOf(play)) : null
}

export const secondsLeft = (turn: Turn) => Math.max(0, Math.ceil(turn.seconds - (Date.now() - turn.startedAt) / 1000))

/** Whose turn it is, with what the receiver may do now or choose ahead. */
export function timerFields({ table, play }: Running, turn: Turn, { userId, preferences }: Account): TimerFields {
  const { hand } = play
  const acting = play.dealt.get(turn.player.seat)!
  const receiver = table.playerOf(userId)
  const own = handOf(play, receiver)
  // Whoever sits out of a tournament holds cards, and nothing is done for him but to pass.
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
    callAmount: inMoney(optionsOf(hand, turn.player).callAmount),
    showList: showListOf(hand, turn.player),
    advancedCheckbox: isWaiting ? boxesOf(hand, own) : null,
    advancedSelection: isWaiting ? selectionOf(hand, own, receiver!) : 0,
    handStrength: strengthOf({ table, play }, userId),
    customBet: presetsOf(hand, turn.player, preferences),
    extraTime: turn.isExtraTime,
    disconnectExtraTime: false,
    availableExtraTime: acting.timeBank,
  }
}

export const timerMessage = (running: Running, turn: Turn, account: Account): TimeRemainResponse => ({
  action: 'TimeRemainResponse',
  playGroupId: running.play.id,
  ...timerFields(running, turn, account),
})

const ACTION_NAMES = {
  Fold: 'foldaction',
  Check: 'checkaction',
  Call: 'callaction',
  Bet: 'raisedaction',
  Raise: 'raisedaction',
} as const

/** An all-in is named after what it did: it calls, or it raises. */
export function actionMessage({ play }: Running, seat: number, action: ActionName, raised: boolean) {
  const player = play.dealt.get(seat)!
  const place = handOf(play, player)!
  const message: UserButtonActionResponse = {
    action: 'UserButtonActionResponse',
    playGroupId: play.id,
    tableIndex: seat,
    userId: player.account.userId,
    actionPerformed: action,
    actionName: action === 'AllIn' ? (raised ? 'raisedaction' : 'callaction') : ACTION_NAMES[action],
    betAmount: inMoney(place.bet),
    tempBetBalance: inMoney(place.stack),
    potAmount: inMoney(potOf(play.hand)),
    availableExtraTime: player.timeBank,
  }
  return message
}

const showCardSize = ({ sharedCards }: Play) => (sharedCards === null ? 0 : 5 - sharedCards)
const ROUND_NAMES = ['FLOP', 'FLOP', 'TURN', 'RIVER'] as const

/** The board as far as it is dealt. A second board is shown whole, with the river. */
export const boardFields = (play: Play) => ({
  dealerCards: cardCodes(boardOf(play)) || null,
  dealerCardsRit: play.hand.round === 3 && play.sharedCards !== null ? cardCodes(secondBoardOf(play)!) : null,
  showCardSize: showCardSize(play),
})

export const roundMessage = (play: Play): RoundResponse => ({
  action: 'RoundResponse',
  playGroupId: play.id,
  dealerRoundName: ROUND_NAMES[play.hand.round]!,
  ...boardFields(play),
  dealerWinCards: '',
  runItTwice: play.sharedCards !== null,
  potAmount: inMoney(potOf(play.hand)),
  ...potOrders(play),
})

export const flipMessage = (play: Play): FlipCardResponse => ({
  action: 'FlipCardResponse',
  playGroupId: play.id,
  flipPlayerCards: Object.fromEntries(
    playersIn(play.hand).map(({ seat, cards }, place) => [
      place,
      { userId: play.dealt.get(seat)!.account.userId, playersCards: cardCodes(cards) },
    ]),
  ),
})

/** Cards shown by choice: the chosen ones in full, the rest from behind unless they are the receiver's own. */
function chosenCards({ dealt, hand }: Play, shown: ReadonlySet<number>, receiver: number) {
  const showing = [...dealt.values()].filter(({ seat, shownCards }) => shownCards.length > 0 && !shown.has(seat))
  return Object.fromEntries(
    showing.map(({ seat, account, shownCards }) => {
      const { cards } = playerAt(hand, seat)
      const isOpen = (place: number) => account.userId === receiver || shownCards.includes(place + 1)
      const codes = cards.map((card, place) => (isOpen(place) ? cardCodes([card]) : HIDDEN_CARD))
      const marks = cards.map((_, place) => (shownCards.includes(place + 1) ? 1 : 0))
      return [account.userId, `${codes.join(',')}~${marks.join(',')}`]
    }),
  )
}

/** The result. `shown` are the seats whose hands everybody sees. */
export function winnerMessage(
  { table, play }: Running,
  result: Showdown,
  shown: ReadonlySet<number>,
  receiver: number,
): WinnerResponse {
  const { shares, boards } = result
  const { hand, dealt } = play
  const [first, second] = boards
  const isContested = playersIn(hand).length > 1
  const winner = dealt.get(shares[0]!.seat)!
  const profitOf = (board: typeof first) =>
    Object.fromEntries(
      [...board!.profit].filter(([seat]) => dealt.has(seat)).map(([seat, net]) => [seat, inMoney(net)]),
    )
  const winningCards = (board: typeof first) => {
    const cards = new Set(board!.winningCards)
    const inHands = playersIn(hand).flatMap((player) => player.cards.filter((card) => cards.delete(card)))
    return { onBoard: cardCodes([...cards]), inHands: cardCodes(inHands) }
  }
  const won = winningCards(first)
  const message: WinnerResponse = {
    action: 'WinnerResponse',
    roomId: table.roomId,
    playGroupId: play.id,
    userId: winner.account.userId,
    tableIndex: winner.seat,
    winType: isContested ? shares[0]!.hand : 'Last player in',
    potAmount: inMoney(potOf(hand)),
    runItTwice: second !== undefined,
    ...boardFields(play),
    dealerWinCards: isContested ? won.onBoard : cardCodes(boardOf(play)),
    userWinCards: isContested ? won.inHands : '',
    otherDetails: Object.fromEntries(
      [...dealt.values()].map(({ seat, account, stack }, place) => {
        const { cards } = playerAt(hand, seat)
        const playersCards = shown.has(seat) ? cardCodes(cards) : hiddenCodes(cards.length)
        return [place, { userId: account.userId, playersCards, tempBetBalance: inMoney(stack) }]
      }),
    ),
    showCardDetails: chosenCards(play, shown, receiver),
    handWinResults: shares
      .map(({ amount, pot, seat, stack, hand: name, secondBoard }) => {
        const { userId } = dealt.get(seat)!.account
        return [inMoney(amount), pot, seat, userId, inMoney(stack), name, secondBoard ? 1 : 0].join(',')
      })
      .join('|'),
    gameProfit: profitOf(first),
    bountyWinnersDetails: table.tournament?.bounties(play, result),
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
