import { secretStorage, storage } from '#platform/storage'
import { KeyedStorage } from './KeyedStorage'

/** Device storage of both layers. The tokens of the login record are in the protected store. */
export const deviceStorage = new KeyedStorage(storage, secretStorage, ['LoginInfo'])
