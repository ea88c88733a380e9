import type { NumberLike } from '#poker/core/toNumber'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { emitPokerEvent } from '#poker/services/uiEvents'
import { ViewState } from '#shared/ViewState'
import { DataHandler } from '#poker/services/tournament/DataHandler'

type Topic = { headerTopic: string; headerID: NumberLike; tourneyDesc: string; isOverlay: boolean }

export const getOverlayTexts = () => StaticKey.LOCALE_DATA.tournamentDetailsLobby

/** Controls the title in the header: the tournament's name, or the title of the overlay above its pages. */
export class HeaderTopic {
  readonly view: ViewState<Topic>

  constructor({ tournamentName, tournamentId, tournamentDesc } = DataHandler.tournamentDetailsObject) {
    this.view = new ViewState<Topic>({
      headerTopic: tournamentName,
      headerID: tournamentId,
      tourneyDesc: tournamentDesc,
      isOverlay: false,
    })
  }

  /** Changes the title. Keeps the tournament's id if an overlay passes only its title. */
  setHeaderTopic = (headerTopic: string, id?: NumberLike, tourneyDesc = '') =>
    this.view.show({ headerTopic, headerID: id || this.view.current.headerID, tourneyDesc, isOverlay: !id })

  /**
   * Closes the overlay or, if none is open, returns to the lobby. Checks `isOverlay` instead of the title, because a
   * tournament can have the same title as an overlay, such as "Satellite".
   */
  goBack = () => {
    const { headerTopic, isOverlay } = this.view.current
    if (!isOverlay) emitPokerEvent('CHANGE_SCREEN_EVENT', { screenName: SCREEN_NAMES.LOBBY })
    else if (headerTopic === getOverlayTexts().blindStructure) emitPokerEvent('OPEN_BLIND_STRUCTURE', false)
    else emitPokerEvent('SHOW_SATELLITE_PAGE', false)
  }
}
