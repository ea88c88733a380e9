/** Duration in milliseconds above which a frame counts as dropped. At 60 Hz, a frame lasts 16.7 ms. */
const DROPPED_FRAME_MS = 20

/**
 * Script that records the duration of each frame in the page. It's a string, because a compiled function would need
 * helpers that don't exist in the page.
 */
export const RECORD_FRAMES_SCRIPT = `
  var frames = []
  var last = performance.now()
  requestAnimationFrame(function next(now) {
    frames.push(now - last)
    last = now
    requestAnimationFrame(next)
  })`

/** Returns the share of dropped frames in percent, with one decimal. */
export const getDroppedFramesPercent = (frames: number[]) =>
  ((100 * frames.filter((time) => time > DROPPED_FRAME_MS).length) / frames.length).toFixed(1)
