import { en } from '#config/texts/en'
import { EventEmitter } from '#shared/EventEmitter'
import type { UserData } from '#shared/processValues'
import type { ClientConfig } from './ClientConfig'
import type { LauncherEvents } from './LauncherEvents'

export type OrientationType = 'l' | 'p' | 'd'

/** State that all parts of the launcher share. Until the first layout, the game area is 960 x 540 in landscape. */
export class StaticKey {
  /** The launcher's event bus. */
  static readonly GLOBAL_EMITTER = new EventEmitter<LauncherEvents>()

  static IS_LANDSCAPE = true
  static IS_DESKTOP = false
  /** Updated in place, so existing references always have the current values. */
  static readonly GAME_DIMENSION = { width: 960, height: 540, x: 0, y: 0 }
  static readonly DEFAULT_DIMENSION = { width: 960, height: 540, x: 0, y: 0 } as const
  static ORIENTATION_TYPE: OrientationType = 'l'
  static readonly IS_DESKTOP_LAYOUT = 'd'

  static CLIENT_CONFIG_MODEL: ClientConfig | undefined
  static USER_DATA: UserData = {}

  static readonly LOCALE_DATA = en

  static readonly TOOL_TIP_POSITION = {
    left: 'left',
    right: 'right',
    top: 'top',
    bottom: 'bottom',
    error: 'error',
    tick: 'tick',
  } as const
}
