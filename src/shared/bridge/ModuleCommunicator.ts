import { EventEmitter } from '#shared/EventEmitter'

/** The kinds of requests from the poker layer to the launcher. */
export type NavigationType =
  | 'openWindowLink'
  | 'closeWindowLink'
  | 'exitPoker'
  | 'logout'
  | 'appLoaded'
  | 'updateGameBg'
  | 'updateGameBgBackDrop'
  | 'updateGameBackDrop'

/** A request from the poker layer to the launcher. */
export type OperatorMessage = {
  gameType: 'poker'
  navigationType: NavigationType
  /** What the request is about, such as the in-app page to open or the animation to show behind the poker layer. */
  navigateLink: string | object
  orientationType: string
  /** Colour of the area behind the phone's status bar. */
  otherData?: string
}

/** Carries messages from the poker layer to the launcher. Without a listener, a message is lost. */
export class ModuleCommunicator {
  static readonly MODULE_EMITTER = new EventEmitter<{ sendUrlInfo: [message: OperatorMessage] }>()
}
