/** The display shows a frame every 16.7 ms; one that took longer comes with the next beat or later. */
const MISSED_MS = 20

/** A text, because the page does not know the helpers that a compiled function calls. */
export const COUNT_FRAMES = `
  var frames = []
  var last = performance.now()
  requestAnimationFrame(function next(now) {
    frames.push(now - last)
    last = now
    requestAnimationFrame(next)
  })`

/** In percent. */
export const shareMissed = (frames: number[]) =>
  ((100 * frames.filter((time) => time > MISSED_MS).length) / frames.length).toFixed(1)
