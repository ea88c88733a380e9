import { StaticKey } from '#poker/core/StaticKey'
import { useRedraw } from '#shared/useEvent'
import { DataHandler } from '#poker/services/tournament/DataHandler'

/** The tournament on screen; the view is drawn again when it hears the event. */
export function useTournament(event: string) {
  useRedraw(StaticKey.GLOBAL_EMITTER, event)
  return DataHandler.tournamentDetailsObject
}
