/** How many of the last requests count. More than two, so that a single stalled request doesn't change the median. */
const MAX_SAMPLES = 5
const samplesMs: number[] = []

/** Records how long the server's response to a request took. */
export function recordRoundTrip(ms: number) {
  samplesMs.push(ms)
  if (samplesMs.length > MAX_SAMPLES) samplesMs.shift()
}

/** Returns the typical time between a request and its response, in ms; 0 before the first response. */
export function getRoundTripMs() {
  const sorted = [...samplesMs].sort((one, other) => one - other)
  return sorted[Math.floor((sorted.length - 1) / 2)] ?? 0
}
