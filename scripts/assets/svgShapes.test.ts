/*
 * Checks svgToShapes on small drawings: the coordinates and paint it returns, the order of its
 * shapes, and the errors it throws for input that it can't convert.
 */
import { group, path } from './draw'
import { svgToShapes } from './svgShapes'

type Drawn = { it: { ty: string; w?: { k: number }; ks?: { k: { v: number[][]; o: number[][]; c: boolean } } }[] }
const getFirstShape = (svg: string) => (svgToShapes(svg) as Drawn[])[0]?.it ?? []

test('svgToShapes converts a mirrored and scaled path, including its stroke width', () => {
  const look = 'fill="none" stroke="#fff" stroke-width="3"'
  // The transform turns x into 200 - 2x and y into 2y, so (10, 20) lands on (180, 40) and the
  // handle offset (10, 0) becomes (-20, 0).
  const [line, stroke] = getFirstShape(group('translate(200 0) scale(-2 2)', path('M10 20C20 20 30 30 30 40', look)))
  expect(line?.ks?.k).toMatchObject({
    v: [
      [180, 40],
      [140, 80],
    ],
    o: [
      [-20, 0],
      [0, 0],
    ],
    c: false,
  })
  // The width is 3 times the scale of 2; the minus sign of the mirroring must not reach it.
  expect(stroke?.w?.k).toBe(6)
})

test('svgToShapes lists the topmost shape first, and a closed path without repeating its first point', () => {
  const [upper] = getFirstShape(path('M0 0H9', 'fill="#000"') + path('M1 1H5V5L1 1Z', 'fill="#000"'))
  expect(upper?.ks?.k).toMatchObject({
    v: [
      [1, 1],
      [5, 1],
      [5, 5],
    ],
    c: true,
  })
})

test('svgToShapes throws if a drawing contains an element, path command or fill that animations do not support', () => {
  expect(() => svgToShapes('<text x="1">Z</text>')).toThrow('<text>')
  expect(() => svgToShapes(path('M0 0A4 4 0 0 1 4 4', 'fill="#000"'))).toThrow('"A"')
  expect(() => svgToShapes(path('M0 0H4', 'fill="url(#elsewhere)"'))).toThrow('elsewhere')
})
