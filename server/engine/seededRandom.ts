import type { RandomInt } from './deck'

/**
 * Creates a repeatable random source, for example for tests and benchmarks. Don't replace it with a simpler generator:
 * its patterns would keep some situations from ever occurring.
 */
export function createSeededRandom(seed: number): RandomInt {
  let state = seed
  return (limit) => {
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), state | 1)
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61)
    return ((mixed ^ (mixed >>> 14)) >>> 0) % limit
  }
}
