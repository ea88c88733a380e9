import { secretStorage } from './storage'

const KEY = 'rememberedPassword'

/** The password that the player wants to keep, encrypted by the phone. Without one the place is empty. */
export const passwordStorage = {
  get: () => secretStorage.get(KEY),
  set: (password: string) => secretStorage.set(KEY, password),
  remove: () => secretStorage.remove(KEY),
}
