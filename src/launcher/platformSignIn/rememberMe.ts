import { passwordStorage } from '#platform/passwordStorage'
import { DataStorage } from '../core/DataStorage'
import { loadLastUserName } from '../session/loginState'

const KEY = 'rememberuserData'
type StoredCredentials = { rememberMe: boolean; username: string; password?: string }

/** Stores the user name in normal storage, and the password in the secure storage of the phone. */
export async function storeCredentials(username: string, password: string) {
  await DataStorage.getInstance().setData(KEY, { rememberMe: true, username })
  await passwordStorage.set(password)
}

export async function deleteCredentials() {
  await DataStorage.getInstance().removeData(KEY)
  await passwordStorage.remove()
}

/** Returns the initial form values: the last user name, and the password if it was stored for that name. */
export async function loadCredentials() {
  const record = (await DataStorage.getInstance().getData(KEY)) as StoredCredentials | null
  // Older versions stored the password in plain text, so move it to the secure storage.
  if (record?.password) await storeCredentials(record.username, record.password)
  const rememberMe = record?.rememberMe === true
  const userName = (await loadLastUserName()) || (rememberMe ? record.username : '')
  const isSameUser = rememberMe && record.username === userName
  const password = isSameUser ? await passwordStorage.get() : null
  return { rememberMe, userName, password: password ?? '' }
}
