import { DeviceEventEmitter } from 'react-native'
import { act, type ReactTestInstance } from 'react-test-renderer'
import { type RunningServer, startServer } from '../server/index'
import { flat, isHost, PhoneApp, words } from './PhoneApp'

jest.setTimeout(120_000)

const stakes = { smallBlind: 1, bigBlind: 2, minBuyIn: 40, maxBuyIn: 200 }
const place = { lobbyId: 1, gameId: 1, roomId: 1, name: 'Heron', maxPlayers: 6 } as const

let server: RunningServer
const app = new PhoneApp()
beforeAll(async () => {
  const tables = [{ ...place, ...stakes, bots: 2, pace: 0.1, turnSeconds: 300 }]
  server = await startServer({ tables, changesPerSecond: 0 })
  await app.open(server.url)
})
afterAll(async () => {
  await app.close().finally(() => server.close())
})

type KeepsOrder = (view: ReactTestInstance) => boolean

/** In a browser every view keeps the order of its parts to itself. */
const inBrowser: KeepsOrder = () => true

/** On a phone only one with a reason does. Any other hands them on, to be sorted among the parts of the next that does. */
const onPhone: KeepsOrder = (view) => {
  const { props } = view
  const style = flat(props.style)
  const reasons = [
    !isView(view),
    style.zIndex !== undefined && style.position !== 'static',
    (style.opacity ?? 1) !== 1,
    (style.overflow ?? 'visible') !== 'visible',
    style.transform,
    style.display === 'none',
    ['none', 'box-only'].includes((style.pointerEvents ?? props.pointerEvents) as string),
    props.collapsable === false,
    props.accessible,
    Object.keys(props).some((name) => /^on(Click|Touch|Responder|\w+ShouldSet)/.test(name) && props[name]),
  ]
  return reasons.some(Boolean)
}

const isView = ({ type }: ReactTestInstance) => String(type) === 'View'
const partsOf = (view: ReactTestInstance): ReactTestInstance[] =>
  view.children.flatMap((part) => (typeof part === 'string' ? [] : isHost(part) ? part : partsOf(part)))

/** All parts of a view from back to front. */
function layersOf(view: ReactTestInstance, keepsOrder: KeepsOrder): ReactTestInstance[] {
  const withHandedOn = (part: ReactTestInstance): ReactTestInstance[] =>
    keepsOrder(part) ? [part] : [part, ...partsOf(part).flatMap(withHandedOn)]
  const layer = (part: ReactTestInstance) => Number(flat(part.props.style).zIndex ?? 0)
  return partsOf(view)
    .flatMap(withHandedOn)
    .sort((one, other) => layer(one) - layer(other))
    .flatMap((part) => (keepsOrder(part) ? [part, ...layersOf(part, keepsOrder)] : part))
}

/** What is seen or takes a touch, by its words. */
const seen = (keepsOrder: KeepsOrder) =>
  layersOf(app.root, keepsOrder)
    .filter((part) => !isView(part) || part.props.onStartShouldSetResponder || flat(part.props.style).backgroundColor)
    .map((part) => words(part).trim() || part.type)

const liesAsInBrowser = () => expect(seen(onPhone)).toEqual(seen(inBrowser))

test('on a phone covers, messages and questions lie above what they cover', async () => {
  const { showMessage, tell } =
    require('../src/external_provider/poker/services/tell') as typeof import('../src/external_provider/poker/services/tell')
  await app.signIn('layers')
  await app.press(/^Tournaments/)
  await app.press(/^My tickets/)
  await act(async () => showMessage('Your table is waiting.'))
  liesAsInBrowser()
  await app.press(/^Okay/)
  await app.press(/^Close/)

  await act(async () => void tell('SHOW_DISCONNECTION_POPUP', true))
  await app.sees(/Reconnecting/)
  await act(async () => DeviceEventEmitter.emit('hardwareBackPress'))
  await app.sees(/Hold On!/)
  liesAsInBrowser()
  await app.press(/^Cancel/)
  await act(async () => void tell('SHOW_DISCONNECTION_POPUP', false))

  await app.press(/^Cash games/)
  await app.press(/^Heron/)
  await app.press(/^Take seat/)
  await app.press(/^Buyin/)
  await app.sees(/Your turn/)
  liesAsInBrowser()
  await app.press(/^Raise/)
  liesAsInBrowser()

  // Android scrolls a list only inside the view that holds it, and this one hangs over all that follows.
  await app.press(/^Settings/)
  await app.press(/^Betting Options/)
  await app.press(/^Options of Button 1 preFlop/)
  const isList = (view: ReactTestInstance) =>
    String(view.type) === 'RCTScrollView' && words(view).trim().startsWith('2x')
  let holder = app.root.find(isList).parent!
  while (!isHost(holder) || !onPhone(holder)) holder = holder.parent!
  expect(words(holder)).toContain('Adjust Bet Size With')
})
