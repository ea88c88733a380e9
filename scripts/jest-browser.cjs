// With "test", react-native-web ends every animation at once.
process.env.NODE_ENV = 'development'
window.ResizeObserver = class {
  observe() {}
  unobserve() {}
  disconnect() {}
}
// lottie-web asks for a canvas while it loads.
HTMLCanvasElement.prototype.getContext = () => ({ fillRect() {} })
// This document knows no structuredClone; what the tests copy is plain JSON.
window.structuredClone = (value) => JSON.parse(JSON.stringify(value))
// It knows no network either: whoever asks whether the server can be reached is told so.
window.fetch = async () => ({ status: 200 })
// The browser fetches its animation player; a test has it from the start.
void require('../src/platform/lottie').fetchPlayer()
// Nothing is seen to move here; the motions' ends come by the clock.
Element.prototype.animate = () => ({ play() {}, pause() {}, cancel() {} })
// Nor does it keep a record of how the page was opened.
performance.getEntriesByType = () => []
