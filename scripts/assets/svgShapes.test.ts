import { group, path } from './draw'
import { shapesOf } from './svgShapes'

type Drawn = { it: { ty: string; w?: { k: number }; ks?: { k: { v: number[][]; o: number[][]; c: boolean } } }[] }
const first = (svg: string) => (shapesOf(svg) as Drawn[])[0]?.it ?? []

test('a mirrored and enlarged piece moves as it is drawn', () => {
  const look = 'fill="none" stroke="#fff" stroke-width="3"'
  const [line, stroke] = first(group('translate(200 0) scale(-2 2)', path('M10 20C20 20 30 30 30 40', look)))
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
  expect(stroke?.w?.k).toBe(6)
})

test('the upper piece of a drawing comes first, and a closed line does not repeat its start', () => {
  const [upper] = first(path('M0 0H9', 'fill="#000"') + path('M1 1H5V5L1 1Z', 'fill="#000"'))
  expect(upper?.ks?.k).toMatchObject({
    v: [
      [1, 1],
      [5, 1],
      [5, 5],
    ],
    c: true,
  })
})

test('what animations cannot draw is refused when they are made', () => {
  expect(() => shapesOf('<text x="1">Z</text>')).toThrow('<text>')
  expect(() => shapesOf(path('M0 0A4 4 0 0 1 4 4', 'fill="#000"'))).toThrow('"A"')
  expect(() => shapesOf(path('M0 0H4', 'fill="url(#elsewhere)"'))).toThrow('elsewhere')
})
