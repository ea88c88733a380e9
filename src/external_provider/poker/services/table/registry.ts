import type { GameDataService } from './GameDataService'
import type { GameDomDataHandler } from './view/GameDomDataHandler'

/**
 * The open tables' sessions and the dispatchers of their view events, by board id. Nothing is imported here, so whoever
 * only wants to close or count tables does not load them. Looking here never brings a closed table back to life.
 */
export const sessions = new Map<string, GameDataService>()
export const dispatchers = new Map<string, GameDomDataHandler>()
