import type { Push } from './push.types'

/** A page receives no push notifications, so it has no token. */
export const push: Push = {
  createChannel: async () => {},
  requestPermission: async () => false,
  fetchToken: async () => '',
  deleteToken: async () => {},
  show: async () => {},
  onMessage: () => {},
}
