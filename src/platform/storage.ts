import AsyncStorage from '@react-native-async-storage/async-storage'
import * as SecureStore from 'expo-secure-store'

/** Stores unencrypted text until the app is uninstalled. */
export const storage = {
  get: (key: string) => AsyncStorage.getItem(key),
  set: (key: string, text: string) => AsyncStorage.setItem(key, text),
  remove: (key: string) => AsyncStorage.removeItem(key),
}

/** Stores tokens and passwords, encrypted by the system. Keys may contain letters, digits, ".", "-" and "_". */
export const secretStorage = {
  get: (key: string) => SecureStore.getItemAsync(key),
  set: (key: string, text: string) => SecureStore.setItemAsync(key, text),
  remove: (key: string) => SecureStore.deleteItemAsync(key),
}

/** Stores nothing on a phone, which has no browser tabs. */
export const tabStorage = {
  get: (_key: string): string | null => null,
  set: (_key: string, _text: string) => {},
}
