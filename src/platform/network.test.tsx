import { DeviceEventEmitter } from 'react-native'
import { network } from './network'

test('reports the player as online soon after reconnecting, also on another network', async () => {
  jest.useFakeTimers()
  let isUp = false
  globalThis.fetch = jest.fn(async () => {
    if (!isUp) throw new Error('no connection')
    return { status: 404 } as Response
  })
  const reports: boolean[] = []
  const unsubscribe = network.watch((online) => reports.push(online))
  await jest.advanceTimersByTimeAsync(3000)
  expect(await network.isOnline()).toBe(false)
  isUp = true
  await jest.advanceTimersByTimeAsync(1000)
  expect(await network.isOnline()).toBe(true)
  expect(reports.slice(-2)).toEqual([false, true])
  // Simulate Android, which reports a new network as unreachable until the system has checked it.
  const change = { type: 'cellular', isConnected: true, isInternetReachable: false, details: null }
  DeviceEventEmitter.emit('netInfo.networkStatusDidChange', change)
  await jest.advanceTimersByTimeAsync(300_000)
  expect(reports.slice(-3)).toEqual([true, false, true])
  unsubscribe()
})
