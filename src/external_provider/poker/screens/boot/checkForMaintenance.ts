import { MaintenanceService } from '#poker/services/http/MaintenanceService'
import { withTimeout } from '#shared/withTimeout'
import { toText } from '#shared/text'
import { showMessageBeforeLobby } from './showMessageBeforeLobby'

const RESPONSE_TIMEOUT_MS = 5000
const CLOSED = 1

/**
 * Calls `onComplete` unless the server reports maintenance. In that case, shows the reason and checks again when the
 * player taps "Okay".
 */
export async function checkForMaintenance(onComplete: () => void, service = new MaintenanceService()) {
  const answer = await withTimeout(service.checkMaintenance(), RESPONSE_TIMEOUT_MS).catch(() => undefined)
  if (!answer?.success || Number(answer.status) !== CLOSED) return onComplete()
  const message = toText(answer.description) || toText(answer.message) || 'Brenvale is down for maintenance.'
  showMessageBeforeLobby({ status: true, message, onOkay: () => void checkForMaintenance(onComplete, service) })
}
