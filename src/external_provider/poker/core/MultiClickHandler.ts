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
 * Lets one guarded tap through at a time, on all tables together. The next one acts once whatever the tap opened
 * has released the guard, or after a delay of its own.
 */
export class MultiClickHandler {
  private static readonly classIns = new Map<string, MultiClickHandler>()

  static getInstance() {
    const shared = MultiClickHandler.classIns.get('default') ?? new MultiClickHandler()
    MultiClickHandler.classIns.set('default', shared)
    return shared
  }

  isClicked = false
  timeout: ReturnType<typeof setTimeout> | undefined

  enable(key: string, action: (key: string) => void, releaseNow = false, delayMs = 0) {
    if (!this.isClicked) {
      this.isClicked = true
      if (delayMs > 0) this.selfDisableTimer(delayMs)
      try {
        action(key)
      } catch (error) {
        // What has failed will never release the guard, and every guarded control would stay dead.
        this.disable()
        throw error
      }
    }
    if (releaseNow) this.disable()
  }

  selfDisableTimer(delayMs: number) {
    this.timeout = setTimeout(() => this.disable(), delayMs)
  }

  disable() {
    clearTimeout(this.timeout)
    this.isClicked = false
  }
}
