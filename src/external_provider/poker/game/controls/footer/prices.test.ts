import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { newActiveTable } from '#poker/services/table/openTables/activeTables'
import { ownSeat } from '#poker/services/table/players'
import { liveTables, PLAYER, sitDown, told } from '#poker/services/table/testing/liveTable'
import { TableActions } from '../TableActions'
import type { RaiseController } from '../raise/RaiseController'
import { FooterController } from './FooterController'

const PRESSES = 40

let live: Awaited<ReturnType<typeof liveTables>>
afterEach(() => live.close())

/** Every way to an amount, one turn after the other; the last two lead out of what is allowed. */
const choices: ((raise: RaiseController) => void)[] = [
  () => {},
  (raise) => raise.updateSliderValue(0.37, 0),
  (raise) => raise.onPlusBtnPress(),
  (raise) => raise.updateSliderValue(1, 0),
  (raise) => raise.updateInputValue('100000'),
  (raise) => raise.updateInputValue('0.01'),
]

async function openTable(options: Parameters<typeof liveTables>[0]) {
  live = await liveTables(options, { ...PLAYER, realBalance: 1_000_000 })
  const table = live.open()
  await told(table, 'InitResponse')
  const record = newActiveTable({ roomId: 7, boardId: '7' } as ActiveTableModel)
  const footer = new FooterController(table, new TableActions(table, record), true)
  table.on(PokerEventNames.BOARD_RESPONSE_UPDATE, footer.onBoardResponse)
  table.on(PokerEventNames.OWN_ACTIONS_UPDATE, footer.updateFooterState)
  const turn = () => told(table, 'TimeRemainResponse', ({ board }) => board.userActions.actionModel.show)
  return { table, footer, turn }
}

test.each([
  ["Hold'em", { smallBlind: 1, bigBlind: 2, minBuyIn: 40, maxBuyIn: 200 }],
  ['Omaha with cents', { gameId: 2, smallBlind: 0.25, bigBlind: 0.5, minBuyIn: 10, maxBuyIn: 50.75 }],
] as const)('in %s a button costs what stands on it', async (_game, options) => {
  const { table, footer, turn } = await openTable([{ ...options, bots: 3 }])
  const chips = () => {
    const { tempBetBalance, chipModel } = ownSeat(table.boardModel)!
    return { stack: tempBetBalance, inFront: chipModel.chipValue }
  }
  /** Read as the action is told: a hand may end with it. */
  async function chipsAfter(press: () => void) {
    let after = chips()
    const acted = told(table, 'UserButtonActionResponse', ({ extra }) => {
      after = chips()
      return extra.userId === PLAYER.userId
    })
    press()
    await acted
    return after
  }

  let next = turn()
  const tableIndex = table.boardModel.players.find(({ userId }) => userId === 0)!.tableIndex
  await table.reserveSeatRequest(true, tableIndex)
  await table.joinTableRequest({ buyIn: options.maxBuyIn, tableIndex, autoTopup: true })
  for (let press = 0, raises = 0; press < PRESSES; press++) {
    await next
    next = turn()
    const { stack } = chips()
    const { actions } = footer.view.current
    const isRaise = press % 3 > 0 && actions.some(({ label }) => label === 'Raise' || label === 'Bet')
    if (isRaise) {
      choices[raises++ % choices.length]!(footer.raise)
      const named = Number(footer.raise.bet)
      expect((await chipsAfter(footer.sendRaise)).inFront).toBe(named)
    } else {
      const { label, amount = 0 } = actions.find((button) => button.label === 'Call' || button.label === 'Check')!
      const after = await chipsAfter(() => footer.onButtonPress(label))
      expect(stack - after.stack).toBeCloseTo(amount)
    }
  }
})

test('a chosen bet stays when the same turn is told again, also on another line', async () => {
  const { table, footer, turn } = await openTable([{ maxPlayers: 2, bots: 1, hands: [{ actions: { 0: ['call'] } }] }])
  const isAsked = turn()
  await sitDown(table, table.boardModel.players.find(({ userId }) => userId === 0)!.tableIndex, 100)
  await isAsked
  footer.onButtonPress('Raise')
  footer.raise.updateInputValue('25')
  for (const tellAgain of [table.refresh, () => table.connectionManager.socketIOService.socket?.io.engine.close()]) {
    const picture = told(table, 'InitResponse')
    tellAgain()
    await picture
    expect([footer.raise.bet, footer.view.current.showRaiseBar]).toEqual(['25', true])
  }
  const acted = told(table, 'UserButtonActionResponse', ({ extra }) => extra.userId === PLAYER.userId)
  footer.onButtonPress('Raise')
  await acted
  expect(ownSeat(table.boardModel)!.chipModel.chipValue).toBe(25)
})
