import type { Reply } from '#poker/services/protocol/envelope'
import { showErrorOnCurrentScreen } from '#poker/services/uiEvents'
import { getErrorMessage } from './toast'

/** Returns whether the server accepted a change; if not, tells the player why. */
export async function wasAccepted(request: Promise<Reply>) {
  const reply = await request
  if (reply.err) showErrorOnCurrentScreen(getErrorMessage(reply))
  return !reply.err
}
