import { settings } from '#shared/settings'
import { environment } from '../core/environment'
import { StaticKey } from '../core/StaticKey'
import { type Answer, fakeClock, freshDevice, passSeconds, startOperator } from '../testing/startOperator'
import { AgentConfigService } from './AgentConfigService'

const kept = freshDevice()
let operator: Awaited<ReturnType<typeof startOperator>>
beforeAll(async () => {
  operator = await startOperator()
})
afterAll(() => operator.stop())
beforeEach(() => {
  fakeClock()
  kept.clear()
  operator.answers.clear()
  operator.seen.length = 0
  StaticKey.CLIENT_CONFIG_MODEL = undefined
  environment.multiDomainConfig = { root_url: `${operator.origin}/a/`, future_root_list: [`${operator.origin}/b/`] }
})
afterEach(() => jest.useRealTimers())

const clientConfig = { services: { clientBaseUrl: 'http://agent.example/api/' } }
const rootConfig = () => ({ root_url: `${operator.origin}/c/`, client_config_path: 'client.json' })
const asked = () => operator.seen.map((one) => one.action)

test('a domain that answers at the second attempt is not given up', async () => {
  const answers: Answer[] = [{ status: 500 }, { body: rootConfig() }]
  operator.answers
    .set('/a/root', () => answers.shift() ?? { status: 500 })
    .set('/c/client.json', { body: clientConfig })
  const load = new AgentConfigService().load('root')
  await passSeconds(2)
  expect(asked()).toEqual(['/a/root'])
  await passSeconds(1)
  expect(await load).toEqual({ clientConfig, isUnderMaintenance: false, cdnBaseUrl: `${operator.origin}/a/` })
  expect(asked()).toEqual(['/a/root', '/a/root', '/c/client.json'])
  expect(StaticKey.CLIENT_CONFIG_MODEL).toEqual(clientConfig)
  expect(JSON.parse(kept.get('rootConfig') ?? '')).toEqual(rootConfig())
})

test('silent domains are left after 15 seconds each', async () => {
  operator.answers.set('/a/root', 'silence').set('/b/root', 'silence')
  const load = new AgentConfigService().load('root')
  await passSeconds(15)
  expect(asked()).toEqual(['/a/root', '/a/root', '/a/root', '/b/root'])
  await passSeconds(15)
  expect(await load).toEqual({ isUnderMaintenance: false, allDomainsFailed: true })
  expect(kept.size).toBe(0)
})

test('on a slow line answers count that come late', async () => {
  operator.answers
    .set('/a/root', { body: rootConfig(), after: 4000 })
    .set('/c/client.json', { body: clientConfig, after: 4000 })
  const slow = new AgentConfigService().load('root')
  await passSeconds(8)
  expect(await slow).toMatchObject({ clientConfigFailed: true })
  expect(asked()).toEqual(['/a/root', '/c/client.json'])
  const again = new AgentConfigService().load('root')
  await passSeconds(5)
  expect(await again).toMatchObject({ clientConfig })
})

test('a broken file that comes late is asked for again', async () => {
  operator.answers.set('/a/root', { body: rootConfig() }).set('/c/client.json', { body: 'oops', after: 4000 })
  const slow = new AgentConfigService().load('root')
  await passSeconds(5)
  expect(await slow).toMatchObject({ clientConfigFailed: true })
  operator.answers.set('/c/client.json', { body: clientConfig })
  expect(await new AgentConfigService().load('root')).toMatchObject({ clientConfig })
})

test.each<[string, Answer]>([
  ['names no server', { body: { services: {} } }],
  ['names another protocol', { body: { services: { clientBaseUrl: 'ftp://agent.example/' } } }],
  ['is no JSON', { body: 'oops' }],
  ['is missing', { status: 404 }],
])('a client configuration that %s fails without asking the next domain', async (_fault, answer) => {
  operator.answers.set('/a/root', { body: rootConfig() }).set('/c/client.json', answer)
  const load = new AgentConfigService().load('root')
  await passSeconds(1)
  expect(await load).toMatchObject({ clientConfigFailed: true, cdnBaseUrl: `${operator.origin}/a/` })
  expect(asked()).toEqual(['/a/root', '/c/client.json'])
})

test('outside development a plain address is refused', async () => {
  operator.answers.set('/a/root', { body: rootConfig() })
  settings.allowPlainAddresses = false
  const load = new AgentConfigService().load('root')
  await passSeconds(1)
  settings.allowPlainAddresses = true
  expect(await load).toMatchObject({ clientConfigFailed: true })
  expect(asked()).toEqual(['/a/root'])
})
