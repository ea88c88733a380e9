import type { Reply } from '#poker/services/protocol/envelope'
import { showErrorOnCurrentScreen } from '#poker/services/uiEvents'
import { getErrorMessage } from './toast'

/**
 * Waits for the response to a change. If the server refuses it, tells the player why. Returns whether it was accepted.
 */
export async function showErrorIfRefused(request: Promise<Reply>) {
  const reply = await request
  if (reply.err) showErrorOnCurrentScreen(getErrorMessage(reply))
  return !reply.err
}
