import { type Matrix, within } from '../matrix'
import { still } from '../svgShapes'
import type { Ease, Moments, Property, Transform, Value } from './given.mjs'

/** Three decimals: as exact as the tables. */
export const exact = (value: number) => Math.round(value * 1000) / 1000

const isMoving = (property: Property): property is Moments =>
  typeof property === 'object' && 'moments' in property

const easeAt = (eases: Moments['eases'], index: number) => eases[eases.length > 1 ? index : 0] ?? []
const isEach = (ease: Ease | Ease[] | never[]): ease is Ease[] => Array.isArray(ease[0])

/** Points and paths travel as a whole: they have one handle for all their numbers. */
function handlesOfPoint(ease: Ease | Ease[] | never[]) {
  const [x, y, arrivesX, arrivesY] = (isEach(ease) ? ease[0] : ease) ?? []
  return { o: { x, y }, i: { x: arrivesX, y: arrivesY } }
}

function handlesOfEach(ease: Ease | Ease[] | never[], numbers: number) {
  const side = (at: number) =>
    Array.from({ length: numbers }, (_, number) => (isEach(ease) ? ease[number]?.[at] : ease[at]))
  return { o: { x: side(0), y: side(1) }, i: { x: side(2), y: side(3) } }
}

export function written(property: Property) {
  if (!isMoving(property)) return still(property)
  const last = property.moments.length - 1
  const k = property.moments.map(([t, value], index) => {
    const s = [value].flat()
    return { t, s, ...(index < last && handlesOfEach(easeAt(property.eases, index), s.length)) }
  })
  return { a: 1, k }
}

/** A point; on its `way` it has tangents, zeros too. */
export function writtenPoint(property: Property, way = true) {
  if (!isMoving(property)) return still(property)
  const last = property.moments.length - 1
  const k = property.moments.map(([t, value], index) => {
    const s = [value].flat()
    if (index === last) return { t, s }
    const none = s.map(() => 0)
    const [to, ti] = property.bends?.[index] ?? [none, none]
    return { t, s, ...handlesOfPoint(easeAt(property.eases, index)), ...(way && { to, ti }) }
  })
  return { a: 1, k }
}

/** Outlines at the frames on which they are reached. */
export function writtenPath(times: number[], outlines: unknown[], eases: Ease[]) {
  const last = times.length - 1
  const k = times.map((t, index) => ({
    t,
    s: [outlines[index]],
    ...(index < last && handlesOfPoint(easeAt(eases, index))),
  }))
  return { a: 1, k }
}

export const writtenTransform = (ks: Transform) =>
  Object.fromEntries(
    Object.entries(ks).map(([name, property]) => [name, name === 'p' ? writtenPoint(property) : written(property)]),
  )

/** What a property has reached on a frame; between two moments it still has the former's value. */
function valueAt(property: Property, frame: number): Value {
  if (!isMoving(property)) return property
  const reached = property.moments.findLast(([time]) => time <= frame) ?? property.moments[0]
  return reached?.[1] ?? 0
}

/** Where a layer or group stands at a frame. */
export function matrixAt({ p = [0, 0], a = [0, 0], s = [100, 100], r = 0 }: Transform, frame: number): Matrix {
  const [x = 0, y = 0] = [valueAt(p, frame)].flat()
  const [anchorX = 0, anchorY = 0] = [valueAt(a, frame)].flat()
  const [across = 100, down = 100] = [valueAt(s, frame)].flat()
  const angle = (Number(valueAt(r, frame)) * Math.PI) / 180
  const [sin, cos] = [Math.sin(angle), Math.cos(angle)]
  const turned: Matrix = [(cos * across) / 100, (sin * across) / 100, (-sin * down) / 100, (cos * down) / 100, x, y]
  return within(turned, [1, 0, 0, 1, -anchorX, -anchorY])
}
