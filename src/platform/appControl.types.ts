/** A message to a page that shows the app in a frame. */
export type HostMessage =
  | { message: 'session_logout' | 'on_popup_close' }
  /** `onClick` is false if the popup ends the session. */
  | { message: 'on_popup_open'; data: { onClick: boolean } }
