import { secretStorage } from './storage'

const KEY = 'rememberedPassword'

/** A phone that can't keep a password asks for it again. */
const quietly = <Result>(step: Promise<Result>) => step.catch(() => null)

/** The password that the player wants to keep, encrypted by the phone; null when there is none. */
export const passwordStorage = {
  get: () => quietly(secretStorage.get(KEY)),
  set: (password: string) => quietly(secretStorage.set(KEY, password)),
  remove: () => quietly(secretStorage.remove(KEY)),
}
