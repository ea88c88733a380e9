import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { desk } from '#poker/desktop/desk'
import { guardWindow } from '#poker/desktop/gameWindows'
import { resizeService } from '#poker/desktop/resizeService'
import { tileCascadeComponent } from '#poker/desktop/TileCascadeComponent'
import { type HandOver, hearWindows, tellLobby, tellOpener, type WindowRecord } from '#poker/desktop/windowMessages'
import { addActiveTable } from '#poker/services/table/openTables/activeTables'
import { tell } from '#poker/services/tell'
import type { TournamentRecord } from '#poker/services/tournament/linked'
import { ViewState } from '#shared/ViewState'
import type { ScreenChange } from '../switch/MainSubScreenController'
import { childRoutes } from './childRoutes'
import { fillPorts } from './fillPorts'

const ASK_EVERY_MS = 250
const PATIENCE_MS = 5000

export type ChildView = { kind: 'waiting' | 'lost' } | { kind: 'open'; first: ScreenChange; record: WindowRecord }

const askOpener = () => tellOpener({ type: 'ready' })
const tellVisit = (isTyping: boolean) => tellLobby({ type: 'visited', isTyping })

/** A window beside the lobby. It signs nobody in: the page that has opened it hands everything over. */
export class ChildEntry {
  readonly view = new ViewState<ChildView>({ kind: 'waiting' })
  constructor(private module: string) {}

  /** Asks until it is answered: when its opener has closed, the lobby steps in. Gives the function that ends it. */
  start = () => {
    const asking = setInterval(askOpener, ASK_EVERY_MS)
    const patience = setTimeout(() => {
      clearInterval(asking)
      this.view.show({ kind: 'lost' })
    }, PATIENCE_MS)
    const stopAsking = () => {
      clearInterval(asking)
      clearTimeout(patience)
    }
    const endMessages = hearWindows({
      ...childRoutes,
      handOver: (message) => {
        if (this.view.current.kind !== 'waiting') return
        stopAsking()
        this.takeOver(message)
      },
    })
    askOpener()
    const ends = this.module === 'game' ? [askBeforeLeaving(), resizeService.init()] : []
    // What he types on a page of the operator nobody can see: such a window brings no other forward.
    if (this.module !== 'external') ends.push(desk().onVisit(tellVisit))
    return () => {
      stopAsking()
      for (const end of ends) end()
      endMessages()
    }
  }

  private takeOver({ record, profile, clientParams, autoLoginToken, themeObject }: HandOver) {
    StaticKey.GAME_SERVER_CONFIG = clientParams.serverConfig
    StaticKey.sockConClientParams = clientParams
    StaticKey.autoLoginToken = autoLoginToken
    StaticKey.PROFILE_INFO_DATA = profile
    StaticKey.THEME_ENGINE_OBJECT = themeObject
    fillPorts()
    void StaticKey.languageChangeUpdate()
    if (this.module === 'game') addActiveTable(record as ActiveTableModel)
    tileCascadeComponent.setOpener()
    // While it loaded he may have gone on to another one.
    if (this.module !== 'external' && desk().isInFront()) tellVisit(false)
    tellLobby({ type: 'opened', record })
    this.view.show({ kind: 'open', first: this.firstScreen(record), record })
  }

  /** Settings and pages have no screen in the lobby's window; theirs are called as the window is. */
  private firstScreen = (record: WindowRecord): ScreenChange =>
    this.module === 'tournament_details'
      ? { screenName: SCREEN_NAMES.TOURNAMENTDETAILS, tableModel: record as TournamentRecord }
      : { screenName: this.module }
}

/** The browser asks before the player closes a table at which he sits, and so do we if he stays. */
const askBeforeLeaving = () =>
  guardWindow((event) => {
    const [record] = StaticKey.ACTIVE_TABLES_DATA
    if (record) tell('GAME_EXIT_POPUP', record, event)
  })
