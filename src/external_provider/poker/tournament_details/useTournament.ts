import { useReducer } from 'react'
import { StaticKey } from '#poker/core/StaticKey'
import { useEvent } from '#shared/useEvent'
import { DataHandler } from '#poker/services/tournament/DataHandler'

/** The tournament on screen; the view is drawn again when it hears the event. */
export function useTournament(event: string) {
  const [, redraw] = useReducer((count: number) => count + 1, 0)
  useEvent(StaticKey.GLOBAL_EMITTER, event, redraw)
  return DataHandler.tournamentDetailsObject
}
