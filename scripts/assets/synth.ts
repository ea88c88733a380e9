import { createMp3Encoder } from 'wasm-media-encoders'

const RATE = 44100

/** A sound in the making: samples between -1 and 1, one channel. */
export type Track = Float32Array<ArrayBuffer>

export const silence = (seconds: number): Track => new Float32Array(Math.ceil(seconds * RATE))

/** The same "random" numbers in each run, so that a sound never changes by itself. */
export function dice(seed: number) {
  let state = seed
  return () => {
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state)
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296
  }
}

/** Lays `write(seconds since start)` over the track from `start` on. */
function lay(track: Track, start: number, length: number, write: (time: number) => number) {
  const first = Math.round(start * RATE)
  const last = Math.min(track.length, first + Math.round(length * RATE))
  for (let at = first; at < last; at++) track[at] = track[at]! + write((at - first) / RATE)
}

export type Ring = { start: number; pitch: number; decay: number; loud: number; attack?: number }

/** One struck tone that dies away. */
export function ring(track: Track, { start, pitch, decay, loud, attack = 0.001 }: Ring) {
  lay(track, start, decay * 7, (time) => {
    const rise = Math.min(1, time / attack)
    return loud * rise * Math.exp(-time / decay) * Math.sin(2 * Math.PI * pitch * time)
  })
}

export type Hiss = { start: number; length: number; from: number; to: number; loud: number; seed: number; width?: number }

/** Air or felt: noise in a narrow band that glides from one pitch to another and swells in the middle. */
export function hiss(track: Track, { start, length, from, to, loud, seed, width = 0.9 }: Hiss) {
  const random = dice(seed)
  let low = 0
  let band = 0
  lay(track, start, length, (time) => {
    const way = time / length
    const pitch = from * (to / from) ** way
    const tune = 2 * Math.sin((Math.PI * pitch) / RATE)
    low += tune * band
    band += tune * (random() * 2 - 1 - low - width * band)
    return loud * Math.sin(Math.PI * way ** 0.6) ** 2 * band
  })
}

/** A small room: a few soft, dull echoes. */
export function room(track: Track, amount: number) {
  const dry = track.slice()
  for (const [delay, level] of [[0.023, 1], [0.041, 0.8], [0.067, 0.62], [0.097, 0.45], [0.139, 0.3]] as const) {
    const shift = Math.round(delay * RATE)
    let dull = 0
    for (let at = shift; at < track.length; at++) {
      dull += 0.35 * (dry[at - shift]! - dull)
      track[at] = track[at]! + amount * level * dull
    }
  }
}

/** Brings the loudest point to `peak` and lets the end fade, so that nothing clicks. */
function finish(track: Track, peak: number): Track {
  const loudest = track.reduce((most, sample) => Math.max(most, Math.abs(sample)), 1e-9)
  const fade = Math.min(track.length, Math.round(0.02 * RATE))
  return track.map((sample, at) => (sample * peak * Math.min(1, (track.length - 1 - at) / fade)) / loudest)
}

export async function toMp3(track: Track, peak: number) {
  const encoder = await createMp3Encoder()
  encoder.configure({ sampleRate: RATE, channels: 1, vbrQuality: 3 })
  const parts = [encoder.encode([finish(track, peak)]).slice(), encoder.finalize().slice()]
  return Buffer.concat(parts)
}
