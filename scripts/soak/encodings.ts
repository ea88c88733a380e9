import type { Server } from 'socket.io'

const isBoolean = (value: unknown) => typeof value === 'boolean'

/**
 * The ways in which servers encode values: unchanged, booleans as 0 and 1, booleans and numbers as strings, or without
 * `null` fields.
 */
const ENCODINGS: ((value: unknown) => unknown)[] = [
  (value) => value,
  (value) => (isBoolean(value) ? Number(value) : value),
  (value) => (isBoolean(value) || typeof value === 'number' ? String(value) : value),
  (value) => (value === null ? undefined : value),
]

/** Makes the server encode all its messages in one of the `ENCODINGS`, which depends on the seed. */
export function varyEncoding({ encoder }: Server, seed: number) {
  const encodeValue = ENCODINGS[seed % ENCODINGS.length]!
  const encode = encoder.encode.bind(encoder)
  encoder.encode = (packet) => {
    const data = packet.data && JSON.parse(JSON.stringify(packet.data, (_name, value) => encodeValue(value)))
    return encode({ ...packet, data })
  }
}
