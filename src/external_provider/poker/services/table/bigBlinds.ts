import { throttle } from 'throttle-debounce'
import { environment } from '#poker/core/environment'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { sessions } from './GameDataService'
import { savePreferences } from './savePreferences'

/** Whether stacks and bets are written in big blinds. */
export const shouldShowStackInBB = () => environment.isShowBB && !!StaticKey.THEME_ENGINE_OBJECT.showBBDetails

/** Turns it over for all tables; a burst of taps is one request at its start and one at its end. */
export const onBBEmit = throttle(10, (boardId: string) => {
  const table = sessions.get(boardId)
  if (!table) return
  const show = () => {
    // Cards that are being dealt would jump.
    if (!StaticKey.IS_ANIMATING) table.emit(PokerEventNames.BB_UPDATE, StaticKey.THEME_ENGINE_OBJECT.showBBDetails)
  }
  const answer = savePreferences(table, ({ showBBDetails }) => ({ showBBDetails: showBBDetails ? 0 : 1 }))
  show()
  void answer.then((isTaken) => isTaken || show())
})
