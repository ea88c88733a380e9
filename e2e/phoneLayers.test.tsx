import { DeviceEventEmitter } from 'react-native'
import { act, type ReactTestInstance } from 'react-test-renderer'
import { type RunningServer, startServer } from '../server/index'
import { callingBotHands } from './botHands'
import { flattenStyle, isNativeView, PhoneApp, getText } from './PhoneApp'

jest.setTimeout(120_000)

const stakes = { smallBlind: 1, bigBlind: 2, minBuyIn: 40, maxBuyIn: 200 }
const tableOptions = { lobbyId: 1, gameId: 1, roomId: 1, name: 'Heron', maxPlayers: 6 } as const

let server: RunningServer
const app = new PhoneApp()
beforeAll(async () => {
  const tables = [{ ...tableOptions, ...stakes, bots: 2, hands: callingBotHands, pace: 0.1, turnSeconds: 300 }]
  server = await startServer({ tables, changesPerSecond: 0 })
  await app.open(server.url)
})
afterAll(async () => {
  await app.close().finally(() => server.close())
})

type IsStackingContext = (view: ReactTestInstance) => boolean

/** In a browser, every view is a stacking context: its children are layered separately from those of other views. */
const isBrowserStackingContext: IsStackingContext = () => true

/**
 * On a phone, only a view with one of the properties below is a stacking context. The children of any other view belong
 * to the closest stacking context above them.
 */
const isPhoneStackingContext: IsStackingContext = (view) => {
  const { props } = view
  const style = flattenStyle(props.style)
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
const getNativeChildren = (view: ReactTestInstance): ReactTestInstance[] =>
  view.children.flatMap((child) =>
    typeof child === 'string' ? [] : isNativeView(child) ? child : getNativeChildren(child),
  )

/** Returns all views inside a stacking context, from back to front. */
function getLayers(view: ReactTestInstance, isStackingContext: IsStackingContext): ReactTestInstance[] {
  // If a view isn't a stacking context, its children are layered together with the view itself and its siblings.
  const getSharedLayers = (child: ReactTestInstance): ReactTestInstance[] =>
    isStackingContext(child) ? [child] : [child, ...getNativeChildren(child).flatMap(getSharedLayers)]
  const getZIndex = (child: ReactTestInstance) => Number(flattenStyle(child.props.style).zIndex ?? 0)
  return getNativeChildren(view)
    .flatMap(getSharedLayers)
    .sort((one, other) => getZIndex(one) - getZIndex(other))
    .flatMap((child) => (isStackingContext(child) ? [child, ...getLayers(child, isStackingContext)] : child))
}

/** Describes all views from back to front, except containers without a background that take no touches. */
const describeLayers = (stackingRule: IsStackingContext) =>
  getLayers(app.root, stackingRule)
    .filter(
      (child) =>
        !isView(child) || child.props.onStartShouldSetResponder || flattenStyle(child.props.style).backgroundColor,
    )
    .map((child) => getText(child).trim() || child.type)

const expectBrowserOrder = () =>
  expect(describeLayers(isPhoneStackingContext)).toEqual(describeLayers(isBrowserStackingContext))

test('on a phone, loaders, messages and popups are drawn above the content that they cover', async () => {
  const { showMessage, emitPokerEvent } =
    require('../src/external_provider/poker/services/uiEvents') as typeof import('../src/external_provider/poker/services/uiEvents')
  await app.signIn('layers')
  await app.press(/^Tournaments/)
  await app.press(/^My tickets/)
  await act(async () => showMessage('Your table is waiting.'))
  expectBrowserOrder()
  await app.press(/^Okay/)
  await app.press(/^Close/)

  await act(async () => void emitPokerEvent('SHOW_DISCONNECTION_POPUP', true))
  await app.waitForText(/Reconnecting/)
  await act(async () => DeviceEventEmitter.emit('hardwareBackPress'))
  await app.waitForText(/Hold On!/)
  expectBrowserOrder()
  await app.press(/^Cancel/)
  await act(async () => void emitPokerEvent('SHOW_DISCONNECTION_POPUP', false))

  await app.press(/^Cash games/)
  await app.press(/^Heron/)
  await app.press(/^Take seat/)
  await app.press(/^Buyin/)
  await app.waitForText(/Your turn/)
  expectBrowserOrder()
  await app.press(/^Raise/)
  expectBrowserOrder()

  // On Android, a list only scrolls inside the bounds of its stacking context. That context must therefore also contain
  // the content that the open list covers.
  await app.press(/^Settings/)
  await app.press(/^Betting Options/)
  await app.press(/^Options for Button 1 preFlop/)
  const isList = (view: ReactTestInstance) =>
    String(view.type) === 'RCTScrollView' && getText(view).trim().startsWith('2x')
  let stackingContext = app.root.find(isList).parent!
  while (!isNativeView(stackingContext) || !isPhoneStackingContext(stackingContext))
    stackingContext = stackingContext.parent!
  expect(getText(stackingContext)).toContain('Adjust Bet Size With')
})
