import type { Transform } from './given.mjs'
import { valueAt } from './properties'

/** Where points of a layer or group lie in what holds it. */
export type Matrix = readonly [a: number, b: number, c: number, d: number, e: number, f: number]

export const UNMOVED: Matrix = [1, 0, 0, 1, 0, 0]

export const within = ([a, b, c, d, e, f]: Matrix, [g, h, i, j, k, l]: Matrix): Matrix => [
  a * g + c * h,
  b * g + d * h,
  a * i + c * j,
  b * i + d * j,
  a * k + c * l + e,
  b * k + d * l + f,
]

export function inverse([a, b, c, d, e, f]: Matrix): Matrix {
  const size = a * d - b * c
  if (!size) throw new Error('A layer without size cannot be drawn: choose another pose')
  return [d / size, -b / size, -c / size, a / size, (c * f - d * e) / size, (b * e - a * f) / size]
}

export function matrixAt({ p = [0, 0], a = [0, 0], s = [100, 100], r = 0 }: Transform, frame: number): Matrix {
  const [x = 0, y = 0] = [valueAt(p, frame)].flat()
  const [anchorX = 0, anchorY = 0] = [valueAt(a, frame)].flat()
  const [across = 100, down = 100] = [valueAt(s, frame)].flat()
  const angle = (Number(valueAt(r, frame)) * Math.PI) / 180
  const [sin, cos] = [Math.sin(angle), Math.cos(angle)]
  const turned: Matrix = [(cos * across) / 100, (sin * across) / 100, (-sin * down) / 100, (cos * down) / 100, x, y]
  return within(turned, [1, 0, 0, 1, -anchorX, -anchorY])
}
