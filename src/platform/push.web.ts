import type { Push } from './push.types'

/** A page gets no messages, and so it has no token. */
export const push: Push = {
  createChannel: async () => {},
  requestPermission: async () => false,
  fetchToken: async () => '',
  deleteToken: async () => {},
  show: async () => {},
  onMessage: () => {},
}
