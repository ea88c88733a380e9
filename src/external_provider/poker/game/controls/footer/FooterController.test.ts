import { StaticKey } from '#poker/core/StaticKey'
import { noActions, noAdvance } from '#poker/services/table/boardModel'
import { boardWith } from '#poker/services/table/testing/scene'
import { FooterController } from './FooterController'

/** The own turn, facing a bet of 2. */
function footerInTurn(actions: object = { fold: true, call: true, raise: true, callAmount: 2 }) {
  const board = boardWith({ 0: { userId: 42 }, 1: { userId: 43 } })
  board.isSelfTurnTimer = true
  board.userActions = { actionModel: { ...noActions(), show: true, ...actions }, advanceModel: noAdvance() }
  Object.assign(board.raiseModel, { scrollMinValue: 4, scrollMaxValue: 100, roundBetAmount: 1 })
  const asked: unknown[][] = []
  const vibrate = jest.fn()
  const footer = new FooterController(
    { boardModel: board },
    {
      onActionButtonPress: (...values) => {
        asked.push(values)
        // Folding a hand that could check is asked about first.
        board.turn.isAnswered = values[0] !== 'Fold' || !board.userActions.actionModel.check
        return undefined
      },
      onAdvanceButtonPress: (...values) => {
        asked.push(values)
        board.userActions.advanceModel.advancedSelection = values[4]
      },
      onSitoutJoinPress: () => void asked.push(['join']),
    },
    true,
    vibrate,
  )
  const hear = (action: string) => footer.onBoardResponse(board, action)
  return { board, footer, asked, vibrate, hear, shown: () => footer.view.current }
}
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
  const { footer, asked, shown } = footerInTurn()
  footer.onButtonPress('Raise')
  expect([asked, shown().showRaiseBar]).toEqual([[], true])
  footer.raise.updateInputValue('20')
  footer.onButtonPress('Raise')
  expect(asked).toEqual([['Raise', 19]])
  expect(shown()).toMatchObject({ actions: [], showRaiseBar: false })
})

test('a single possible amount is raised at once', () => {
  const { board, footer, asked } = footerInTurn()
  board.raiseModel.scrollMaxValue = 4
  footer.onButtonPress('Raise')
  expect(asked).toEqual([['Raise', 3]])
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

test('a raise bar left open comes back in the same round, never without a turn, and not in the next round', () => {
  const { board, footer, hear, shown } = footerInTurn()
  const { actionModel } = board.userActions
  footer.onButtonPress('Raise')
  actionModel.show = false
  hear('UserButtonActionResponse')
  expect(shown().showRaiseBar).toBe(false)
  actionModel.show = true
  hear('TimeRemainResponse')
  expect(shown().showRaiseBar).toBe(true)
  board.turn = { street: '1/1', isAnswered: false }
  hear('TimeRemainResponse')
  expect(shown().showRaiseBar).toBe(false)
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

test('a box is ticked and unticked, and the server is told what it means', () => {
  const { board, footer, hear, asked, shown } = footerInTurn()
  board.userActions.actionModel.show = false
  Object.assign(board.userActions.advanceModel, { show: true, fold: true, call: true, callAmount: 3, callAny: true })
  hear('TimeRemainResponse')
  const ticked = () => shown().advances.flatMap(({ label, isTicked }) => (isTicked ? [label] : []))
  for (const expected of [['Call'], []]) {
    footer.onAdvancePress(shown().advances[1]!)
    expect(ticked()).toEqual(expected)
  }
  expect(asked).toEqual([
    [5, 'Call', true, 3, 5],
    [5, 'Call', false, 3, 0],
  ])
})

test('a refused action gives the buttons back, and nothing can be pressed twice before', async () => {
  const { board, footer, shown, asked } = footerInTurn()
  let answer = (_reply: object) => {}
  const ask = { onActionButtonPress: () => new Promise((settle) => (answer = settle)) }
  Object.assign(footer, { ask })
  board.turn.isAnswered = false
  footer.onButtonPress('Call')
  board.turn.isAnswered = true
  footer.onBoardResponse(board, 'StateChangeResponse')
  expect(shown().actions).toEqual([])
  board.turn.isAnswered = false
  answer({ err: 'no', data: {} })
  await Promise.resolve()
  expect(shown().actions).toHaveLength(3)
  expect(asked).toEqual([])
})
