import { act, create, type ReactTestInstance, type ReactTestRenderer } from 'react-test-renderer'
import { settings } from '../src/shared/settings'

// A loaded machine takes its time.
const PATIENCE = 40_000
const INSETS = { top: 24, right: 0, bottom: 48, left: 0 }

/**
 * The app in its phone form, drawn for nobody, and a thumb that finds its buttons. It knows nothing of layout: no button
 * hides another, and every view is told that it fills the screen.
 */
export class PhoneApp {
  /** What a phone would end the app for or show wrongly, and whatever React says. */
  readonly faults = new Set<string>()
  private size = { width: 375, height: 812 }
  private told = new WeakMap<ReactTestInstance, object>()
  private app!: ReactTestRenderer

  async open(server: string) {
    for (const kind of ['error', 'warn'] as const)
      jest.spyOn(console, kind).mockImplementation((...parts) => void this.faults.add(parts.join(' ')))
    // Both are read while the app loads.
    settings.configBaseUrls = [`${server}/`]
    require('../src/platform/fixedTextSize')
    const { App } = require('../src/App') as typeof import('../src/App')
    await act(async () => void (this.app = create(<App />)))
    // Read for the first time it takes so long that an answer to the sign-in would come too late.
    require('../src/external_provider/poker/screens/layer')
  }

  /** The heartbeat of a player who is still signed in would keep the run alive. */
  async close() {
    const { forgetLogin } =
      require('../src/launcher/session/signOut') as typeof import('../src/launcher/session/signOut')
    forgetLogin()
    await act(async () => this.app.unmount())
  }

  get root() {
    return this.app.root
  }

  turnOnItsSide = () => void (this.size = { width: 812, height: 375 })

  press = async (name: RegExp) => this.tap(await this.until(() => this.button(name), `button ${name}`))
  sees = (text: RegExp) => this.until(() => text.test(words(this.app.root)), `text ${text}`)
  async signIn(userName: string) {
    await this.type('Username', userName)
    await this.type('Password', 'Passw0rd!')
    await this.press(/^Log in/)
  }

  private async type(label: string, text: string) {
    const isField = ({ props }: ReactTestInstance) => props.onChangeText && props['aria-label'] === label
    const field = await this.until(() => this.hosts(isField)[0] ?? this.button(/^Try again/), `field ${label}`)
    if (field.props.onChangeText) return act(async () => field.props.onChangeText(text))
    // The app gives its server three seconds at the start, and a loaded machine needs more.
    await this.tap(field)
    await this.type(label, text)
  }

  /** Calls or checks until somebody is paid. */
  async playOn() {
    const isPaid = () => /\+ \$ /.test(words(this.app.root))
    while (!isPaid()) {
      const button = await this.until(() => isPaid() || this.button(/^(Call|Check)/), 'the turn')
      if (button !== true) await this.tap(button)
    }
  }

  /** A finger that goes sideways, as React Native's history of touches tells of it. */
  async swipe(way: number) {
    const { onResponderGrant, onResponderMove, onResponderRelease } = this.ring().props
    await act(async () => {
      onResponderGrant(touchAt(0, 1))
      onResponderMove(touchAt(way, 50))
      onResponderRelease(touchAt(way, 60))
    })
    await this.wait()
  }

  /**
   * A finger that leaves the slider, while the other hand presses twice: a phone tells the slider of both, and measures their
   * way from whatever lies beneath the first by then. Gives the amount.
   */
  async slide(from: number, to: number) {
    const isSlider = ({ props }: ReactTestInstance) => props.accessibilityRole === 'adjustable'
    const slider = await this.until(() => this.hosts(isSlider)[0], 'a slider')
    await this.wait()
    const { width } = this.size
    let isHeld = false
    const touch = (kind: 'Start' | 'Move', identifier: number, pageX: number, locationX: number) =>
      act(async () => {
        const event = { nativeEvent: { identifier, pageX, locationX, touches: identifier ? [{}, {}] : [{}] } }
        const { props } = slider
        if (!isHeld && props[`on${kind}ShouldSetResponder`]?.(event)) {
          isHeld = true
          props.onResponderGrant?.(event)
        }
        if (isHeld && kind === 'Move') props.onResponderMove(event)
      })
    await touch('Start', 0, from, from)
    // Whichever finger is lifted, a phone asks anew who wants the touches.
    isHeld = false
    await touch('Move', 0, to, 0)
    await touch('Move', 1, width, 0)
    isHeld = false
    await touch('Start', 1, width, width)
    return slider.props['aria-valuenow'] as number
  }

  /** How far React believes a table to be off its place. */
  shiftOf(table: string) {
    const isPlace = (one: ReactTestInstance) => isHost(one) && one.props.style?.transform && words(one).includes(table)
    return this.ring().findAll(isPlace)[0]?.props.style.transform[0].translateX as number
  }

  isKeptAwake = () => jest.requireMock<{ holders: Set<object> }>('expo-keep-awake').holders.size > 0

  private ring = () => this.hosts(({ props }) => props.onResponderMove && flat(props.style).userSelect === 'none')[0]!
  private hosts = (isWanted: (one: ReactTestInstance) => unknown) =>
    this.app.root.findAll((one) => isHost(one) && Boolean(isWanted(one)))

  /** The last one: tables out of sight have buttons as well. */
  private button = (name: RegExp) =>
    this.hosts((one) => {
      const { onClick, accessibilityState, accessibilityLabel } = one.props
      return onClick && !accessibilityState?.disabled && name.test(accessibilityLabel ?? words(one).trim())
    }).at(-1)

  private async tap(button: ReactTestInstance) {
    this.inspect()
    await act(async () => button.props.onClick({}))
  }

  private async until<Found>(find: () => Found, what: string) {
    for (const end = Date.now() + PATIENCE; Date.now() < end; await this.wait()) {
      const found = find()
      if (found) return found as NonNullable<Found>
    }
    throw new Error(`${what} has not come. There is: ${words(this.app.root)}\n${[...this.faults].join('\n')}`)
  }

  /** A moment, in which new views are measured and all of them again after a turn. */
  private wait = () =>
    act(async () => {
      const { size } = this
      for (const host of this.hosts(({ props }) => props.onLayout ?? props.onInsetsChange)) {
        if (this.told.get(host) === size) continue
        this.told.set(host, size)
        const frame = { x: 0, y: 0, ...size }
        host.props.onInsetsChange?.({ nativeEvent: { insets: INSETS, frame } })
        host.props.onLayout?.({ persist() {}, nativeEvent: { layout: frame } })
      }
      await new Promise((later) => setTimeout(later, 20))
    })

  /** A browser draws a text wherever it stands; a phone ends the app. */
  private inspect() {
    const look = (one: ReactTestInstance | string, isInText: boolean) => {
      if (typeof one === 'string') return isInText || this.faults.add(`Text outside of Text: ${one}`)
      const isText = ['Text', 'TextInput'].includes(one.type as string)
      const isFixed = one.props.allowFontScaling === false && flat(one.props.style).includeFontPadding === false
      if (isText && !isFixed) this.faults.add(`Text that is higher than in a browser: ${words(one)}`)
      for (const child of one.children) look(child, isInText || isText)
    }
    look(this.app.root, false)
  }
}

export const isHost = ({ type }: ReactTestInstance) => typeof type === 'string'
export const words = (one: ReactTestInstance | string): string =>
  typeof one === 'string' ? one : one.children.map(words).join(' ')
export const flat = (style: unknown) => Object.assign({}, ...[style].flat(9)) as Record<string, unknown>

function touchAt(x: number, time: number) {
  const start = { startPageX: 0, startPageY: 0, startTimeStamp: 0 }
  const previous = { previousPageX: 0, previousPageY: 0, previousTimeStamp: 0 }
  const touch = { ...start, ...previous, touchActive: true, currentPageX: x, currentPageY: 0, currentTimeStamp: time }
  return {
    nativeEvent: { touches: [{}] },
    touchHistory: {
      touchBank: [touch],
      numberActiveTouches: 1,
      indexOfSingleActiveTouch: 0,
      mostRecentTimeStamp: time,
    },
  }
}
