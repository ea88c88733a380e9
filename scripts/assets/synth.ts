import { createMp3Encoder } from 'wasm-media-encoders'

const SAMPLE_RATE = 44100

/** The samples of a mono sound, between -1 and 1. */
export type Track = Float32Array<ArrayBuffer>

export const createTrack = (seconds: number): Track => new Float32Array(Math.ceil(seconds * SAMPLE_RATE))

/** Returns a random number generator that produces the same numbers in each run, so that the sounds don't change. */
export function createRandomGenerator(seed: number) {
  let state = seed
  return () => {
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state)
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296
  }
}

/** Adds samples to the track from `start` on. `getSample` returns the sample for a time in seconds since `start`. */
function addSamples(track: Track, start: number, length: number, getSample: (time: number) => number) {
  const first = Math.round(start * SAMPLE_RATE)
  const last = Math.min(track.length, first + Math.round(length * SAMPLE_RATE))
  for (let index = first; index < last; index++) track[index] = track[index]! + getSample((index - first) / SAMPLE_RATE)
}

export type Tone = { start: number; pitch: number; decay: number; volume: number; attack?: number }

/** Adds a struck tone that fades out. */
export function addTone(track: Track, { start, pitch, decay, volume, attack = 0.001 }: Tone) {
  addSamples(track, start, decay * 7, (time) => {
    const rise = Math.min(1, time / attack)
    return volume * rise * Math.exp(-time / decay) * Math.sin(2 * Math.PI * pitch * time)
  })
}

export type Noise = {
  start: number
  length: number
  from: number
  to: number
  volume: number
  seed: number
  bandwidth?: number
}

/**
 * Adds the sound of air or felt: narrow-band noise that glides from one pitch to another, and is loudest after about a
 * third of its length.
 */
export function addNoise(track: Track, { start, length, from, to, volume, seed, bandwidth = 0.9 }: Noise) {
  const random = createRandomGenerator(seed)
  let low = 0
  let band = 0
  addSamples(track, start, length, (time) => {
    const progress = time / length
    const pitch = from * (to / from) ** progress
    const tune = 2 * Math.sin((Math.PI * pitch) / SAMPLE_RATE)
    low += tune * band
    band += tune * (random() * 2 - 1 - low - bandwidth * band)
    return volume * Math.sin(Math.PI * progress ** 0.6) ** 2 * band
  })
}

/** Adds the soft, dull echoes of a small room. */
export function addRoomEcho(track: Track, amount: number) {
  const dry = track.slice()
  for (const [delay, level] of [
    [0.023, 1],
    [0.041, 0.8],
    [0.067, 0.62],
    [0.097, 0.45],
    [0.139, 0.3],
  ] as const) {
    const shift = Math.round(delay * SAMPLE_RATE)
    let dull = 0
    for (let index = shift; index < track.length; index++) {
      dull += 0.35 * (dry[index - shift]! - dull)
      track[index] = track[index]! + amount * level * dull
    }
  }
}

/** Scales the track so that its loudest sample reaches `peak`, and fades out the end to avoid a click. */
function normalizeTrack(track: Track, peak: number): Track {
  const loudest = track.reduce((max, sample) => Math.max(max, Math.abs(sample)), 1e-9)
  const fade = Math.min(track.length, Math.round(0.02 * SAMPLE_RATE))
  return track.map((sample, index) => (sample * peak * Math.min(1, (track.length - 1 - index) / fade)) / loudest)
}

export async function encodeMp3(track: Track, peak: number) {
  const encoder = await createMp3Encoder()
  encoder.configure({ sampleRate: SAMPLE_RATE, channels: 1, vbrQuality: 3 })
  const parts = [encoder.encode([normalizeTrack(track, peak)]).slice(), encoder.finalize().slice()]
  return Buffer.concat(parts)
}
