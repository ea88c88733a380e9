import { MaintenanceService } from '#poker/services/http/MaintenanceService'
import { withTimeLimit } from '#shared/withTimeLimit'
import { text } from '#shared/text'
import { tellAtDoor } from './tellAtDoor'

const ANSWER_TIME = 5000
const CLOSED = 1

/** Goes on when the house is open, or says nothing. A closed one tells why, and is asked again. */
export async function checkHouse(onComplete: () => void, house = new MaintenanceService()) {
  const answer = await withTimeLimit(house.checkMaintenance(), ANSWER_TIME).catch(() => undefined)
  if (!answer?.success || Number(answer.status) !== CLOSED) return onComplete()
  const message = text(answer.description) || text(answer.message) || 'Brenvale is closed for a short while.'
  tellAtDoor({ status: true, message, onOkay: () => void checkHouse(onComplete, house) })
}
