import { emitPokerEvent, notifyAppLoaded } from '#poker/services/uiEvents'
import { ViewState } from '#shared/ViewState'

/** Whether the lobby couldn't load its profile or its rows. Stays true until both are up to date. */
export const hasLoadFailed = new ViewState(false)
/** Whether the profile and the rows are being requested again. */
export const isReloading = new ViewState(false)

/** Makes the lobby show an error and a "Try again" button, and hides the loaders that would cover them. */
export function showLoadFailure() {
  notifyAppLoaded()
  emitPokerEvent('LOBBY_SHIMMER_LOADER', false)
  hasLoadFailed.show(true)
}
