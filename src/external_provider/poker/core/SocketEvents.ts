/** Names of connection events, shared by Socket.IO and the classes in `services/transport`. */
export const SocketEvents = {
  CONNECT_ACTION: 'connect',
  CONNECT_ERROR: 'connect_error',
  ERROR: 'error',
  DISCONNECT: 'disconnect',
  RECONNECTING: 'reconnecting',
  RECONNECT_ATTEMPT: 'reconnect_attempt',
  RECONNECT: 'reconnect',
  RECONNECT_FAILED: 'reconnect_failed',
  RESPONSE: 'response',
  PLAYER_RESPONSE: 'playerResponse',
  GENERAL_RESPONSE: 'generalResponse',
  TABLE_RESPONSE: 'tableResponse',
  RECONNECTED: 'reconnected',
  ASSET_PRELOAD_COMPLETE: 'asset_preload_complete',
  ASSET_PRELOAD_STATUS: 'asset_preload_status',
} as const
