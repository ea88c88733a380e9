// With `NODE_ENV` set to "test", react-native-web would end every animation immediately.
process.env.NODE_ENV = 'development'
// Without this, the tests would use the development settings, which log to the console.
process.env.EXPO_PUBLIC_BUILD_KIND = 'test'
window.ResizeObserver = class {
  observe() {}
  unobserve() {}
  disconnect() {}
}
// lottie-web needs a canvas while it loads.
HTMLCanvasElement.prototype.getContext = () => ({ fillRect() {} })
// jsdom has no `structuredClone`; the tests copy only plain JSON.
window.structuredClone = (value) => JSON.parse(JSON.stringify(value))
// jsdom has no network either. With this mock, the app always finds that the server is reachable.
window.fetch = async () => ({ status: 200 })
// In a browser, the app loads the animation player when needed; the tests load the player up front.
void require('../src/platform/lottie').loadLottiePlayer()
// Images have no URLs in these tests, so they can't be downloaded in advance.
jest.mock('../src/platform/prefetchImage', () => ({ prefetchImage: jest.fn() }))
// jsdom doesn't support animations. The app ends its animations with timers, so the mock doesn't have to.
Element.prototype.animate = () => ({ play() {}, pause() {}, cancel() {} })
// jsdom has no navigation timing, from which the app reads how the page was opened.
performance.getEntriesByType = () => []
