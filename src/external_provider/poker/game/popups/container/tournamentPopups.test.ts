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
    const { getOpenPopups, board, receive } = createPopupScene({ seated: true })
    const updateOffer = (timer: Partial<RebuyTimer>) => {
      board.rebuyTimer = { ...rebuy, ...timer }
      receive('RebuyAutoButtonResponse', board.rebuyTimer)
      return getOpenPopups()
    }
    expect(updateOffer({})).toEqual(['rebuy'])
    expect(updateOffer({ timeCounter: 7, showPopup: false })).toEqual(['rebuy'])
    expect(updateOffer({ timeCounter: 0 })).toEqual([])
  })

  test('rebuy and add-on offers that end while their table is hidden are closed when the player returns', () => {
    const { getOpenPopups, getPopup, board, receive, setVisible } = createPopupScene({ seated: true })
    board.rebuyTimer = rebuy
    board.addOnButton = true
    receive('RebuyAutoButtonResponse', rebuy)
    receive('AddonLoadResponse', { addonLoad: true })
    setVisible(false)
    board.rebuyTimer = { ...rebuy, timeCounter: 4 }
    setVisible()
    expect([getOpenPopups(), getPopup('rebuy')?.offer.timeCounter]).toEqual([['rebuy', 'addOn'], 4])
    setVisible(false)
    board.rebuyTimer = []
    board.addOnButton = false
    setVisible()
    expect(getOpenPopups()).toEqual([])
  })

  test.each(['buyAgain', 'buyAddOn'] as const)(
    '%s closes the popup when the server accepts the purchase',
    async (buy) => {
      const { controller, getPopup, getOpenPopups, board, refuseRequests, receive } = createPopupScene({ seated: true })
      board.addOnButton = true
      receive('RebuyLoadResponse', { showPopup: true })
      receive('AddonLoadResponse', { addonLoad: true })
      refuseRequests('Your balance is too low.')
      expect(await controller.purchases[buy]()).toBe(false)
      expect(getOpenPopups()).toEqual(['manualRebuy', 'addOn', 'toast'])
      expect(getPopup('toast')?.text).toBe('Your balance is too low.')
      refuseRequests('')
      expect(await controller.purchases[buy]()).toBe(true)
      expect(getOpenPopups()).toEqual([buy === 'buyAgain' ? 'addOn' : 'manualRebuy', 'toast'])
    },
  )

  test.each([
    ['the connection drops before the response', NOT_CONNECTED, 'live', /^The connection was lost/],
    ['no response arrives', NO_RESPONSE, 'live', /^The connection was lost/],
    ['the request could not be sent', NOT_CONNECTED, 'lost', /try again/],
  ] as const)('a purchase popup stays open only if nothing was paid: %s', async (_what, reason, kind, text) => {
    const { controller, getOpenPopups, getPopup, state, refuseRequests, requestPopup, receive } = createPopupScene({
      seated: true,
    })
    receive('RebuyLoadResponse', { showPopup: true })
    requestPopup(Kind.SHOW_TOPUP_POPUP, true, { topupLoad: true })
    refuseRequests(reason)
    state.show({ kind })
    expect([await controller.purchases.buyAgain(), await controller.purchases.sendTopupAmount(50)]).toEqual([
      false,
      false,
    ])
    expect(getOpenPopups()).toEqual(kind === 'live' ? ['toast'] : ['manualRebuy', 'topup', 'toast'])
    expect(getPopup('toast')?.text).toMatch(text)
  })
})

describe('tournament messages', () => {
  test.each([
    [20, 2000],
    [21, 4000],
    [41, 7000],
  ])('a message of %d characters is shown for %d ms', (length, messageCloseDelay) => {
    const { controller, getOpenPopups, receive } = createPopupScene()
    receive('TournamentMessageResponse', createTournamentNotice({ messageId: 316, message: 'x'.repeat(length) }))
    expect(getOpenPopups()).toEqual(['banner'])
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
      const { controller, requests, receive } = createPopupScene()
      if (hasResult) receive('TournamentMessageResponse', createTournamentNotice({ messageId: 308, showResult: true }))
      controller.close('result')
      receive('TournamentMessageResponse', createTournamentNotice({ messageId }))
      controller.onBannerClosed()
      expect(requests).toHaveLength(times)
    },
  )

  test.each<[number, PopupKind[]]>([
    [312, ['warning']],
    [305, ['banner']],
    [316, []],
  ])('after missing message %d, a table that becomes visible opens the popups %j', (messageId, popups) => {
    const { controller, getOpenPopups, board, receive, setVisible } = createPopupScene({ active: false })
    const missed = createTournamentNotice({ messageId, message: 'Hello' })
    if (messageId === 305) board.message = missed
    receive('TournamentMessageResponse', missed)
    expect(getOpenPopups()).toEqual([])
    setVisible()
    expect(getOpenPopups()).toEqual(popups)
    expect(controller.view.current).toMatchObject({ lastTournamentMessage: undefined, messageCloseDelay: 300 })
  })

  test('a tournament result that arrives while the table is hidden stays open until the player closes it', () => {
    const { requests, controller, getOpenPopups, table, receive, setVisible } = createPopupScene({ active: false })
    table.result = createTournamentNotice({ messageId: 308 })
    receive('TournamentMessageResponse', table.result)
    receive('TournamentMessageResponse', createTournamentNotice({ messageId: 304 }))
    setVisible()
    expect([getOpenPopups(), requests]).toEqual([['result'], []])
    setVisible(false)
    setVisible()
    expect(getOpenPopups()).toEqual(['result'])
    controller.closeResult()
    setVisible(false)
    setVisible()
    expect(getOpenPopups()).toEqual([])
  })

  test.each([
    ['stays to watch the other players', 'live', 5, 0],
    ['leaves a table without a connection', 'lost', 5, 1],
    ['leaves a table without players', 'live', 0, 1],
  ] as const)('a player who closes the tournament result %s', (_what, kind, other, exits) => {
    const { controller, requests, board, table, receive } = createPopupScene()
    receive('TournamentMessageResponse', createTournamentNotice({ messageId: 308 }))
    table.connection.state.show({ kind })
    board.players[3]!.userId = other
    controller.closeResult()
    expect(requests).toHaveLength(exits)
  })

  test('a player who stays to watch leaves when the table closes, but not while the result is open', () => {
    const { controller, requests, board, receive } = createPopupScene()
    const closeTable = () => {
      receive('TournamentMessageResponse', createTournamentNotice({ messageId: 304 }))
      controller.onBannerClosed()
      return requests.length
    }
    receive('TournamentMessageResponse', createTournamentNotice({ messageId: 308, showResult: true }))
    board.players[3]!.userId = 0
    expect(closeTable()).toBe(0)
    controller.close('result')
    expect(closeTable()).toBe(1)
  })

  test('entering a tournament again closes the previous result', () => {
    const { getOpenPopups, receive } = createPopupScene()
    receive('TournamentMessageResponse', createTournamentNotice({ messageId: 308 }))
    receive('InitResponse', {})
    expect(getOpenPopups()).toEqual(['result'])
    receive('JoinTableResponse', { errorCode: 0 })
    expect(getOpenPopups()).toEqual([])
  })

  test('the winner animation plays once, even if the result is repeated after a reconnect', () => {
    const { controller, getPopup, receive } = createPopupScene()
    const result = createTournamentNotice({ messageId: 308, showWinning: true })
    receive('TournamentMessageResponse', result)
    controller.change(showResult)
    receive('TournamentMessageResponse', result)
    expect(getPopup('result')?.result.showWinning).toBe(false)
  })

  test('the tournament result closes all other popups, and the player can leave the table from it', () => {
    const { requests, controller, getOpenPopups, requestPopup, receive } = createPopupScene({ seated: true })
    const tick = () => requestPopup(Kind.TOURNEY_BREAKS_TIMER, true, { minutes: 1, seconds: 0, messageId: 306 })
    tick()
    const events: unknown[] = []
    const recordEvent = (...values: unknown[]) => void events.push(values)
    StaticKey.GLOBAL_EMITTER.on(PokerEventNames.SHOW_GAME_COMMON_POPUP, recordEvent)
    receive('TournamentMessageResponse', createTournamentNotice({ messageId: 308 }))
    StaticKey.GLOBAL_EMITTER.off(PokerEventNames.SHOW_GAME_COMMON_POPUP, recordEvent)
    expect(events).toEqual([[Kind.CLOSE_ALL_POPUPS, { boardId: '7' }]])
    tick()
    expect(getOpenPopups()).toEqual(['result'])
    controller.leaveTable()
    expect(requests).toEqual([['sendExitTableRequest', 7, '7']])
  })

  test('the countdown of a tournament break replaces the banner', () => {
    const { getOpenPopups, receive, requestPopup } = createPopupScene()
    const tick = (minutes: number, seconds: number, messageId = 306) =>
      requestPopup(Kind.TOURNEY_BREAKS_TIMER, true, { minutes, seconds, messageId, showPopup: true })
    receive('TournamentMessageResponse', createTournamentNotice({ messageId: 316 }))
    tick(1, 0)
    expect(getOpenPopups()).toEqual(['break'])
    tick(0, 1)
    expect(getOpenPopups()).toEqual([])
  })

  test.each([306, 307])(
    'a message during a tournament break replaces the countdown until the message closes (%i)',
    (messageId) => {
      const { controller, getOpenPopups, receive, requestPopup } = createPopupScene()
      const tick = (seconds: number) =>
        requestPopup(Kind.TOURNEY_BREAKS_TIMER, true, { minutes: 0, seconds, messageId, showPopup: true })
      tick(40)
      receive('TournamentMessageResponse', createTournamentNotice({ messageId: 313, autoClose: true }))
      tick(39)
      expect(getOpenPopups()).toEqual(['banner'])
      controller.onBannerClosed()
      tick(38)
      expect(getOpenPopups()).toEqual(['break'])
    },
  )

  test('the countdown of a tournament break is hidden during a hand', () => {
    const { getOpenPopups, board, receive, requestPopup } = createPopupScene({ seated: true })
    const tick = () =>
      requestPopup(Kind.TOURNEY_BREAKS_TIMER, true, { minutes: 4, seconds: 5, messageId: 306, showPopup: true })
    tick()
    expect(getOpenPopups()).toEqual(['break'])
    board.boardInfo.playGroupId = 812
    receive('StartGameResponse', {})
    expect(getOpenPopups()).toEqual([])
    tick()
    requestPopup(Kind.CLOSE_ALL_POPUPS)
    tick()
    expect(getOpenPopups()).toEqual([])
    board.boardInfo.playGroupId = 0
    tick()
    expect(getOpenPopups()).toEqual(['break'])
  })

  test('a player moved by a tournament gets a message at the new table', () => {
    const oldTable = createPopupScene()
    oldTable.receive('TableShifting', {})
    oldTable.stop()
    const newController = new PopupController(oldTable.table, oldTable.record)
    newController.start()
    expect(findPopup(newController.view.current, 'moved')).toBeDefined()
  })
})
