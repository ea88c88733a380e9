import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { OpenWindow } from '#poker/desktop/OpenWindow'
import { tileCascadeComponent } from '#poker/desktop/TileCascadeComponent'
import { askOpener, type HandOver, hearWindows, tellLobby } from '#poker/desktop/windowMessages'
import { addActiveTable } from '#poker/services/table/activeTables'
import type { TournamentRecord } from '#poker/services/tournament/linked'
import { ViewState } from '#shared/ViewState'
import type { ScreenChange } from '../switch/MainSubScreenController'
import { fillPorts } from './fillPorts'

const ASK_EVERY_MS = 250
const PATIENCE_MS = 5000

export type ChildView = { kind: 'waiting' | 'lost' } | { kind: 'open'; first: ScreenChange }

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
    const endMessages = hearWindows((message, from) => {
      // A tournament's window opens tables too.
      if (message.type === 'ready') OpenWindow.answerReady(from)
      if (message.type !== 'handOver' || this.view.current.kind !== 'waiting') return
      stopAsking()
      this.takeOver(message)
    })
    askOpener()
    return () => {
      stopAsking()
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
    tellLobby({ type: 'opened', record })
    this.view.show({ kind: 'open', first: this.firstScreen(record) })
  }

  private firstScreen = (record: object): ScreenChange =>
    this.module === 'game'
      ? { screenName: SCREEN_NAMES.GAME }
      : { screenName: SCREEN_NAMES.TOURNAMENTDETAILS, tableModel: record as TournamentRecord }
}
