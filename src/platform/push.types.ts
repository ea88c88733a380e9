export type PushMessage = { title?: string | null; body?: string | null; data?: Record<string, unknown> }

/** Messages that reach the phone through its system. */
export type Push = {
  /** Android drops a message that comes before its channel. */
  createChannel: () => Promise<unknown>
  /** Whether messages may be shown; the player is asked once. */
  requestPermission: () => Promise<boolean>
  /** Fails in a build without the operator's project file. */
  fetchToken: () => Promise<string>
  deleteToken: () => Promise<void>
  show: (message: PushMessage) => Promise<unknown>
  /** Reports what arrives while the app is in front. */
  onMessage: (report: (message: PushMessage) => void) => void
}
