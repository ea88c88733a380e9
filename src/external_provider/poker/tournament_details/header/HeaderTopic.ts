import type { Num } from '#poker/core/num'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { tell } from '#poker/services/tell'
import { ViewState } from '#shared/ViewState'
import { DataHandler } from '#poker/services/tournament/DataHandler'

type Topic = { headerTopic: string; headerID: Num; tourneyDesc: string; isOverlay: boolean }

export const overlayTexts = () => StaticKey.LOCALE_DATA.tournamentDetailsLobby

/** What the header speaks of: the tournament, or the overlay that lies over its pages. */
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

  /** An overlay gives only its title: the tournament's number stays. */
  setHeaderTopic = (headerTopic: string, id?: Num, tourneyDesc = '') =>
    this.view.show({ headerTopic, headerID: id || this.view.current.headerID, tourneyDesc, isOverlay: !id })

  /** Closes what lies over the pages, else leaves for the lobby. A tournament may itself be called "Satellite". */
  goBack = () => {
    const { headerTopic, isOverlay } = this.view.current
    if (!isOverlay) tell('CHANGE_SCREEN_EVENT', { screenName: SCREEN_NAMES.LOBBY })
    else if (headerTopic === overlayTexts().blindStructure) tell('OPEN_BLIND_STRUCTURE', false)
    else tell('SHOW_SATELLITE_PAGE', false)
  }
}
