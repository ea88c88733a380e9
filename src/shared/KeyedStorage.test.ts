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
  const [open, secret] = [createMemoryStore(), createMemoryStore()]
  const kept = new KeyedStorage(open.store, secret.store, ['LoginInfo'])
  await kept.setData('LoginInfo', login)
  expect(open.texts.get('LoginInfo')).toContain('marlow')
  expect(open.texts.get('LoginInfo')).not.toContain('s3cret')
  expect(await kept.getData('LoginInfo')).toEqual(login)
  await kept.removeData('LoginInfo')
  expect([open.texts.size, secret.texts.size]).toEqual([0, 0])
})

test.each([
  ['removed', (kept: KeyedStorage) => kept.removeData('LoginInfo'), null],
  [
    'reduced to its name',
    (kept: KeyedStorage) => kept.setData('LoginInfo', { userName: 'marlow' }),
    { userName: 'marlow' },
  ],
])('a login that is %s has no tokens, even if the protected store fails to delete them', async (_how, leave, left) => {
  const lines = jest.spyOn(console, 'warn').mockImplementation(() => {})
  const locked = { ...createMemoryStore().store, remove: () => Promise.reject(new Error('locked')) }
  const kept = new KeyedStorage(createMemoryStore().store, locked, ['LoginInfo'])
  await kept.setData('LoginInfo', login)
  await leave(kept)
  expect(await kept.getData('LoginInfo')).toEqual(left)
  lines.mockRestore()
})

test('a record that is removed between two updates does not come back', async () => {
  const kept = new KeyedStorage(createMemoryStore().store, createMemoryStore().store)
  await kept.setData('a', { count: 1 })
  const add = (value: unknown) => (value ? { count: (value as { count: number }).count + 1 } : undefined)
  await Promise.all([kept.updateData('a', add), kept.updateData('a', add), kept.getData('b')])
  expect(await kept.getData('a')).toEqual({ count: 3 })
  await Promise.all([kept.updateData('a', add), kept.removeData('a'), kept.updateData('a', add)])
  expect(await kept.getData('a')).toBeNull()
})

test('a failed write, invalid JSON and an update that throws do not reach the caller', async () => {
  const lines = jest.spyOn(console, 'warn').mockImplementation(() => {})
  const { texts, store } = createMemoryStore()
  const kept = new KeyedStorage(
    { ...store, set: () => Promise.reject(new Error('disk full')) },
    createMemoryStore().store,
  )
  texts.set('odd', 'no json')
  await kept.setData('odd', 1)
  await kept.updateData('odd', () => {
    throw new Error('broken')
  })
  expect(await kept.getData('odd')).toBeNull()
  expect(lines).toHaveBeenCalledTimes(2)
  lines.mockRestore()
})
