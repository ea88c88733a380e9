import { ModuleCommunicator, SEND_URL_INFO } from './ModuleCommunicator'
import { OperatorCommunication } from './OperatorCommunication'

export class ExternalBroadcaster {
  /** Sends a message to the launcher, which receives it before this function returns. */
  static communicateToOperator(navigationType: string, navigateLink: string | object, otherData?: string) {
    const message = OperatorCommunication.communicateToOperator(navigationType, navigateLink, otherData)
    ModuleCommunicator.MODULE_EMITTER.emit(SEND_URL_INFO, message)
  }
}
