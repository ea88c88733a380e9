import { EventEmitter } from '#shared/EventEmitter'

/** A request from the poker layer to the launcher. */
export type OperatorMessage = {
  gameType: 'poker'
  /** Kind of request, such as "openWindowLink" or "updateGameBg". */
  navigationType: string
  /** What the request is about, such as the in-app page to open or the animation to show behind the poker layer. */
  navigateLink: string | object
  orientationType: string
  /** Colour of the area behind the phone's status bar. */
  otherData?: string
}

/** The only event of the module bus. */
export const SEND_URL_INFO = 'sendUrlInfo'

/** Carries messages from the poker layer to the launcher. Without a listener, a message is lost. */
export class ModuleCommunicator {
  static readonly MODULE_EMITTER = new EventEmitter()
}
