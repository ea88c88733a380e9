import { flushSync } from 'react-dom'
import { createRoot } from 'react-dom/client'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { Game } from '#poker/game/Game'
import { leavePoker } from '#poker/services/lobby/leavePoker'
import { tableSessions } from '#poker/services/table/GameDataService'
import { getTableInFront } from '#poker/services/table/openTables/tableStrip'
import { findOwnSeat } from '#poker/services/table/players'
import { settings } from '#shared/settings'
import { SimulatedPhone } from '../soak/SimulatedPhone'
import { SimulatedPlayer } from './SimulatedPlayer'

export { SimulatedPhone, SimulatedPlayer }

const PORTRAIT_SIZE = { x: 0, y: 0, width: 375, height: 812 }

settings.logToConsole = false
void StaticKey.languageChangeUpdate()
Object.assign(StaticKey, { SCREEN_DIMENSION: PORTRAIT_SIZE, ORIENTATION_TYPE: 'p', IS_LANDSCAPE: false })
Object.assign(StaticKey.GAME_DIMENSION, PORTRAIT_SIZE)

export const getOpenTables = () => StaticKey.ACTIVE_TABLES_DATA.map(({ boardId, active }) => ({ boardId, active }))

const createContainer = () => document.body.appendChild(document.createElement('div'))

/** A simulated phone that renders the tables. Used for the player whose screen is compared. */
export class RenderedPhone extends SimulatedPhone {
  readonly view = createContainer()
  private readonly root = createRoot(this.view)

  protected override drawScreen() {
    this.root.render(this.screen === SCREEN_NAMES.GAME ? <Game /> : null)
  }

  pressButton = (name: RegExp) => {
    const buttons = [...this.view.querySelectorAll<HTMLElement>('[role=button]')]
    buttons.find((button) => name.test(button.ariaLabel ?? button.textContent))?.click()
  }

  /**
   * The open tables and the profile as JSON, for opening a fresh client. `undefined` unless the tables are on screen,
   * connected, and without a tournament result.
   */
  get openTablesJson() {
    const openTables = StaticKey.ACTIVE_TABLES_DATA
    const isLive = ({ boardId }: (typeof openTables)[number]) => {
      const table = tableSessions.get(boardId)
      // A tournament result is sent only once, so a fresh client couldn't show it.
      return table?.connection.state.current.kind === 'live' && !table.result
    }
    if (this.screen !== SCREEN_NAMES.GAME || !openTables.length || !openTables.every(isLive)) return undefined
    return JSON.stringify([openTables, StaticKey.PROFILE_INFO_DATA])
  }

  /**
   * Whether the table may be rotated differently than in a fresh client. It keeps its old rotation after the player has
   * stood up.
   */
  get canDifferInRotation() {
    const frontTable = getTableInFront()
    const ownSeat = frontTable && findOwnSeat(tableSessions.get(frontTable.boardId)!.boardModel)
    return !ownSeat || ownSeat.seatModel.isReserved
  }
}

/**
 * Opens a new client at the same tables, to compare it with the long-running one. `savedTables` is that client's
 * `openTablesJson`.
 */
export function openFreshClient(savedTables: string) {
  const [tables, profile] = JSON.parse(savedTables) as [
    typeof StaticKey.ACTIVE_TABLES_DATA,
    typeof StaticKey.PROFILE_INFO_DATA,
  ]
  StaticKey.PROFILE_INFO_DATA = profile
  StaticKey.GAME_SERVER_CONFIG = { ws: 'ws' }
  StaticKey.CURRENT_SCREEN_NAME = SCREEN_NAMES.GAME
  StaticKey.ACTIVE_TABLES_DATA = tables
  const view = createContainer()
  const root = createRoot(view)
  root.render(<Game />)
  const close = () => {
    flushSync(() => root.unmount())
    view.remove()
    leavePoker()
  }
  return { view, close }
}
