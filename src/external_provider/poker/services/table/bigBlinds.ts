import { throttle } from 'throttle-debounce'
import { environment } from '#poker/core/environment'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { tableSessions } from './GameDataService'
import { savePreferences } from './savePreferences'

/** Whether stacks and bets are shown in big blinds. */
export const shouldShowStackInBB = () => environment.isShowBB && !!StaticKey.THEME_ENGINE_OBJECT.showBBDetails

/** Switches all tables between chips and big blinds. Of several calls within 10 ms, only the first and last run. */
export const onBBEmit = throttle(10, (boardId: string) => {
  const table = tableSessions.get(boardId)
  if (!table) return
  const emitUpdate = () => {
    // Don't update during a deal, because the cards would jump.
    if (!StaticKey.IS_ANIMATING) table.emit(PokerEventNames.BB_UPDATE, StaticKey.THEME_ENGINE_OBJECT.showBBDetails)
  }
  const saved = savePreferences(table, ({ showBBDetails }) => ({ showBBDetails: showBBDetails ? 0 : 1 }))
  emitUpdate()
  void saved.then((isSaved) => isSaved || emitUpdate())
})
