export const ClickHandler = {
  ACTIVE_TABLE_SWIPE: 'activeTableSwipe',
  MENU: 'menu',
  SETTINGS: 'settings',
  GAME_STATISTICS: 'gameStatistics',
  MINI_DETAILS: 'miniDetails',
  MINI_DETAILS_RANKING: 'miniDetailsRanking',
  MINI_DETAILS_PRIZE: 'miniDetailsPrize',
  MINI_DETAILS_TABLES: 'miniDetailsTables',
  MINI_DETAILS_BLINDS: 'miniDetailsBlinds',
  HAND_HISTORY: 'handHistory',
  CHAT: 'chat',
  STICKERS: 'stickers',
  STATISTICS: 'statisticsPopup',
  DEALMAKING: 'Dealmaking',
  RESERVESEATREQUEST: 'reserveSeatRequest',
  ADDON: 'addOn',
  JOIN: 'join',
  AUTOBB: 'autoBB',
  WAITINGBTN: 'waitingBtn',
} as const

/**
 * Guards the buttons of all tables, so that two quick taps can't open two popups. After a tap, guarded buttons ignore
 * taps until the opened popup releases the guard, or until `delayMs` has passed.
 */
export class MultiClickHandler {
  private static readonly classIns = new Map<string, MultiClickHandler>()

  static getInstance() {
    const handler = MultiClickHandler.classIns.get('default') ?? new MultiClickHandler()
    MultiClickHandler.classIns.set('default', handler)
    return handler
  }

  isClicked = false
  timeout: ReturnType<typeof setTimeout> | undefined

  /**
   * Activates the guard and runs the action, unless the guard is already active. In either case, `releaseNow` releases
   * the guard afterwards.
   */
  enable(key: string, action: (key: string) => void, releaseNow = false, delayMs = 0) {
    if (!this.isClicked) {
      this.isClicked = true
      if (delayMs > 0) this.selfDisableTimer(delayMs)
      try {
        action(key)
      } catch (error) {
        // Release the guard here, because no popup has opened that would release it.
        this.disable()
        throw error
      }
    }
    if (releaseNow) this.disable()
  }

  /** Releases the guard after `delayMs`. */
  selfDisableTimer(delayMs: number) {
    this.timeout = setTimeout(() => this.disable(), delayMs)
  }

  /** Releases the guard, so that the next tap works. */
  disable() {
    clearTimeout(this.timeout)
    this.isClicked = false
  }
}
