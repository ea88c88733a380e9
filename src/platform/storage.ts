import AsyncStorage from '@react-native-async-storage/async-storage'
import * as SecureStore from 'expo-secure-store'

/** Plain texts, kept until the app is removed. */
export const storage = {
  get: (key: string) => AsyncStorage.getItem(key),
  set: (key: string, text: string) => AsyncStorage.setItem(key, text),
  remove: (key: string) => AsyncStorage.removeItem(key),
}

/** Texts that open an account: encrypted by the system. Keys hold letters, digits, ".", "-" and "_". */
export const secretStorage = {
  get: (key: string) => SecureStore.getItemAsync(key),
  set: (key: string, text: string) => SecureStore.setItemAsync(key, text),
  remove: (key: string) => SecureStore.deleteItemAsync(key),
}

/** A phone has no tabs beside each other. */
export const tabStorage = {
  get: (_key: string): string | null => null,
  set: (_key: string, _text: string) => {},
}
