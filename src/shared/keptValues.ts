import { secretStorage, storage } from '#platform/storage'
import { KeyedStorage } from './KeyedStorage'

/** What the device keeps for both layers. The player's login record holds tokens. */
export const keptValues = new KeyedStorage(storage, secretStorage, ['LoginInfo'])
