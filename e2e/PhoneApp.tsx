import { act, create, type ReactTestInstance, type ReactTestRenderer } from 'react-test-renderer'
import { settings } from '../src/shared/settings'

// Long enough for a slow machine.
const WAIT_TIMEOUT_MS = 40_000
const INSETS = { top: 24, right: 0, bottom: 48, left: 0 }

/**
 * Renders the phone app without a screen, and presses its buttons. There is no layout, so no button covers another one,
 * and every view is reported as filling the screen.
 */
export class PhoneApp {
  /**
   * Texts that would crash the app on a phone or be taller there than in a browser, and all errors and warnings in the
   * console.
   */
  readonly problems = new Set<string>()
  private size = { width: 375, height: 812 }
  private reportedSizes = new WeakMap<ReactTestInstance, object>()
  private app!: ReactTestRenderer

  async open(serverUrl: string) {
    for (const kind of ['error', 'warn'] as const)
      jest.spyOn(console, kind).mockImplementation((...parts) => void this.problems.add(parts.join(' ')))
    // Set the server and replace the text components first, because the app's modules read both while they load.
    settings.configBaseUrls = [`${serverUrl}/`]
    require('../src/platform/fixedTextSize')
    const { App } = require('../src/App') as typeof import('../src/App')
    await act(async () => void (this.app = create(<App />)))
    // Load the poker layer now. Loading it later could take so long that the sign-in times out.
    require('../src/external_provider/poker/screens/lazyScreens')
  }

  /** Also clears the login, because the heartbeat timer would keep the test process running. */
  async close() {
    const { clearLoginState } =
      require('../src/launcher/session/signOut') as typeof import('../src/launcher/session/signOut')
    clearLoginState()
    await act(async () => this.app.unmount())
  }

  get root() {
    return this.app.root
  }

  rotateToLandscape = () => void (this.size = { width: 812, height: 375 })

  press = async (name: RegExp) => this.tap(await this.waitUntilFound(() => this.findButton(name), `button ${name}`))
  waitForText = (text: RegExp) => this.waitUntilFound(() => text.test(getText(this.app.root)), `text ${text}`)
  async signIn(userName: string) {
    await this.typeIntoField('Username', userName)
    await this.typeIntoField('Password', 'Passw0rd!')
    await this.press(/^Log in/)
  }

  private async typeIntoField(label: string, text: string) {
    const isField = ({ props }: ReactTestInstance) => props.onChangeText && props['aria-label'] === label
    const field = await this.waitUntilFound(
      () => this.findNativeViews(isField)[0] ?? this.findButton(/^Try again/),
      `field ${label}`,
    )
    if (field.props.onChangeText) return act(async () => field.props.onChangeText(text))
    // If a slow machine has responded too late, the app shows "Try again" instead, and `field` is that button.
    await this.tap(field)
    await this.typeIntoField(label, text)
  }

  /** Calls or checks until the pot is paid out. */
  async playUntilPayout() {
    const isPaid = () => /\+ \$ /.test(getText(this.app.root))
    while (!isPaid()) {
      const button = await this.waitUntilFound(() => isPaid() || this.findButton(/^(Call|Check)/), "the player's turn")
      if (button !== true) await this.tap(button)
    }
  }

  /** Swipes horizontally by the given distance. The events contain the touch history that React Native would add. */
  async swipe(distance: number) {
    const { onResponderGrant, onResponderMove, onResponderRelease } = this.findTableCarousel().props
    await act(async () => {
      onResponderGrant(createTouchEvent(0, 1))
      onResponderMove(createTouchEvent(distance, 50))
      onResponderRelease(createTouchEvent(distance, 60))
    })
    await this.updateLayout()
  }

  /**
   * Drags the slider's handle from one x position to another, and returns the selected amount. On the way, the finger
   * leaves the slider, and a second finger touches the screen. A phone sends the touches of both fingers to the slider,
   * with positions relative to the view that is under the first finger at that time.
   */
  async dragSlider(from: number, to: number) {
    const isSlider = ({ props }: ReactTestInstance) => props.accessibilityRole === 'adjustable'
    const slider = await this.waitUntilFound(() => this.findNativeViews(isSlider)[0], 'a slider')
    await this.updateLayout()
    const { width } = this.size
    let isDragging = false
    const touch = (kind: 'Start' | 'Move', identifier: number, pageX: number, locationX: number) =>
      act(async () => {
        const touches = [{ identifier: 0 }, { identifier: 1 }].slice(0, identifier + 1)
        const event = { nativeEvent: { identifier, pageX, locationX, touches } }
        const { props } = slider
        if (!isDragging && props[`on${kind}ShouldSetResponder`]?.(event)) {
          isDragging = true
          props.onResponderGrant?.(event)
        }
        if (isDragging && kind === 'Move') props.onResponderMove(event)
      })
    await touch('Start', 0, from, from)
    // Whenever a finger is lifted, the phone decides again which view handles the touches.
    isDragging = false
    await touch('Move', 0, from, 0)
    await touch('Move', 1, width, 0)
    isDragging = false
    await touch('Start', 1, width, width)
    await touch('Move', 0, to, 0)
    return slider.props['aria-valuenow'] as number
  }

  /** Returns a table's horizontal offset at the last render. Animations move the table without rendering it. */
  getHorizontalOffset(tableText: string) {
    const isTableView = (view: ReactTestInstance) =>
      isNativeView(view) && view.props.style?.transform && getText(view).includes(tableText)
    return this.findTableCarousel().findAll(isTableView)[0]?.props.style.transform[0].translateX as number
  }

  isKeptAwake = () => jest.requireMock<{ holders: Set<object> }>('expo-keep-awake').holders.size > 0

  private findTableCarousel = () =>
    this.findNativeViews(({ props }) => props.onResponderMove && flattenStyle(props.style).userSelect === 'none')[0]!
  private findNativeViews = (matches: (view: ReactTestInstance) => unknown) =>
    this.app.root.findAll((view) => isNativeView(view) && Boolean(matches(view)))

  /** Returns the last match. If several open tables have the button, it belongs to the table that was opened last. */
  private findButton = (name: RegExp) =>
    this.findNativeViews((view) => {
      const { onClick, accessibilityState, accessibilityLabel } = view.props
      return onClick && !accessibilityState?.disabled && name.test(accessibilityLabel ?? getText(view).trim())
    }).at(-1)

  private async tap(button: ReactTestInstance) {
    this.checkTexts()
    await act(async () => button.props.onClick({}))
  }

  private async waitUntilFound<Found>(findElement: () => Found, description: string) {
    for (const end = Date.now() + WAIT_TIMEOUT_MS; Date.now() < end; await this.updateLayout()) {
      const element = findElement()
      if (element) return element as NonNullable<Found>
    }
    throw new Error(
      `${description} did not appear. The app shows: ${getText(this.app.root)}\n${[...this.problems].join('\n')}`,
    )
  }

  /** Sends layout events to new views, or to all views after the phone was rotated, and then waits a moment. */
  private updateLayout = () =>
    act(async () => {
      const { size } = this
      for (const view of this.findNativeViews(({ props }) => props.onLayout ?? props.onInsetsChange)) {
        if (this.reportedSizes.get(view) === size) continue
        this.reportedSizes.set(view, size)
        const frame = { x: 0, y: 0, ...size }
        view.props.onInsetsChange?.({ nativeEvent: { insets: INSETS, frame } })
        view.props.onLayout?.({ persist() {}, nativeEvent: { layout: frame } })
      }
      await new Promise((resolve) => setTimeout(resolve, 20))
    })

  /** Records texts that only a browser shows correctly. On a phone, text outside of a `Text` crashes the app. */
  private checkTexts() {
    const checkView = (view: ReactTestInstance | string, isInText: boolean) => {
      if (typeof view === 'string') return isInText || this.problems.add(`Text outside of Text: ${view}`)
      const isText = ['Text', 'TextInput'].includes(view.type as string)
      const isFixed =
        view.props.allowFontScaling === false && flattenStyle(view.props.style).includeFontPadding === false
      if (isText && !isFixed) this.problems.add(`Text that is higher than in a browser: ${getText(view)}`)
      for (const child of view.children) checkView(child, isInText || isText)
    }
    checkView(this.app.root, false)
  }
}

export const isNativeView = ({ type }: ReactTestInstance) => typeof type === 'string'
export const getText = (view: ReactTestInstance | string): string =>
  typeof view === 'string' ? view : view.children.map(getText).join(' ')
export const flattenStyle = (style: unknown) => Object.assign({}, ...[style].flat(9)) as Record<string, unknown>

function createTouchEvent(x: number, time: number) {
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
