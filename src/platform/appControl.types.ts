/** What a page that shows the app in a frame may hear of it. */
export type HostMessage =
  | { message: 'session_logout' | 'on_popup_close' }
  /** Without `onClick` the popup ends the session. */
  | { message: 'on_popup_open'; data: { onClick: boolean } }
