import { passwordStorage } from '#platform/passwordStorage'
import { DataStorage } from '../core/DataStorage'
import { lastUserName } from '../session/loginState'

const KEY = 'rememberuserData'
type Remembered = { rememberMe: boolean; username: string; password?: string }

/** Keeps the name where every name lies, and the password where only the phone itself can read it. */
export async function remember(username: string, password: string) {
  await DataStorage.getInstance().setData(KEY, { rememberMe: true, username })
  await passwordStorage.set(password)
}

export async function forget() {
  await DataStorage.getInstance().removeData(KEY)
  await passwordStorage.remove()
}

/** What the form begins with: the last player, and his password if it was his that was to be kept. */
export async function remembered() {
  const record = (await DataStorage.getInstance().getData(KEY)) as Remembered | null
  // An older app has left the password in plain.
  if (record?.password) await remember(record.username, record.password)
  const rememberMe = record?.rememberMe === true
  const userName = (await lastUserName()) || (rememberMe ? record.username : '')
  const isOwn = rememberMe && record.username === userName
  const password = isOwn ? await passwordStorage.get() : null
  return { rememberMe, userName, password: password ?? '' }
}
