import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import type { RebuyTimer } from '#poker/services/table/board/tournamentModels'
import { NO_ANSWER, NOT_CONNECTED } from '#poker/services/transport/SocketioManager'
import { PopupController } from './PopupController'
import { find, type PopupKind } from './popupState'
import { notice, popupScene } from './testing/popupScene'
import { showResult } from './tournamentPopups'

const Kind = StaticKey.GAME_POPUP_TYPE

beforeEach(() => void jest.useFakeTimers())

describe('chips in a tournament', () => {
  const rebuy = { showPopup: true, timeCounter: 9 } as RebuyTimer

  test('are offered for as long as the server counts', () => {
    const { open, board, tell } = popupScene({ seated: true })
    const count = (timer: Partial<RebuyTimer>) => {
      board.rebuyTimer = { ...rebuy, ...timer }
      tell('RebuyAutoButtonResponse', board.rebuyTimer)
      return open()
    }
    expect(count({})).toEqual(['rebuy'])
    expect(count({ timeCounter: 7, showPopup: false })).toEqual(['rebuy'])
    expect(count({ timeCounter: 0 })).toEqual([])
  })

  test('can no longer be had when the offer has ended behind another table', () => {
    const { open, shown, board, tell, bringToFront } = popupScene({ seated: true })
    board.rebuyTimer = rebuy
    board.addOnButton = true
    tell('RebuyAutoButtonResponse', rebuy)
    tell('AddonLoadResponse', { addonLoad: true })
    bringToFront(false)
    board.rebuyTimer = { ...rebuy, timeCounter: 4 }
    bringToFront()
    expect([open(), shown('rebuy')?.offer.timeCounter]).toEqual([['rebuy', 'addOn'], 4])
    bringToFront(false)
    board.rebuyTimer = []
    board.addOnButton = false
    bringToFront()
    expect(open()).toEqual([])
  })

  test.each(['buyAgain', 'buyAddOn'] as const)('%s closes its popup once the server has taken it', async (buy) => {
    const { controller, shown, open, board, refuse, tell } = popupScene({ seated: true })
    board.addOnButton = true
    tell('RebuyLoadResponse', { showPopup: true })
    tell('AddonLoadResponse', { addonLoad: true })
    refuse('Your balance is too low.')
    expect(await controller.money[buy]()).toBe(false)
    expect(open()).toEqual(['manualRebuy', 'addOn', 'toast'])
    expect(shown('toast')?.text).toBe('Your balance is too low.')
    refuse('')
    expect(await controller.money[buy]()).toBe(true)
    expect(open()).toEqual([buy === 'buyAgain' ? 'addOn' : 'manualRebuy', 'toast'])
  })

  test.each([
    ['is lost with its line', NOT_CONNECTED, 'live', /^The connection broke/],
    ['never comes', NO_ANSWER, 'live', /^The connection broke/],
    ['nobody could give, without a line,', NOT_CONNECTED, 'lost', /try again/],
  ] as const)('an order whose answer %s is not paid twice, nor called undone', async (_what, reason, kind, text) => {
    const { controller, open, shown, state, refuse, ask, tell } = popupScene({ seated: true })
    tell('RebuyLoadResponse', { showPopup: true })
    ask(Kind.SHOW_TOPUP_POPUP, true, { topupLoad: true })
    refuse(reason)
    state.show({ kind })
    expect([await controller.money.buyAgain(), await controller.money.sendTopupAmount(50)]).toEqual([false, false])
    expect(open()).toEqual(kind === 'live' ? ['toast'] : ['manualRebuy', 'topup', 'toast'])
    expect(shown('toast')?.text).toMatch(text)
  })
})

describe('a tournament', () => {
  test.each([
    [20, 2000],
    [21, 4000],
    [41, 7000],
  ])('shows a text of %d characters for %d ms', (length, messageCloseDelay) => {
    const { controller, open, tell } = popupScene()
    tell('TournamentMessageResponse', notice({ messageId: 316, message: 'x'.repeat(length) }))
    expect(open()).toEqual(['banner'])
    expect(controller.view.current).toMatchObject({ messageCloseDelay })
  })

  test.each([
    [302, false, 1],
    [304, false, 1],
    [304, true, 0],
    [316, false, 0],
  ])('when its message %d is closed (result read: %s) the player leaves %d times', (messageId, hasResult, times) => {
    const { controller, asked, tell } = popupScene()
    if (hasResult) tell('TournamentMessageResponse', notice({ messageId: 308, showResult: true }))
    controller.close('result')
    tell('TournamentMessageResponse', notice({ messageId }))
    controller.onBannerClosed()
    expect(asked).toHaveLength(times)
  })

  test.each<[number, PopupKind[]]>([
    [312, ['warning']],
    [305, ['banner']],
    [316, []],
  ])('tells its missed message %d when the table comes to the front: %s', (messageId, popups) => {
    const { controller, open, board, tell, bringToFront } = popupScene({ active: false })
    const missed = notice({ messageId, message: 'Hello' })
    if (messageId === 305) board.message = missed
    tell('TournamentMessageResponse', missed)
    expect(open()).toEqual([])
    bringToFront()
    expect(open()).toEqual(popups)
    expect(controller.view.current).toMatchObject({ lastTournamentMessage: undefined, messageCloseDelay: 300 })
  })

  test('keeps the own result for a player who is elsewhere, whatever it says meanwhile, until he has read it', () => {
    const { asked, controller, open, table, tell, bringToFront } = popupScene({ active: false })
    table.result = notice({ messageId: 308 })
    tell('TournamentMessageResponse', table.result)
    tell('TournamentMessageResponse', notice({ messageId: 304 }))
    bringToFront()
    expect([open(), asked]).toEqual([['result'], []])
    bringToFront(false)
    bringToFront()
    expect(open()).toEqual(['result'])
    controller.closeResult()
    bringToFront(false)
    bringToFront()
    expect(open()).toEqual([])
  })

  test.each([
    ['stays to watch', 'live', 5, 0],
    ['leaves a table that has no line', 'lost', 5, 1],
    ['leaves a table where nobody plays any more', 'live', 0, 1],
  ] as const)('whoever has read his result %s', (_what, kind, other, exits) => {
    const { controller, asked, board, table, tell } = popupScene()
    tell('TournamentMessageResponse', notice({ messageId: 308 }))
    table.connection.state.show({ kind })
    board.players[3]!.userId = other
    controller.closeResult()
    expect(asked).toHaveLength(exits)
  })

  test('whoever has watched on after his result leaves with the last player, and not while he reads it', () => {
    const { controller, asked, board, tell } = popupScene()
    const isOver = () => {
      tell('TournamentMessageResponse', notice({ messageId: 304 }))
      controller.onBannerClosed()
      return asked.length
    }
    tell('TournamentMessageResponse', notice({ messageId: 308, showResult: true }))
    board.players[3]!.userId = 0
    expect(isOver()).toBe(0)
    controller.close('result')
    expect(isOver()).toBe(1)
  })

  test('takes an earlier result away once the player has a new seat', () => {
    const { open, tell } = popupScene()
    tell('TournamentMessageResponse', notice({ messageId: 308 }))
    tell('InitResponse', {})
    expect(open()).toEqual(['result'])
    tell('JoinTableResponse', { errorCode: 0 })
    expect(open()).toEqual([])
  })

  test('celebrates a winner once, also when his next line tells him again', () => {
    const { controller, shown, tell } = popupScene()
    const result = notice({ messageId: 308, showWinning: true })
    tell('TournamentMessageResponse', result)
    controller.change(showResult)
    tell('TournamentMessageResponse', result)
    expect(shown('result')?.result.showWinning).toBe(false)
  })

  test('shows the own result alone, and the table can be left from it', () => {
    const { asked, controller, open, ask, tell } = popupScene({ seated: true })
    const tick = () => ask(Kind.TOURNEY_BREAKS_TIMER, true, { minutes: 1, seconds: 0, messageId: 306 })
    tick()
    const closed: unknown[] = []
    const hear = (...told: unknown[]) => void closed.push(told)
    StaticKey.GLOBAL_EMITTER.on(PokerEventNames.SHOW_GAME_COMMON_POPUP, hear)
    tell('TournamentMessageResponse', notice({ messageId: 308 }))
    StaticKey.GLOBAL_EMITTER.off(PokerEventNames.SHOW_GAME_COMMON_POPUP, hear)
    expect(closed).toEqual([[Kind.CLOSE_ALL_POPUPS, { boardId: '7' }]])
    tick()
    expect(open()).toEqual(['result'])
    controller.leaveTable()
    expect(asked).toEqual([['sendExitTableRequest', 7, '7']])
  })

  test('counts its break down in place of the banner', () => {
    const { open, tell, ask } = popupScene()
    const tick = (minutes: number, seconds: number, messageId = 306) =>
      ask(Kind.TOURNEY_BREAKS_TIMER, true, { minutes, seconds, messageId, showPopup: true })
    tell('TournamentMessageResponse', notice({ messageId: 316 }))
    tick(1, 0)
    expect(open()).toEqual(['break'])
    tick(0, 1)
    expect(open()).toEqual([])
  })

  test.each([306, 307])('lets a notice be read in a break, and then counts on (%i)', (messageId) => {
    const { controller, open, tell, ask } = popupScene()
    const tick = (seconds: number) =>
      ask(Kind.TOURNEY_BREAKS_TIMER, true, { minutes: 0, seconds, messageId, showPopup: true })
    tick(40)
    tell('TournamentMessageResponse', notice({ messageId: 313, autoClose: true }))
    tick(39)
    expect(open()).toEqual(['banner'])
    controller.onBannerClosed()
    tick(38)
    expect(open()).toEqual(['break'])
  })

  test('that announces a break while hands are played keeps its countdown off the board until the hand is over', () => {
    const { open, board, tell, ask } = popupScene({ seated: true })
    const tick = () => ask(Kind.TOURNEY_BREAKS_TIMER, true, { minutes: 4, seconds: 5, messageId: 306, showPopup: true })
    tick()
    expect(open()).toEqual(['break'])
    board.boardInfo.playGroupId = 812
    tell('StartGameResponse', {})
    expect(open()).toEqual([])
    tick()
    ask(Kind.CLOSE_ALL_POPUPS)
    tick()
    expect(open()).toEqual([])
    board.boardInfo.playGroupId = 0
    tick()
    expect(open()).toEqual(['break'])
  })

  test('tells the player at his new table that he was moved', () => {
    const old = popupScene()
    old.tell('TableShifting', {})
    old.stop()
    const next = new PopupController(old.table, old.record)
    next.start()
    expect(find(next.view.current, 'moved')).toBeDefined()
  })
})
