import type { NavigationType, OperatorMessage } from './ModuleCommunicator'

export class OperatorCommunication {
  /** Returns the current orientation. The poker layer replaces this function. */
  static orientationType: () => string = () => 'p'

  /** Only builds a message to the launcher. `ExternalBroadcaster` sends it. */
  static communicateToOperator(
    navigationType: NavigationType,
    navigateLink: string | object,
    otherData?: string,
  ): OperatorMessage {
    const orientationType = OperatorCommunication.orientationType()
    return { gameType: 'poker', navigationType, navigateLink, orientationType, otherData }
  }
}
