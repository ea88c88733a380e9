import { secretStorage } from './storage'

const KEY = 'rememberedPassword'

/** Ignores errors: if the phone can't store the password, the player enters it again. */
const nullOnError = <Result>(promise: Promise<Result>) => promise.catch(() => null)

/** Stores the remembered password, encrypted by the phone. `get` returns null if there is none. */
export const passwordStorage = {
  get: () => nullOnError(secretStorage.get(KEY)),
  set: (password: string) => nullOnError(secretStorage.set(KEY, password)),
  remove: () => nullOnError(secretStorage.remove(KEY)),
}
