import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { StaticKey } from '#poker/core/StaticKey'
import type { Reply } from '#poker/services/protocol/envelope'
import type { ToldAction } from '#poker/services/protocol/tableMessages'
import { newActiveTable } from '#poker/services/table/openTables/activeTables'
import { noActions, noAdvance } from '#poker/services/table/board/actionModels'
import { askedTable } from '#poker/services/table/testing/askedTable'
import { TableActions } from '../TableActions'
import { FooterController } from './FooterController'

/** The own turn, facing a bet of 2. */
function footerInTurn(actions: object = { fold: true, call: true, raise: true, callAmount: 2 }) {
  const { table, asked, server } = askedTable()
  const board = table.boardModel
  board.userActions = { actionModel: { ...noActions(), show: true, ...actions }, advanceModel: noAdvance() }
  Object.assign(board.raiseModel, { scrollMinValue: 4, scrollMaxValue: 100, roundBetAmount: 1 })
  const vibrate = jest.fn()
  const record = newActiveTable({ roomId: 7 } as ActiveTableModel)
  const footer = new FooterController(table, new TableActions(table, record), true, vibrate)
  table.on('ownActionsUpdate', footer.updateFooterState)
  const hear = (action: ToldAction) => footer.onBoardResponse(board, action)
  const sent = () => asked.map(({ type, classObj }) => ({ type, ...classObj }))
  return { board, footer, sent, server, vibrate, hear, shown: () => footer.view.current }
}
beforeEach(() => {
  jest.useFakeTimers()
  StaticKey.IS_DESKTOP_BROWSER = false
})

const labels = ({ shown }: ReturnType<typeof footerInTurn>) => shown().actions.map(({ label }) => label)

test('the buttons say what the server allows; a first bet is no raise', () => {
  expect(labels(footerInTurn())).toEqual(['Fold', 'Call', 'Raise'])
  const option = footerInTurn({ check: true, raise: true })
  expect(labels(option)).toEqual(['Check', 'Raise'])
  option.board.boardCardsInfo.boardCards = [{} as never]
  option.hear('TimeRemainResponse')
  expect(labels(option)).toEqual(['Check', 'Bet'])
})

test('raising takes two presses, and sends what is to be added', () => {
  const { footer, sent, shown } = footerInTurn()
  footer.onButtonPress('Raise')
  expect([sent(), shown().showRaiseBar]).toEqual([[], true])
  footer.raise.updateInputValue('20')
  footer.onButtonPress('Raise')
  expect(sent()).toMatchObject([{ type: 'RaiseRequest', roomId: 7, betAmount: 19 }])
  expect(shown()).toMatchObject({ actions: [], showRaiseBar: false })
})

test('at a desk the raise bar stands open in the own turn, and the first press sends', () => {
  StaticKey.IS_DESKTOP_BROWSER = true
  const { footer, sent, shown } = footerInTurn()
  expect(shown().showRaiseBar).toBe(true)
  footer.raise.updateInputValue('20')
  footer.onButtonPress('Raise')
  expect(sent()).toMatchObject([{ betAmount: 19 }])
  expect(shown().showRaiseBar).toBe(false)
  expect(footerInTurn({ fold: true, call: true }).shown().showRaiseBar).toBe(false)
})

test('a single possible amount is raised at once', () => {
  const { board, footer, sent } = footerInTurn()
  board.raiseModel.scrollMaxValue = 4
  footer.onButtonPress('Raise')
  expect(sent()).toMatchObject([{ betAmount: 3 }])
})

test('folding hides the buttons, unless it has to be confirmed', () => {
  StaticKey.THEME_ENGINE_OBJECT.vibration = 1
  const facingBet = footerInTurn()
  facingBet.footer.onButtonPress('Fold')
  expect(labels(facingBet)).toEqual([])
  expect(facingBet.vibrate).toHaveBeenCalledTimes(1)
  const free = footerInTurn({ fold: true, check: true })
  free.footer.onButtonPress('Fold')
  expect(labels(free)).toEqual(['Fold', 'Check'])
})

test('a raise bar left open is closed in the next turn, and the press that opens it sends nothing', () => {
  const { board, footer, hear, sent, shown } = footerInTurn()
  footer.onButtonPress('Raise')
  footer.onButtonPress('Call')
  expect(shown().showRaiseBar).toBe(false)
  board.turn = { ...board.turn, isAnswered: false }
  hear('TimeRemainResponse')
  expect(shown()).toMatchObject({ showRaiseBar: false, actions: [{}, {}, {}] })
  footer.onButtonPress('Raise')
  expect(shown().showRaiseBar).toBe(true)
  expect(sent()).toMatchObject([{ type: 'CallRequest' }])
})

test('a table behind keeps still and catches up in front', () => {
  const scene = footerInTurn()
  scene.footer.onActiveTableUpdate(false)
  scene.board.userActions.actionModel.show = false
  scene.hear('TimeRemainResponse')
  expect(labels(scene)).toHaveLength(3)
  scene.footer.onActiveTableUpdate(true)
  expect(labels(scene)).toHaveLength(0)
})

/** Another player acts; these boxes are offered meanwhile. */
function footerBeforeTurn() {
  const scene = footerInTurn()
  const { board, hear, shown } = scene
  board.userActions.actionModel.show = false
  Object.assign(board.userActions.advanceModel, { show: true, fold: true, call: true, callAmount: 3, callAny: true })
  hear('TimeRemainResponse')
  return { ...scene, ticked: () => shown().advances.flatMap(({ label, isTicked }) => (isTicked ? [label] : [])) }
}

test('a box is ticked and unticked, and the server is told what it means', () => {
  const { footer, shown, sent, ticked } = footerBeforeTurn()
  for (const expected of [['Call'], []]) {
    footer.onAdvancePress(shown().advances[1]!)
    expect(ticked()).toEqual(expected)
  }
  expect(sent()).toMatchObject([
    { checkKey: 5, betAmount: 3 },
    { checkKey: -1, betAmount: 3 },
  ])
})

test('a refused tick goes back', async () => {
  const { footer, shown, server, ticked } = footerBeforeTurn()
  server.answer = Promise.resolve({ err: 'Too late.', data: {} })
  footer.onAdvancePress(shown().advances[1]!)
  expect(ticked()).toEqual(['Call'])
  await jest.advanceTimersByTimeAsync(0)
  expect(ticked()).toEqual([])
})

test.each([
  ['the same price', 3, ['Call']],
  ['another price', 8, []],
])(
  'a tick stays when the turn of the next player comes before its answer, at %s',
  async (_what, callAmount, expected) => {
    const { board, footer, hear, shown, ticked } = footerBeforeTurn()
    footer.onAdvancePress(shown().advances[1]!)
    const { advanceModel } = board.userActions
    board.userActions.advanceModel = { ...advanceModel, callAmount, advancedSelection: 0 }
    hear('TimeRemainResponse')
    await jest.advanceTimersByTimeAsync(0)
    expect(ticked()).toEqual(expected)
  },
)

test.each([
  ['taken after the next player has his turn', '', true],
  ['refused late', 'Too late.', false],
])('a box stays ticked when the one ticked before it is %s', async (_what, err, isNextTurn) => {
  const { board, footer, hear, shown, server, ticked } = footerBeforeTurn()
  let answer = (_reply: Reply) => {}
  server.answer = new Promise((settle) => (answer = settle))
  footer.onAdvancePress(shown().advances[1]!)
  if (isNextTurn) board.userActions.advanceModel = { ...board.userActions.advanceModel, advancedSelection: 0 }
  hear('TimeRemainResponse')
  server.answer = Promise.resolve({ err: '', data: {} })
  footer.onAdvancePress(shown().advances[0]!)
  answer({ err, data: {} })
  await jest.advanceTimersByTimeAsync(0)
  expect(ticked()).toEqual(['Fold'])
})

test('a refused action gives the buttons back; news of others does not', async () => {
  const scene = footerInTurn()
  const { footer, hear, server } = scene
  let refuse = (_reply: Reply) => {}
  server.answer = new Promise((settle) => (refuse = settle))
  footer.onButtonPress('Call')
  expect(labels(scene)).toEqual([])
  hear('StateChangeResponse')
  expect(labels(scene)).toEqual([])
  refuse({ err: 'It is not your turn.', data: {} })
  await jest.advanceTimersByTimeAsync(0)
  expect(labels(scene)).toHaveLength(3)
})

test('an add-on is sold to those who play', () => {
  const { board, hear, shown } = footerInTurn()
  board.addOnButton = true
  hear('InitResponse')
  expect(shown().showAddonBtn).toBe(true)
  board.players[0]!.userId = 0
  hear('InitResponse')
  expect(shown().showAddonBtn).toBe(false)
})
