import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { StaticKey } from '#poker/core/StaticKey'
import type { Reply } from '#poker/services/protocol/envelope'
import type { ViewUpdateName } from '#poker/services/protocol/tableMessages'
import { createActiveTable } from '#poker/services/table/openTables/activeTables'
import { createActionModel, createAdvanceModel } from '#poker/services/table/board/actionModels'
import { createTableWithOwnTurn } from '#poker/services/table/testing/createTableWithOwnTurn'
import { NOT_CONNECTED } from '#poker/services/transport/SocketioManager'
import { TableActions } from '../TableActions'
import { FooterController } from './FooterController'

/** Creates a footer during the player's turn, with a bet of 2 to call. */
function createFooterInTurn(actions: object = { fold: true, call: true, raise: true, callAmount: 2 }) {
  const { table, requests, server } = createTableWithOwnTurn()
  const board = table.boardModel
  board.userActions = {
    actionModel: { ...createActionModel(), show: true, ...actions },
    advanceModel: createAdvanceModel(),
  }
  Object.assign(board.raiseModel, { scrollMinValue: 4, scrollMaxValue: 100, roundBetAmount: 1 })
  const vibrate = jest.fn()
  const record = createActiveTable({ roomId: 7 } as ActiveTableModel)
  const footer = new FooterController(table, new TableActions(table, record), true, vibrate)
  table.on('ownActionsUpdate', footer.updateFooterState)
  const receive = (action: ViewUpdateName) => footer.onBoardResponse(board, action)
  const getRequests = () => requests.map(({ type, classObj }) => ({ type, ...classObj }))
  return { table, board, footer, getRequests, server, vibrate, receive, getView: () => footer.view.current }
}
beforeEach(() => {
  jest.useFakeTimers()
  StaticKey.IS_DESKTOP_BROWSER = false
})

const getActionLabels = ({ getView }: ReturnType<typeof createFooterInTurn>) =>
  getView().actions.map(({ label }) => label)

test('the footer shows the actions that the server allows, and labels the first bet "Bet", not "Raise"', () => {
  expect(getActionLabels(createFooterInTurn())).toEqual(['Fold', 'Call', 'Raise'])
  const option = createFooterInTurn({ check: true, raise: true })
  expect(getActionLabels(option)).toEqual(['Check', 'Raise'])
  option.board.boardCardsInfo.boardCards = [{} as never]
  option.receive('TimeRemainResponse')
  expect(getActionLabels(option)).toEqual(['Check', 'Bet'])
})

test.each([
  ['Raise', 0],
  ['Bet', 3],
] as const)('the first press on "%s" opens the raise bar, the second sends the chips to add', (label, cardCount) => {
  const { board, footer, getRequests, getView, receive } = createFooterInTurn({ check: true, raise: true })
  board.boardCardsInfo.boardCards = Array<never>(cardCount).fill({} as never)
  receive('TimeRemainResponse')
  footer.onButtonPress(label)
  expect([getRequests(), getView().showRaiseBar]).toEqual([[], true])
  footer.raise.updateInputValue('20')
  footer.onButtonPress(label)
  expect(getRequests()).toMatchObject([{ type: 'RaiseRequest', roomId: 7, betAmount: 19 }])
  expect(getView()).toMatchObject({ actions: [], showRaiseBar: false })
})

test("on desktop the raise bar is open during the player's turn, and the first press sends the raise", () => {
  StaticKey.IS_DESKTOP_BROWSER = true
  const { footer, getRequests, getView } = createFooterInTurn()
  expect(getView().showRaiseBar).toBe(true)
  footer.raise.updateInputValue('20')
  footer.onButtonPress('Raise')
  expect(getRequests()).toMatchObject([{ betAmount: 19 }])
  expect(getView().showRaiseBar).toBe(false)
  expect(createFooterInTurn({ fold: true, call: true }).getView().showRaiseBar).toBe(false)
})

test('the first press on "Raise" sends the raise if only one amount is possible', () => {
  const { board, footer, getRequests } = createFooterInTurn()
  board.raiseModel.scrollMaxValue = 4
  footer.onButtonPress('Raise')
  expect(getRequests()).toMatchObject([{ betAmount: 3 }])
})

test('folding hides the action buttons, unless the fold needs confirmation', () => {
  StaticKey.THEME_ENGINE_OBJECT.vibration = 1
  const facingBet = createFooterInTurn()
  facingBet.footer.onButtonPress('Fold')
  expect(getActionLabels(facingBet)).toEqual([])
  expect(facingBet.vibrate).toHaveBeenCalledTimes(1)
  const free = createFooterInTurn({ fold: true, check: true })
  free.footer.onButtonPress('Fold')
  expect(getActionLabels(free)).toEqual(['Fold', 'Check'])
})

test('a raise bar left open is closed in the next turn, and opening it again sends nothing', () => {
  const { board, footer, receive, getRequests, getView } = createFooterInTurn()
  footer.onButtonPress('Raise')
  footer.onButtonPress('Call')
  expect(getView().showRaiseBar).toBe(false)
  board.turn = { ...board.turn, hasActed: false }
  receive('TimeRemainResponse')
  expect(getView()).toMatchObject({ showRaiseBar: false, actions: [{}, {}, {}] })
  footer.onButtonPress('Raise')
  expect(getView().showRaiseBar).toBe(true)
  expect(getRequests()).toMatchObject([{ type: 'CallRequest' }])
})

test('a hidden table updates its buttons only when it becomes visible', () => {
  const scene = createFooterInTurn()
  scene.footer.onActiveTableUpdate(false)
  scene.board.userActions.actionModel.show = false
  scene.receive('TimeRemainResponse')
  expect(getActionLabels(scene)).toHaveLength(3)
  scene.footer.onActiveTableUpdate(true)
  expect(getActionLabels(scene)).toHaveLength(0)
})

/** Creates a footer during another player's turn, with three pre-actions. */
function createFooterBeforeTurn() {
  const scene = createFooterInTurn()
  const { board, receive, getView } = scene
  board.userActions.actionModel.show = false
  Object.assign(board.userActions.advanceModel, { show: true, fold: true, call: true, callAmount: 3, callAny: true })
  receive('TimeRemainResponse')
  return { ...scene, getTicked: () => getView().advances.flatMap(({ label, isTicked }) => (isTicked ? [label] : [])) }
}

test('ticking or unticking a pre-action sends the choice to the server', () => {
  const { footer, getView, getRequests, getTicked } = createFooterBeforeTurn()
  for (const expected of [['Call'], []]) {
    footer.onAdvancePress(getView().advances[1]!)
    expect(getTicked()).toEqual(expected)
  }
  expect(getRequests()).toMatchObject([
    { checkKey: 5, betAmount: 3 },
    { checkKey: -1, betAmount: 3 },
  ])
})

test.each([
  ['the server refuses it, with a message', [], 'Too late.', 1],
  ['the connection drops, without a message', [], NOT_CONNECTED, 0],
  ['the connection drops after "Fold" was ticked, with a message', ['Fold'], NOT_CONNECTED, 1],
])('a pre-action is unticked again if %s', async (_when, tickedBefore, err, messageCount) => {
  const { table, footer, getView, server, getTicked } = createFooterBeforeTurn()
  const onMessage = jest.fn()
  table.on('GameToast_42', onMessage)
  const tick = async (label: string) => {
    footer.onAdvancePress(getView().advances.find((box) => box.label === label)!)
    expect(getTicked()).toEqual([label])
    await jest.advanceTimersByTimeAsync(0)
  }
  for (const label of tickedBefore) await tick(label)
  server.reply = Promise.resolve({ err, data: {} })
  await tick('Call')
  expect(getTicked()).toEqual(tickedBefore)
  expect(onMessage).toHaveBeenCalledTimes(messageCount)
})

test.each([
  ['the same price', 3, ['Call']],
  ['another price', 8, []],
])(
  'if the next turn starts before the server responds, a pre-action is kept only at the same price: %s',
  async (_what, callAmount, expected) => {
    const { board, footer, receive, getView, getTicked } = createFooterBeforeTurn()
    footer.onAdvancePress(getView().advances[1]!)
    const { advanceModel } = board.userActions
    board.userActions.advanceModel = { ...advanceModel, callAmount, advancedSelection: 0 }
    receive('TimeRemainResponse')
    await jest.advanceTimersByTimeAsync(0)
    expect(getTicked()).toEqual(expected)
  },
)

test.each([
  ['accepted after the next turn has started', '', true],
  ['refused late', 'Too late.', false],
])('a pre-action stays ticked when the previously ticked one is %s', async (_what, err, isNextTurn) => {
  const { board, footer, receive, getView, server, getTicked } = createFooterBeforeTurn()
  let respond = (_reply: Reply) => {}
  server.reply = new Promise((settle) => (respond = settle))
  footer.onAdvancePress(getView().advances[1]!)
  if (isNextTurn) board.userActions.advanceModel = { ...board.userActions.advanceModel, advancedSelection: 0 }
  receive('TimeRemainResponse')
  server.reply = Promise.resolve({ err: '', data: {} })
  footer.onAdvancePress(getView().advances[0]!)
  respond({ err, data: {} })
  await jest.advanceTimersByTimeAsync(0)
  expect(getTicked()).toEqual(['Fold'])
})

test("the action buttons return if the server refuses an action, but not on other players' messages", async () => {
  const scene = createFooterInTurn()
  const { footer, receive, server } = scene
  let refuse = (_reply: Reply) => {}
  server.reply = new Promise((settle) => (refuse = settle))
  footer.onButtonPress('Call')
  expect(getActionLabels(scene)).toEqual([])
  receive('StateChangeResponse')
  expect(getActionLabels(scene)).toEqual([])
  refuse({ err: 'It is not your turn.', data: {} })
  await jest.advanceTimersByTimeAsync(0)
  expect(getActionLabels(scene)).toHaveLength(3)
})

test('the footer offers an add-on only to seated players', () => {
  const { board, receive, getView } = createFooterInTurn()
  board.addOnButton = true
  receive('InitResponse')
  expect(getView().showAddonBtn).toBe(true)
  board.players[0]!.userId = 0
  receive('InitResponse')
  expect(getView().showAddonBtn).toBe(false)
})
