import { EventEmitter } from '#shared/EventEmitter'

/** What the poker layer asks of the launcher. */
export type OperatorMessage = {
  gameType: 'poker'
  /** The kind of request, "openWindowLink" or "updateGameBg". */
  navigationType: string
  /** A page, or the animation document to draw behind the poker layer; "" for none. */
  navigateLink: string | object
  orientationType: string
  /** Colour of the backdrop. */
  otherData?: string
}

/** Names the one event of the module bus. */
export const SEND_URL_INFO = 'sendUrlInfo'

/** The road from the poker layer to the launcher. Nothing waits here: without a listener a message is lost. */
export class ModuleCommunicator {
  static readonly MODULE_EMITTER = new EventEmitter()
}
