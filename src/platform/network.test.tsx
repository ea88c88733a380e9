import { DeviceEventEmitter } from 'react-native'
import { network } from './network'

test('reports the player as online soon after reconnecting, also on another network', async () => {
  jest.useFakeTimers()
  let isUp = false
  globalThis.fetch = jest.fn(async () => {
    if (!isUp) throw new Error('no line')
    return { status: 404 } as Response
  })
  const seen: boolean[] = []
  const end = network.watch((online) => seen.push(online))
  await jest.advanceTimersByTimeAsync(3000)
  expect(await network.isOnline()).toBe(false)
  isUp = true
  await jest.advanceTimersByTimeAsync(1000)
  expect(await network.isOnline()).toBe(true)
  expect(seen.slice(-2)).toEqual([false, true])
  // Android hasn't checked the new network yet.
  const change = { type: 'cellular', isConnected: true, isInternetReachable: false, details: null }
  DeviceEventEmitter.emit('netInfo.networkStatusDidChange', change)
  await jest.advanceTimersByTimeAsync(300_000)
  expect(seen.slice(-3)).toEqual([true, false, true])
  end()
})
