import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { createActiveTable } from '#poker/services/table/openTables/activeTables'
import { findOwnSeat } from '#poker/services/table/players'
import {
  startServerWithTables,
  PLAYER,
  reserveSeatAndBuyIn,
  waitForTableUpdate,
} from '#poker/services/table/testing/liveTable'
import { TableActions } from '../TableActions'
import type { RaiseController } from '../raise/RaiseController'
import { FooterController } from './FooterController'

const PRESSES = 40

let live: Awaited<ReturnType<typeof startServerWithTables>>
afterEach(() => live.close())

/**
 * Ways of choosing an amount. Each raise uses the next one. The last two choose amounts outside the allowed range.
 */
const amountChoices: ((raise: RaiseController) => void)[] = [
  () => {},
  (raise) => raise.updateSliderValue(0.37, 0),
  (raise) => raise.onPlusBtnPress(),
  (raise) => raise.updateSliderValue(1, 0),
  (raise) => raise.updateInputValue('100000'),
  (raise) => raise.updateInputValue('0.01'),
]

async function openTable(options: Parameters<typeof startServerWithTables>[0]) {
  live = await startServerWithTables(options, { ...PLAYER, realBalance: 1_000_000 })
  const table = live.open()
  await waitForTableUpdate(table, 'InitResponse')
  const record = createActiveTable({ roomId: 7, boardId: '7' } as ActiveTableModel)
  const footer = new FooterController(table, new TableActions(table, record), true)
  table.on(PokerEventNames.BOARD_RESPONSE_UPDATE, footer.onBoardResponse)
  table.on(PokerEventNames.OWN_ACTIONS_UPDATE, footer.updateFooterState)
  const turn = () => waitForTableUpdate(table, 'TimeRemainResponse', ({ board }) => board.userActions.actionModel.show)
  return { table, footer, turn }
}

test.each([
  ["Hold'em", { smallBlind: 1, bigBlind: 2, minBuyIn: 40, maxBuyIn: 200 }],
  ['Omaha with cents', { gameId: 2, smallBlind: 0.25, bigBlind: 0.5, minBuyIn: 10, maxBuyIn: 50.75 }],
] as const)('in %s, each action button costs the amount that it shows', async (_game, options) => {
  const { table, footer, turn } = await openTable([{ ...options, bots: 3 }])
  const chips = () => {
    const { tempBetBalance, chipModel } = findOwnSeat(table.boardModel)!
    return { stack: tempBetBalance, inFront: chipModel.chipValue }
  }
  /** Returns the player's chips right after the action, because the end of the hand may change them again. */
  async function chipsAfter(press: () => void) {
    let after = chips()
    const acted = waitForTableUpdate(table, 'UserButtonActionResponse', ({ extra }) => {
      after = chips()
      return extra.userId === PLAYER.userId
    })
    press()
    await acted
    return after
  }

  let nextTurn = turn()
  const tableIndex = table.boardModel.players.find(({ userId }) => userId === 0)!.tableIndex
  await table.reserveSeatRequest(true, tableIndex)
  await table.joinTableRequest({ buyIn: options.maxBuyIn, tableIndex, autoTopup: true })
  for (let press = 0, raises = 0; press < PRESSES; press++) {
    await nextTurn
    nextTurn = turn()
    const { stack } = chips()
    const { actions } = footer.view.current
    const isRaise = press % 3 > 0 && actions.some(({ label }) => label === 'Raise' || label === 'Bet')
    if (isRaise) {
      amountChoices[raises++ % amountChoices.length]!(footer.raise)
      const shownBet = Number(footer.raise.bet)
      expect((await chipsAfter(footer.sendRaise)).inFront).toBe(shownBet)
    } else {
      const { label, amount = 0 } = actions.find((button) => button.label === 'Call' || button.label === 'Check')!
      const after = await chipsAfter(() => footer.onButtonPress(label))
      expect(stack - after.stack).toBeCloseTo(amount)
    }
  }
})

test('a chosen bet is kept when the server sends the same turn again, also over a new connection', async () => {
  const { table, footer, turn } = await openTable([{ maxPlayers: 2, bots: 1, hands: [{ actions: { 0: ['call'] } }] }])
  const ownTurn = turn()
  await reserveSeatAndBuyIn(table, table.boardModel.players.find(({ userId }) => userId === 0)!.tableIndex, 100)
  await ownTurn
  footer.onButtonPress('Raise')
  footer.raise.updateInputValue('25')
  for (const resendTurn of [table.refresh, () => table.connectionManager.socketIOService.socket?.io.engine.close()]) {
    const snapshot = waitForTableUpdate(table, 'InitResponse')
    resendTurn()
    await snapshot
    expect([footer.raise.bet, footer.view.current.showRaiseBar]).toEqual(['25', true])
  }
  const acted = waitForTableUpdate(table, 'UserButtonActionResponse', ({ extra }) => extra.userId === PLAYER.userId)
  footer.onButtonPress('Raise')
  await acted
  expect(findOwnSeat(table.boardModel)!.chipModel.chipValue).toBe(25)
})
