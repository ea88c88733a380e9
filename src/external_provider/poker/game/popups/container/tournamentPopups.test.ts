import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import type { RebuyTimer } from '#poker/services/table/board/tournamentModels'
import { NO_RESPONSE, NOT_CONNECTED } from '#poker/services/transport/SocketioManager'
import { PopupController } from './PopupController'
import { findPopup, type PopupKind } from './popupState'
import { createTournamentNotice, createPopupScene } from './testing/popupScene'
import { showResult } from './tournamentPopups'

const Kind = StaticKey.GAME_POPUP_TYPE

beforeEach(() => void jest.useFakeTimers())

describe('buying chips in a tournament', () => {
  const rebuy = { showPopup: true, timeCounter: 9 } as RebuyTimer

  test('the rebuy offer stays open until the countdown of the server ends', () => {
    const { open, board, tell } = createPopupScene({ seated: true })
    const count = (timer: Partial<RebuyTimer>) => {
      board.rebuyTimer = { ...rebuy, ...timer }
      tell('RebuyAutoButtonResponse', board.rebuyTimer)
      return open()
    }
    expect(count({})).toEqual(['rebuy'])
    expect(count({ timeCounter: 7, showPopup: false })).toEqual(['rebuy'])
    expect(count({ timeCounter: 0 })).toEqual([])
  })

  test('rebuy and add-on offers that end while another table is in front are closed when the player returns', () => {
    const { open, shown, board, tell, bringToFront } = createPopupScene({ seated: true })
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

  test.each(['buyAgain', 'buyAddOn'] as const)(
    '%s closes the popup when the server accepts the purchase',
    async (buy) => {
      const { controller, shown, open, board, refuse, tell } = createPopupScene({ seated: true })
      board.addOnButton = true
      tell('RebuyLoadResponse', { showPopup: true })
      tell('AddonLoadResponse', { addonLoad: true })
      refuse('Your balance is too low.')
      expect(await controller.purchases[buy]()).toBe(false)
      expect(open()).toEqual(['manualRebuy', 'addOn', 'toast'])
      expect(shown('toast')?.text).toBe('Your balance is too low.')
      refuse('')
      expect(await controller.purchases[buy]()).toBe(true)
      expect(open()).toEqual([buy === 'buyAgain' ? 'addOn' : 'manualRebuy', 'toast'])
    },
  )

  test.each([
    ['the connection drops before the response', NOT_CONNECTED, 'live', /^The connection was lost/],
    ['no response arrives', NO_RESPONSE, 'live', /^The connection was lost/],
    ['the request could not be sent', NOT_CONNECTED, 'lost', /try again/],
  ] as const)('a purchase popup stays open only if nothing was paid: %s', async (_what, reason, kind, text) => {
    const { controller, open, shown, state, refuse, ask, tell } = createPopupScene({ seated: true })
    tell('RebuyLoadResponse', { showPopup: true })
    ask(Kind.SHOW_TOPUP_POPUP, true, { topupLoad: true })
    refuse(reason)
    state.show({ kind })
    expect([await controller.purchases.buyAgain(), await controller.purchases.sendTopupAmount(50)]).toEqual([
      false,
      false,
    ])
    expect(open()).toEqual(kind === 'live' ? ['toast'] : ['manualRebuy', 'topup', 'toast'])
    expect(shown('toast')?.text).toMatch(text)
  })
})

describe('tournament messages', () => {
  test.each([
    [20, 2000],
    [21, 4000],
    [41, 7000],
  ])('a message of %d characters is shown for %d ms', (length, messageCloseDelay) => {
    const { controller, open, tell } = createPopupScene()
    tell('TournamentMessageResponse', createTournamentNotice({ messageId: 316, message: 'x'.repeat(length) }))
    expect(open()).toEqual(['banner'])
    expect(controller.view.current).toMatchObject({ messageCloseDelay })
  })

  test.each([
    [302, false, 1],
    [304, false, 1],
    [304, true, 0],
    [316, false, 0],
  ])(
    'closing tournament message %d (player has a result: %s) sends %d exit requests',
    (messageId, hasResult, times) => {
      const { controller, asked, tell } = createPopupScene()
      if (hasResult) tell('TournamentMessageResponse', createTournamentNotice({ messageId: 308, showResult: true }))
      controller.close('result')
      tell('TournamentMessageResponse', createTournamentNotice({ messageId }))
      controller.onBannerClosed()
      expect(asked).toHaveLength(times)
    },
  )

  test.each<[number, PopupKind[]]>([
    [312, ['warning']],
    [305, ['banner']],
    [316, []],
  ])('after missing message %d, a table that comes to the front opens the popups %j', (messageId, popups) => {
    const { controller, open, board, tell, bringToFront } = createPopupScene({ active: false })
    const missed = createTournamentNotice({ messageId, message: 'Hello' })
    if (messageId === 305) board.message = missed
    tell('TournamentMessageResponse', missed)
    expect(open()).toEqual([])
    bringToFront()
    expect(open()).toEqual(popups)
    expect(controller.view.current).toMatchObject({ lastTournamentMessage: undefined, messageCloseDelay: 300 })
  })

  test('a tournament result that arrives while another table is in front stays open until the player closes it', () => {
    const { asked, controller, open, table, tell, bringToFront } = createPopupScene({ active: false })
    table.result = createTournamentNotice({ messageId: 308 })
    tell('TournamentMessageResponse', table.result)
    tell('TournamentMessageResponse', createTournamentNotice({ messageId: 304 }))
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
    ['stays to watch the other players', 'live', 5, 0],
    ['leaves a table without a connection', 'lost', 5, 1],
    ['leaves a table without players', 'live', 0, 1],
  ] as const)('a player who closes the tournament result %s', (_what, kind, other, exits) => {
    const { controller, asked, board, table, tell } = createPopupScene()
    tell('TournamentMessageResponse', createTournamentNotice({ messageId: 308 }))
    table.connection.state.show({ kind })
    board.players[3]!.userId = other
    controller.closeResult()
    expect(asked).toHaveLength(exits)
  })

  test('a player who stays to watch leaves when the table closes, but not while the result is open', () => {
    const { controller, asked, board, tell } = createPopupScene()
    const isOver = () => {
      tell('TournamentMessageResponse', createTournamentNotice({ messageId: 304 }))
      controller.onBannerClosed()
      return asked.length
    }
    tell('TournamentMessageResponse', createTournamentNotice({ messageId: 308, showResult: true }))
    board.players[3]!.userId = 0
    expect(isOver()).toBe(0)
    controller.close('result')
    expect(isOver()).toBe(1)
  })

  test('entering a tournament again closes the previous result', () => {
    const { open, tell } = createPopupScene()
    tell('TournamentMessageResponse', createTournamentNotice({ messageId: 308 }))
    tell('InitResponse', {})
    expect(open()).toEqual(['result'])
    tell('JoinTableResponse', { errorCode: 0 })
    expect(open()).toEqual([])
  })

  test('the winner animation plays once, even if the result is repeated after a reconnect', () => {
    const { controller, shown, tell } = createPopupScene()
    const result = createTournamentNotice({ messageId: 308, showWinning: true })
    tell('TournamentMessageResponse', result)
    controller.change(showResult)
    tell('TournamentMessageResponse', result)
    expect(shown('result')?.result.showWinning).toBe(false)
  })

  test('the tournament result closes all other popups, and the player can leave the table from it', () => {
    const { asked, controller, open, ask, tell } = createPopupScene({ seated: true })
    const tick = () => ask(Kind.TOURNEY_BREAKS_TIMER, true, { minutes: 1, seconds: 0, messageId: 306 })
    tick()
    const closed: unknown[] = []
    const hear = (...told: unknown[]) => void closed.push(told)
    StaticKey.GLOBAL_EMITTER.on(PokerEventNames.SHOW_GAME_COMMON_POPUP, hear)
    tell('TournamentMessageResponse', createTournamentNotice({ messageId: 308 }))
    StaticKey.GLOBAL_EMITTER.off(PokerEventNames.SHOW_GAME_COMMON_POPUP, hear)
    expect(closed).toEqual([[Kind.CLOSE_ALL_POPUPS, { boardId: '7' }]])
    tick()
    expect(open()).toEqual(['result'])
    controller.leaveTable()
    expect(asked).toEqual([['sendExitTableRequest', 7, '7']])
  })

  test('the countdown of a tournament break replaces the banner', () => {
    const { open, tell, ask } = createPopupScene()
    const tick = (minutes: number, seconds: number, messageId = 306) =>
      ask(Kind.TOURNEY_BREAKS_TIMER, true, { minutes, seconds, messageId, showPopup: true })
    tell('TournamentMessageResponse', createTournamentNotice({ messageId: 316 }))
    tick(1, 0)
    expect(open()).toEqual(['break'])
    tick(0, 1)
    expect(open()).toEqual([])
  })

  test.each([306, 307])(
    'a message during a tournament break replaces the countdown until the message closes (%i)',
    (messageId) => {
      const { controller, open, tell, ask } = createPopupScene()
      const tick = (seconds: number) =>
        ask(Kind.TOURNEY_BREAKS_TIMER, true, { minutes: 0, seconds, messageId, showPopup: true })
      tick(40)
      tell('TournamentMessageResponse', createTournamentNotice({ messageId: 313, autoClose: true }))
      tick(39)
      expect(open()).toEqual(['banner'])
      controller.onBannerClosed()
      tick(38)
      expect(open()).toEqual(['break'])
    },
  )

  test('the countdown of a tournament break is hidden during a hand', () => {
    const { open, board, tell, ask } = createPopupScene({ seated: true })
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

  test('a player moved by a tournament gets a message at the new table', () => {
    const old = createPopupScene()
    old.tell('TableShifting', {})
    old.stop()
    const next = new PopupController(old.table, old.record)
    next.start()
    expect(findPopup(next.view.current, 'moved')).toBeDefined()
  })
})
