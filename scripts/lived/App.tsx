import { flushSync } from 'react-dom'
import { createRoot } from 'react-dom/client'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { Game } from '#poker/game/Game'
import { leavePoker } from '#poker/services/lobby/leavePoker'
import { sessions } from '#poker/services/table/GameDataService'
import { tableInFront } from '#poker/services/table/openTables/strip'
import { ownSeat } from '#poker/services/table/players'
import { settings } from '#shared/settings'
import { Phone } from '../soak/Phone'
import { Person } from './Person'

export { Person, Phone }

const UPRIGHT = { x: 0, y: 0, width: 375, height: 812 }

settings.logToConsole = false
void StaticKey.languageChangeUpdate()
Object.assign(StaticKey, { SCREEN_DIMENSION: UPRIGHT, ORIENTATION_TYPE: 'p', IS_LANDSCAPE: false })
Object.assign(StaticKey.GAME_DIMENSION, UPRIGHT)

export const tables = () => StaticKey.ACTIVE_TABLES_DATA.map(({ boardId, active }) => ({ boardId, active }))

const newView = () => document.body.appendChild(document.createElement('div'))

/** The phone of the player whose tables are looked at. */
export class DrawnPhone extends Phone {
  readonly view = newView()
  private readonly root = createRoot(this.view)

  protected override draw() {
    this.root.render(this.screen === SCREEN_NAMES.GAME ? <Game /> : null)
  }

  press = (name: RegExp) => {
    const buttons = [...this.view.querySelectorAll<HTMLElement>('[role=button]')]
    buttons.find((one) => name.test(one.ariaLabel ?? one.textContent))?.click()
  }

  /** His open tables, as a newcomer needs them; nothing while a line is away. */
  get open() {
    const open = StaticKey.ACTIVE_TABLES_DATA
    const isLive = ({ boardId }: (typeof open)[number]) => {
      const table = sessions.get(boardId)
      // The result of a tournament is told once, and lies over its table until he leaves.
      return table?.connection.state.current.kind === 'live' && !table.result
    }
    if (this.screen !== SCREEN_NAMES.GAME || !open.length || !open.every(isLive)) return undefined
    return JSON.stringify([open, StaticKey.PROFILE_INFO_DATA])
  }

  /** Whoever has no seat of his own yet, or no more, keeps his side of the table. */
  get mayBeTurned() {
    const front = tableInFront()
    const own = front && ownSeat(sessions.get(front.boardId)!.boardModel)
    return !own || own.seatModel.isReserved
  }
}

/** The same tables, opened this very moment on a phone that has never seen them. */
export function openAnew(open: string) {
  const [tables, profile] = JSON.parse(open) as [
    typeof StaticKey.ACTIVE_TABLES_DATA,
    typeof StaticKey.PROFILE_INFO_DATA,
  ]
  StaticKey.PROFILE_INFO_DATA = profile
  StaticKey.GAME_SERVER_CONFIG = { ws: 'ws' }
  StaticKey.CURRENT_SCREEN_NAME = SCREEN_NAMES.GAME
  StaticKey.ACTIVE_TABLES_DATA = tables
  const view = newView()
  const root = createRoot(view)
  root.render(<Game />)
  const close = () => {
    flushSync(() => root.unmount())
    view.remove()
    leavePoker()
  }
  return { view, close }
}
