import { StaticKey } from '#poker/core/StaticKey'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { isTaken } from './host/isTaken'

/** Switches a preference of all tables; one that the server has not taken is as before. */
export async function savePreference(
  table: GameDataService,
  name: 'soundType' | 'vibration' | 'showHandStrength',
  isOn: boolean,
) {
  const theme = StaticKey.THEME_ENGINE_OBJECT
  theme[name] = isOn ? 1 : 0
  const taken = await isTaken(table.themeEngineRequest(theme))
  if (!taken) theme[name] = isOn ? 0 : 1
  return taken
}
