import { device } from './device'

test('without storage, the device id lasts until the page is closed', () => {
  const denyAccess = () => {
    throw new Error('Access is denied for this document.')
  }
  Object.defineProperty(globalThis, 'localStorage', { get: denyAccess, configurable: true })
  expect(device.getUniqueId()).toMatch(/^\d+$/)
  expect(device.getUniqueId()).toBe(device.getUniqueId())
})
