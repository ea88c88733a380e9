import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { clearBackdrop, showBackdrop } from '#poker/core/backdrop'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { tableSessions } from '#poker/services/table/GameDataService'
import { emitPokerEvent } from '#poker/services/uiEvents'
import { ViewState } from '#shared/ViewState'
import { subscribe } from '#shared/EventEmitter'
import { processValues } from '#shared/processValues'
import { TableCarousel } from './TableCarousel'

/** The tables on the game screen, in the order in which they were opened, and which of them is in front. */
export class OpenTables {
  readonly view = new ViewState([...StaticKey.ACTIVE_TABLES_DATA])
  readonly carousel: TableCarousel<ActiveTableModel>

  constructor() {
    const tables = this.view.current
    const front = tables.find(({ active }) => active) ?? tables[0]
    this.carousel = new TableCarousel(tables, front, (visibleTables) => this.updateActiveTables(visibleTables))
  }

  start = () => {
    const { GLOBAL_EMITTER } = StaticKey
    const endGlobalEvents = subscribe(
      GLOBAL_EMITTER,
      [PokerEventNames.ACTIVE_TABLE_CHANGE_EVENT, this.refresh],
      [PokerEventNames.ON_ACTIVE_TABLE_CLICK, this.updateScroll],
      [PokerEventNames.OPEN_NEW_GAME_TABLE, (boardId) => this.updateScroll({ boardId })],
      [PokerEventNames.UPDATE_ACTIVE_TABLES, this.bringIndexToFront],
      [PokerEventNames.ON_TABLE_EXIT, this.onActiveTableExit],
      [PokerEventNames.LAYOUT_UPDATE, this.carousel.settle],
    )
    const endBridgeEvents = subscribe(processValues.bridgeBus, [
      PokerEventNames.UPDATE_GAME_BG_FROM_LAUNCHER,
      showBackdrop,
    ])
    this.carousel.settle()
    return () => {
      endGlobalEvents()
      endBridgeEvents()
      this.carousel.dispose()
    }
  }

  /** Updates the list after a table has opened, closed or moved to another room. */
  refresh = () => {
    const before = this.view.current
    const tables = [...StaticKey.ACTIVE_TABLES_DATA]
    this.view.show(tables)
    this.carousel.setTables(
      tables,
      tables.find((table) => table.active && !before.includes(table)),
    )
  }

  /** Brings a table to the front. */
  private updateScroll = ({ boardId }: Pick<ActiveTableModel, 'boardId'>) => {
    const table = this.view.current.find((openTable) => openTable.boardId === boardId)
    if (table) this.carousel.bringToFront(table)
  }

  /** Brings a table to the front, given its index in the list. */
  private bringIndexToFront = ([index]: number[]) => {
    const table = StaticKey.ACTIVE_TABLES_DATA[index ?? -1]
    if (table) this.updateScroll(table)
  }

  /** Marks the visible tables as `active`, because only these are redrawn on each message. */
  private updateActiveTables(visibleTables: ActiveTableModel[]) {
    for (const table of this.view.current) {
      table.active = visibleTables.includes(table)
      const session = tableSessions.get(table.boardId)
      const isInFront = table === visibleTables[0]
      session?.emit(`${PokerEventNames.ON_ACTIVE_TABLE_UPDATE}_${table.boardId}`, table.active, isInFront)
    }
    emitPokerEvent('ON_ACTIVE_TABLE_UPDATE', true)
  }

  private onActiveTableExit = () => {
    if (StaticKey.ACTIVE_TABLES_DATA.length) return
    clearBackdrop()
    emitPokerEvent('CHANGE_SCREEN_EVENT', { screenName: SCREEN_NAMES.LOBBY })
  }
}
