import { ModuleCommunicator, type NavigationType } from './ModuleCommunicator'
import { OperatorCommunication } from './OperatorCommunication'

export class ExternalBroadcaster {
  /** Sends a message to the launcher, which receives it before this function returns. */
  static communicateToOperator(navigationType: NavigationType, navigateLink: string | object, otherData?: string) {
    const message = OperatorCommunication.communicateToOperator(navigationType, navigateLink, otherData)
    ModuleCommunicator.MODULE_EMITTER.emit('sendUrlInfo', message)
  }
}
