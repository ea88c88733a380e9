import { KeyedStorage, type TextStore } from './KeyedStorage'
import { settings } from './settings'

beforeAll(() => {
  settings.logToConsole = true
})

const createMemoryStore = () => {
  const texts = new Map<string, string>()
  const store: TextStore = {
    get: async (key) => texts.get(key) ?? null,
    set: async (key, text) => texts.set(key, text),
    remove: async (key) => texts.delete(key),
  }
  return { texts, store }
}
const login = {
  Session: 's3cret',
  autoLoginToken: 's3cret',
  userName: 'marlow',
  userData: { authToken: 's3cret', userId: 7 },
}

test('the tokens of a login record are only in the protected store, but readers get the whole record', async () => {
  const [plain, secret] = [createMemoryStore(), createMemoryStore()]
  const storage = new KeyedStorage(plain.store, secret.store, ['LoginInfo'])
  await storage.setData('LoginInfo', login)
  expect(plain.texts.get('LoginInfo')).toContain('marlow')
  expect(plain.texts.get('LoginInfo')).not.toContain('s3cret')
  expect(await storage.getData('LoginInfo')).toEqual(login)
  await storage.removeData('LoginInfo')
  expect([plain.texts.size, secret.texts.size]).toEqual([0, 0])
})

test.each([
  ['removed', (storage: KeyedStorage) => storage.removeData('LoginInfo'), null],
  [
    'reduced to its name',
    (storage: KeyedStorage) => storage.setData('LoginInfo', { userName: 'marlow' }),
    { userName: 'marlow' },
  ],
])(
  'a login that is %s has no tokens, even if the protected store fails to delete them',
  async (_case, change, expected) => {
    const consoleWarn = jest.spyOn(console, 'warn').mockImplementation(() => {})
    const locked = { ...createMemoryStore().store, remove: () => Promise.reject(new Error('locked')) }
    const storage = new KeyedStorage(createMemoryStore().store, locked, ['LoginInfo'])
    await storage.setData('LoginInfo', login)
    await change(storage)
    expect(await storage.getData('LoginInfo')).toEqual(expected)
    consoleWarn.mockRestore()
  },
)

test('updates of a record run one after another, and do not restore a record that was removed between them', async () => {
  const storage = new KeyedStorage(createMemoryStore().store, createMemoryStore().store)
  await storage.setData('a', { count: 1 })
  const increment = (value: unknown) => (value ? { count: (value as { count: number }).count + 1 } : undefined)
  await Promise.all([storage.updateData('a', increment), storage.updateData('a', increment), storage.getData('b')])
  expect(await storage.getData('a')).toEqual({ count: 3 })
  await Promise.all([storage.updateData('a', increment), storage.removeData('a'), storage.updateData('a', increment)])
  expect(await storage.getData('a')).toBeNull()
})

test('a failed write, invalid JSON and an update that throws do not reach the caller', async () => {
  const consoleWarn = jest.spyOn(console, 'warn').mockImplementation(() => {})
  const { texts, store } = createMemoryStore()
  const storage = new KeyedStorage(
    { ...store, set: () => Promise.reject(new Error('disk full')) },
    createMemoryStore().store,
  )
  texts.set('odd', 'no json')
  await storage.setData('odd', 1)
  await storage.updateData('odd', () => {
    throw new Error('broken')
  })
  expect(await storage.getData('odd')).toBeNull()
  expect(consoleWarn).toHaveBeenCalledTimes(2)
  consoleWarn.mockRestore()
})
