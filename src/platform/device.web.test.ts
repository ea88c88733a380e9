import { device } from './device'

test('a browser that keeps nothing has an id as long as its page', () => {
  const refuse = () => {
    throw new Error('Access is denied for this document.')
  }
  Object.defineProperty(globalThis, 'localStorage', { get: refuse, configurable: true })
  expect(device.uniqueId()).toMatch(/^\d+$/)
  expect(device.uniqueId()).toBe(device.uniqueId())
})
