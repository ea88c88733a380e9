import type { Server } from 'socket.io'

const isFlag = (value: unknown) => typeof value === 'boolean'

/** How servers write the same message: ours, flags as 0 and 1, all as text, and nothing that says nothing. */
const WORDINGS: ((value: unknown) => unknown)[] = [
  (value) => value,
  (value) => (isFlag(value) ? Number(value) : value),
  (value) => (isFlag(value) || typeof value === 'number' ? String(value) : value),
  (value) => (value === null ? undefined : value),
]

/** Lets the server write whatever it sends in one of these ways. */
export function writeLike({ encoder }: Server, seed: number) {
  const wording = WORDINGS[seed % WORDINGS.length]!
  const encode = encoder.encode.bind(encoder)
  encoder.encode = (packet) => {
    const data = packet.data && JSON.parse(JSON.stringify(packet.data, (_name, value) => wording(value)))
    return encode({ ...packet, data })
  }
}
