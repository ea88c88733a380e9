import { passwordStorage } from '#platform/passwordStorage'
import { DataStorage } from '../core/DataStorage'
import { freshDevice } from '../testing/startOperator'
import { forget, remember, remembered } from './rememberMe'

const kept = freshDevice()
const PASSWORD = 'Passw0rd!'
let secret: string | null = null
beforeEach(() => {
  kept.clear()
  secret = null
  // A phone has a protected store.
  jest.spyOn(passwordStorage, 'get').mockImplementation(async () => secret)
  jest.spyOn(passwordStorage, 'set').mockImplementation(async (password) => void (secret = password))
  jest.spyOn(passwordStorage, 'remove').mockImplementation(async () => void (secret = null))
})
afterEach(() => jest.restoreAllMocks())
const openly = () => [...kept.values()].join()

test('the name lies open, the password in the protected store, and both go with the tick', async () => {
  await remember('robin', PASSWORD)
  expect(openly()).toContain('robin')
  expect(openly()).not.toContain(PASSWORD)
  expect(await remembered()).toEqual({ rememberMe: true, userName: 'robin', password: PASSWORD })
  await forget()
  expect(await remembered()).toEqual({ rememberMe: false, userName: '', password: '' })
  expect(secret).toBeNull()
})

test('the password is never offered beside the name of somebody else', async () => {
  await remember('robin', PASSWORD)
  await DataStorage.getInstance().setData('LoginInfo', { userName: 'quill' })
  expect(await remembered()).toMatchObject({ userName: 'quill', password: '' })
})

test('a password that an older app has left in plain is moved at the first look', async () => {
  await DataStorage.getInstance().setData('rememberuserData', {
    rememberMe: true,
    username: 'robin',
    password: PASSWORD,
  })
  expect(await remembered()).toMatchObject({ userName: 'robin', password: PASSWORD })
  expect(openly()).not.toContain(PASSWORD)
})
