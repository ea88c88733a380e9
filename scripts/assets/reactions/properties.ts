import { type Matrix, multiplyMatrices } from '../matrix'
import { toConstantProperty } from '../svgShapes'
import type { Ease, Moments, Property, Transform, Value } from './templates.mjs'

/** Rounds to three decimals, like the numbers in the templates. */
export const roundToThousandths = (value: number) => Math.round(value * 1000) / 1000

const isAnimated = (property: Property): property is Moments => typeof property === 'object' && 'moments' in property

const getEaseAt = (eases: Moments['eases'], index: number) => eases[eases.length > 1 ? index : 0] ?? []
const hasSeparateEases = (ease: Ease | Ease[] | never[]): ease is Ease[] => Array.isArray(ease[0])

/** Returns the keyframe handles of a point or path, whose numbers all share one easing. */
function getSharedHandles(ease: Ease | Ease[] | never[]) {
  const [x, y, arrivesX, arrivesY] = (hasSeparateEases(ease) ? ease[0] : ease) ?? []
  return { o: { x, y }, i: { x: arrivesX, y: arrivesY } }
}

function getSeparateHandles(ease: Ease | Ease[] | never[], numberCount: number) {
  const getEaseValues = (valueIndex: number) =>
    Array.from({ length: numberCount }, (_, number) =>
      hasSeparateEases(ease) ? ease[number]?.[valueIndex] : ease[valueIndex],
    )
  return { o: { x: getEaseValues(0), y: getEaseValues(1) }, i: { x: getEaseValues(2), y: getEaseValues(3) } }
}

export function toPropertyField(property: Property) {
  if (!isAnimated(property)) return toConstantProperty(property)
  const last = property.moments.length - 1
  const k = property.moments.map(([t, value], index) => {
    const s = [value].flat()
    return { t, s, ...(index < last && getSeparateHandles(getEaseAt(property.eases, index), s.length)) }
  })
  return { a: 1, k }
}

/**
 * Converts a point to a Lottie property. With `hasTangents`, the keyframes contain the tangents of the motion path,
 * even if they are zero.
 */
export function toPointField(property: Property, hasTangents = true) {
  if (!isAnimated(property)) return toConstantProperty(property)
  const last = property.moments.length - 1
  const k = property.moments.map(([t, value], index) => {
    const s = [value].flat()
    if (index === last) return { t, s }
    const none = s.map(() => 0)
    const [to, ti] = property.bends?.[index] ?? [none, none]
    return { t, s, ...getSharedHandles(getEaseAt(property.eases, index)), ...(hasTangents && { to, ti }) }
  })
  return { a: 1, k }
}

/** Converts outlines to the keyframes of an animated path. */
export function toPathField(times: number[], outlines: unknown[], eases: Ease[]) {
  const last = times.length - 1
  const k = times.map((t, index) => ({
    t,
    s: [outlines[index]],
    ...(index < last && getSharedHandles(getEaseAt(eases, index))),
  }))
  return { a: 1, k }
}

export const toTransformFields = (ks: Transform) =>
  Object.fromEntries(
    Object.entries(ks).map(([name, property]) => [
      name,
      name === 'p' ? toPointField(property) : toPropertyField(property),
    ]),
  )

/** Returns the value of a property in the given frame. Between two keyframes, returns the value of the first one. */
function getValueAt(property: Property, frame: number): Value {
  if (!isAnimated(property)) return property
  const reached = property.moments.findLast(([time]) => time <= frame) ?? property.moments[0]
  return reached?.[1] ?? 0
}

/** Returns the transform of a layer or group in the given frame. */
export function getMatrixAt({ p = [0, 0], a = [0, 0], s = [100, 100], r = 0 }: Transform, frame: number): Matrix {
  const [x = 0, y = 0] = [getValueAt(p, frame)].flat()
  const [anchorX = 0, anchorY = 0] = [getValueAt(a, frame)].flat()
  const [across = 100, down = 100] = [getValueAt(s, frame)].flat()
  const angle = (Number(getValueAt(r, frame)) * Math.PI) / 180
  const [sin, cos] = [Math.sin(angle), Math.cos(angle)]
  const turned: Matrix = [(cos * across) / 100, (sin * across) / 100, (-sin * down) / 100, (cos * down) / 100, x, y]
  return multiplyMatrices(turned, [1, 0, 0, 1, -anchorX, -anchorY])
}
