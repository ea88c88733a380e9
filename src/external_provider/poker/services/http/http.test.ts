import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { deviceServices } from '#poker/services/table/deviceServices'
import { processValues } from '#shared/processValues'
import { settings } from '#shared/settings'
import { Ajax } from './Ajax'
import { MaintenanceService } from './MaintenanceService'
import { Polling } from './Polling'
import { startPlatform } from './testing/startPlatform'

afterEach(() => jest.useRealTimers())

describe('an HTTP request', () => {
  const receivedRequests: string[] = []
  let status = 200
  const server = createServer((request, response) => {
    let body = ''
    request.on('data', (chunk: Buffer) => (body += chunk.toString()))
    request.on('end', () => {
      receivedRequests.push(`${request.method} ${request.url} ${body}`.trim())
      response.writeHead(status).end('{"ok":1}')
    })
  })
  let url = ''
  beforeAll(async () => {
    await new Promise<void>((listening) => server.listen(0, '127.0.0.1', listening))
    url = `http://127.0.0.1:${(server.address() as AddressInfo).port}`
  })
  afterAll(() => void server.close())

  test('encodes its fields, so that a value cannot add another field', async () => {
    const fields = { name: 'a b&admin=1' }
    const ajax = new Ajax()
    expect(await ajax.sendHTTPRequest(`${url}/x`, fields, {}, 'POST')).toEqual({ ok: 1 })
    await ajax.sendHTTPRequest(`${url}/x`, fields)
    await ajax.sendHTTPRequest(`${url}/x`, fields, { 'Content-Type': 'application/json' }, 'POST')
    const encoded = 'name=a%20b%26admin%3D1'
    expect(receivedRequests).toEqual([`POST /x ${encoded}`, `GET /x?${encoded}`, `POST /x ${JSON.stringify(fields)}`])
  })

  test.each([201, 404, 500])('fails when the response has status %i', async (statusCode) => {
    status = statusCode
    await expect(new Ajax().sendHTTPRequest(url)).rejects.toEqual({ status, message: { ok: 1 } })
  })

  test('fails with status 0 when the server cannot be reached', async () => {
    await expect(new Ajax().sendHTTPRequest('http://127.0.0.1:1/')).rejects.toMatchObject({ status: 0 })
  })
})

describe('polling', () => {
  /** Records the polling events with the seconds since the start. */
  function recordPollingEvents(polling: Polling) {
    const emittedEvents: string[] = []
    const start = Date.now()
    for (const name of ['success_event', 'disconnect_event', 'session_expired_event']) {
      polling.on(name, () => emittedEvents.push(`${name} ${(Date.now() - start) / 1000}`))
    }
    return emittedEvents
  }

  test('reports a lost connection after 3 unanswered requests, and an expired session after 20', async () => {
    jest.useFakeTimers()
    const polling = new Polling()
    const emittedEvents = recordPollingEvents(polling)
    const send = jest.fn(() => new Promise<void>(() => {}))
    polling.enablePingPongTimer(true)
    void polling.sendAndPoll(send)
    await jest.advanceTimersByTimeAsync(300_000)
    expect(emittedEvents[0]).toBe('disconnect_event 15')
    expect(emittedEvents.slice(-2)).toEqual(['disconnect_event 95', 'session_expired_event 100'])
    expect(send).toHaveBeenCalledTimes(21)
  })

  test('resets the count of unanswered requests with each successful response, and stops when disabled', async () => {
    jest.useFakeTimers()
    const polling = new Polling()
    const emittedEvents = recordPollingEvents(polling)
    polling.enablePingPongTimer(true)
    void polling.sendAndPoll(async () => 'here')
    await jest.advanceTimersByTimeAsync(20_000)
    polling.enablePingPongTimer()
    await jest.advanceTimersByTimeAsync(20_000)
    expect(emittedEvents).toEqual(['success_event 5', 'success_event 10', 'success_event 15', 'success_event 20'])
  })
})

test('the maintenance check sends the device id, and returns the status from the platform', async () => {
  const platform = await startPlatform()
  deviceServices.uniqueId = () => 'phone 7'
  Object.assign(platform.maintenanceStatus, { status: 1, description: 'Back at noon' })
  expect(await new MaintenanceService().checkMaintenance()).toMatchObject({
    success: true,
    code: 10060,
    status: 1,
    description: 'Back at noon',
  })
  platform.reset()
  await platform.close()
})

test('a payment request fails when no player is signed in', async () => {
  settings.pokerApiUrl = 'http://127.0.0.1:1'
  processValues.loginData = undefined
  await expect(new MaintenanceService().userBuychipRequest({ amount: 5 })).rejects.toThrow('No player is signed in')
})
