import * as Application from 'expo-application'
import { StatusBar } from 'react-native'
import { storage } from './storage'

const ID_KEY = 'installation'

/** A number of this installation: it names no person and no device. */
async function installationId() {
  const known = await storage.get(ID_KEY)
  if (known) return known
  const bytes =
    globalThis.crypto?.getRandomValues?.(new Uint8Array(16)) ?? Array.from({ length: 16 }, () => Math.random() * 256)
  const id = Array.from(bytes, (byte) => Math.floor(byte).toString(16).padStart(2, '0')).join('')
  await storage.set(ID_KEY, id)
  return id
}

let id: Promise<string> | undefined

export const device = {
  /** Version of the installed package; a browser has none. */
  appVersion: Application.nativeApplicationVersion,
  statusBarHeight: StatusBar.currentHeight ?? 0,
  uniqueId: () => (id ??= installationId()),
}
