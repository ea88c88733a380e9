import type { Item, Shapes } from './templates.mjs'
import { polygon } from './lines'
import { createParentLayer } from './parts'
import { createDocumentFromTemplate } from './templateDocument'

const path = { ty: 'sh', n: 3, closed: true } as const
const group = (...it: Item[]): Item => ({ ty: 'gr', nm: 'G', it: [...it, { ty: 'tr', ks: { p: [4, 0], a: [0, 0] } }] })
const layer = { ty: 4, ind: 1, nm: 'b', parent: 9, ip: 0, op: 20, st: 0, ks: { p: [10, 20, 0] } }
const table: Shapes = {
  form: 'shapes',
  v: '5.5.2',
  fr: 60,
  op: 20,
  nm: 'C',
  assets: 1,
  comp_0: { layers: [{ ...layer, shapes: [group(path)] }] },
}
/** The parent of the template's layer, scaled by 2 and moved 100 to the right. */
const parts = [createParentLayer(9, { pivot: [0, 0], shift: [100, 0], size: 2 })]

test('a template document converts a drawing from canvas coordinates to those of its layer and group', () => {
  const drawing = polygon([128, 40], [148, 40], [128, 60])
  const document = createDocumentFromTemplate(table, { comp_0: { templateLayers: { 1: [drawing] }, parts } })
  expect(document.assets[0]?.layers[0]).toMatchObject({
    shapes: [
      {
        it: [
          {
            ks: {
              k: {
                v: [
                  [0, 0],
                  [10, 0],
                  [0, 10],
                ],
                c: true,
              },
            },
          },
          {},
        ],
      },
    ],
  })
})

test('a template document rejects drawings that do not match the template', () => {
  const write =
    (...drawings: string[]) =>
    () =>
      createDocumentFromTemplate(table, { comp_0: { templateLayers: { 1: drawings }, parts } })
  const triangle = polygon([0, 0], [9, 0], [9, 9])
  expect(write(polygon([0, 0], [9, 0], [9, 9], [0, 9]))).toThrow('3 corners, closed, not 4 corners, closed')
  expect(write()).toThrow('A path has no drawing')
  expect(write(triangle, triangle)).toThrow('1 drawings too many')
})
