import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { clearBackdrop, showBackdrop } from '#poker/core/backdrop'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { sessions } from '#poker/services/table/GameDataService'
import { tell } from '#poker/services/tell'
import { ViewState } from '#shared/ViewState'
import { hear } from '#shared/EventEmitter'
import { processValues } from '#shared/processValues'
import { TableCarousel } from './TableCarousel'

/** The tables on the game screen, in the order in which they were opened, and which of them is in front. */
export class OpenTables {
  readonly view = new ViewState([...StaticKey.ACTIVE_TABLES_DATA])
  readonly carousel: TableCarousel<ActiveTableModel>

  constructor() {
    const tables = this.view.current
    const front = tables.find(({ active }) => active) ?? tables[0]
    this.carousel = new TableCarousel(tables, front, (shown) => this.updateActiveTables(shown))
  }

  start = () => {
    const { GLOBAL_EMITTER } = StaticKey
    const endGlobalEvents = hear(
      GLOBAL_EMITTER,
      [PokerEventNames.ACTIVE_TABLE_CHANGE_EVENT, this.refresh],
      [PokerEventNames.ON_ACTIVE_TABLE_CLICK, this.updateScroll],
      [PokerEventNames.OPEN_NEW_GAME_TABLE, (boardId: string) => this.updateScroll({ boardId })],
      [PokerEventNames.UPDATE_ACTIVE_TABLES, this.bringPlaceToFront],
      [PokerEventNames.ON_TABLE_EXIT, this.onActiveTableExit],
      [PokerEventNames.LAYOUT_UPDATE, this.carousel.settle],
    )
    const endBridgeEvents = hear(processValues.bridgeBus, [PokerEventNames.UPDATE_GAME_BG_FROM_LAUNCHER, showBackdrop])
    this.carousel.settle()
    return () => {
      endGlobalEvents()
      endBridgeEvents()
      this.carousel.dispose()
    }
  }

  /** A table was opened or closed, or has moved to another room. */
  refresh = () => {
    const before = this.view.current
    const tables = [...StaticKey.ACTIVE_TABLES_DATA]
    this.view.show(tables)
    this.carousel.take(
      tables,
      tables.find((table) => table.active && !before.includes(table)),
    )
  }

  private updateScroll = ({ boardId }: Pick<ActiveTableModel, 'boardId'>) => {
    const table = this.view.current.find((one) => one.boardId === boardId)
    if (table) this.carousel.bringToFront(table)
  }

  /** A tournament names its table by the place in the list. */
  private bringPlaceToFront = ([place]: number[]) => {
    const table = StaticKey.ACTIVE_TABLES_DATA[place ?? -1]
    if (table) this.updateScroll(table)
  }

  /** Only the tables that can be seen draw what happens there. */
  private updateActiveTables(shown: ActiveTableModel[]) {
    for (const table of this.view.current) {
      table.active = shown.includes(table)
      const session = sessions.get(table.boardId)
      session?.emit(`${PokerEventNames.ON_ACTIVE_TABLE_UPDATE}_${table.boardId}`, table.active, table === shown[0])
    }
    tell('ON_ACTIVE_TABLE_UPDATE', true)
  }

  private onActiveTableExit = () => {
    if (StaticKey.ACTIVE_TABLES_DATA.length) return
    clearBackdrop()
    tell('CHANGE_SCREEN_EVENT', { screenName: SCREEN_NAMES.LOBBY })
  }
}
