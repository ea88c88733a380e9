// With "test", react-native-web ends every animation at once.
process.env.NODE_ENV = 'development'
window.ResizeObserver = class {
  observe() {}
  unobserve() {}
  disconnect() {}
}
// lottie-web asks for a canvas while it loads.
HTMLCanvasElement.prototype.getContext = () => ({ fillRect() {} })
