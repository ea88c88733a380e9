import type { PokerEvents } from '#poker/core/PokerEvents'
import { StaticKey } from '#poker/core/StaticKey'
import { useRenderOnEvent } from '#shared/useEvent'
import { DataHandler } from '#poker/services/tournament/DataHandler'

/** Returns the tournament on screen, and renders the component again at every `event`. */
export function useTournament(event: keyof PokerEvents) {
  useRenderOnEvent(StaticKey.GLOBAL_EMITTER, event)
  return DataHandler.tournamentDetailsObject
}
