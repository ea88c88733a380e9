import type { OperatorMessage } from './ModuleCommunicator'

export class OperatorCommunication {
  /** The poker layer's store answers this. */
  static orientationType: () => string = () => 'p'

  static communicateToOperator(
    navigationType: string,
    navigateLink: string | object,
    otherData?: string,
  ): OperatorMessage {
    const orientationType = OperatorCommunication.orientationType()
    return { gameType: 'poker', navigationType, navigateLink, orientationType, otherData }
  }
}
