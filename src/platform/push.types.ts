export type PushMessage = { title?: string | null; body?: string | null; data?: Record<string, unknown> }

export type Push = {
  /** Creates the notification channel, without which Android drops messages. */
  createChannel: () => Promise<unknown>
  /** Returns whether notifications may be shown. The system asks the player if necessary. */
  requestPermission: () => Promise<boolean>
  /** Rejects if the build doesn't contain the operator's configuration file for push messages. */
  fetchToken: () => Promise<string>
  deleteToken: () => Promise<void>
  show: (message: PushMessage) => Promise<unknown>
  /** Reports messages that arrive while the app is in the foreground. */
  onMessage: (report: (message: PushMessage) => void) => void
}
