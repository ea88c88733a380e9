import type { Reply } from '#poker/services/protocol/envelope'
import { tellRefusal } from '#poker/services/tell'
import { reasonOf } from './toast'

/** Whether the server has taken a change. A switch goes back when it has not, and the player reads why. */
export async function isTaken(answer: Promise<Reply>) {
  const reply = await answer
  if (reply.err) tellRefusal(reasonOf(reply))
  return !reply.err
}
