/*
 * Checks where "Remember Me" keeps the name and the password, and when the form gets them back.
 * Normal storage is a fake map, and the secure storage is a single variable, so a test can inspect
 * both directly. Both are emptied before each test.
 */
import { passwordStorage } from '#platform/passwordStorage'
import { DataStorage } from '../core/DataStorage'
import { installFakeStorage } from '../testing/fakeOperator'
import { deleteCredentials, storeCredentials, loadCredentials } from './rememberMe'

const storedValues = installFakeStorage()
const PASSWORD = 'Passw0rd!'
let securePassword: string | null = null
beforeEach(() => {
  storedValues.clear()
  securePassword = null
  // Simulate the secure storage of a phone.
  jest.spyOn(passwordStorage, 'get').mockImplementation(async () => securePassword)
  jest.spyOn(passwordStorage, 'set').mockImplementation(async (password) => void (securePassword = password))
  jest.spyOn(passwordStorage, 'remove').mockImplementation(async () => void (securePassword = null))
})
afterEach(() => jest.restoreAllMocks())
/**
 * Joins the stored values, so that a password is found under whatever key it was written.
 */
const readStorage = () => [...storedValues.values()].join()

test('"Remember Me" stores the password only in the secure storage, and clearing the box deletes the name and password', async () => {
  await storeCredentials('robin', PASSWORD)
  expect(readStorage()).toContain('robin')
  expect(readStorage()).not.toContain(PASSWORD)
  expect(await loadCredentials()).toEqual({ rememberMe: true, userName: 'robin', password: PASSWORD })
  await deleteCredentials()
  expect(await loadCredentials()).toEqual({ rememberMe: false, userName: '', password: '' })
  expect(securePassword).toBeNull()
})

test('the sign-in form does not fill in the password of a different user name', async () => {
  await storeCredentials('robin', PASSWORD)
  // The name of the last sign-in takes precedence over the remembered one. It is 'quill' here, so
  // the password of 'robin' stays unused.
  await DataStorage.getInstance().setData('LoginInfo', { userName: 'quill' })
  expect(await loadCredentials()).toMatchObject({ userName: 'quill', password: '' })
})

test('moves a plain-text password of an older version to the secure storage', async () => {
  await DataStorage.getInstance().setData('rememberuserData', {
    rememberMe: true,
    username: 'robin',
    password: PASSWORD,
  })
  // Loading is what moves the password: `storeCredentials` replaces the old record with one that
  // has no password.
  expect(await loadCredentials()).toMatchObject({ userName: 'robin', password: PASSWORD })
  expect(readStorage()).not.toContain(PASSWORD)
})
