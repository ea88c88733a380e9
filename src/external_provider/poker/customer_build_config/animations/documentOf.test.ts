import { documentOf, type Documents } from './documentOf'
import { EMOJIS_ANIMATION } from './EMOJIS_ANIMATION'
import { THROWABLE_ANIMATION } from './THROWABLE_ANIMATION'

const secondsOf = async (documents: Documents) =>
  Promise.all(
    Object.values(documents).map(async (load) => {
      const { default: film } = await load()
      expect([film.w, film.h, film.ip]).toEqual([512, 512, 0])
      return Number((film.op / film.fr).toFixed(3))
    }),
  )

test('an emoji holds its seat and a throw its place for the time that the table counts on', async () => {
  expect(await secondsOf(EMOJIS_ANIMATION)).toEqual([1.883, 0.7, 2.583, 2.667, 2, 2.92, 2.66, 2.52, 1.952, 3.02])
  expect(await secondsOf(THROWABLE_ANIMATION)).toEqual([3, 3, 2.05, 3, 2.683, 2.9, 1.524, 1.68, 3])
})

test('a number picks its document, as text too, and everything else plays the first', async () => {
  const first = await documentOf(EMOJIS_ANIMATION, 0)
  expect(await documentOf(EMOJIS_ANIMATION, '3')).toBe((await EMOJIS_ANIMATION[3]()).default)
  for (const key of [10, -1, '', 'constructor', null, undefined])
    expect(await documentOf(EMOJIS_ANIMATION, key)).toBe(first)
})

type Layer = { ty: number; ind: number; parent?: number; refId?: string; ip: number; op: number }
type Asset = { id: string; layers?: Layer[] }

const films = Object.entries({ emoji: EMOJIS_ANIMATION, throwable: THROWABLE_ANIMATION }).flatMap(([set, documents]) =>
  Object.entries<Documents[number]>(documents).map(([key, load]) => ({ name: `${set} ${key}`, load })),
)

test.each(films)('$name finds each of its pieces, and shows one picture at a time', async ({ load }) => {
  const film = (await load()).default
  const [layers, assets] = [film.layers as Layer[], film.assets as Asset[]]
  for (const list of [layers, ...assets.flatMap((asset) => (asset.layers ? [asset.layers] : []))]) {
    const places = list.map(({ ind }) => ind)
    for (const { parent, refId } of list) {
      if (parent !== undefined) expect(places).toContain(parent)
      if (refId !== undefined) expect(assets.map(({ id }) => id)).toContain(refId)
    }
  }
  const pictures = layers.filter(({ ty }) => ty === 2)
  for (let frame = 0; pictures.length && frame < film.op; frame++)
    expect(pictures.filter(({ ip, op }) => ip <= frame && frame < op)).toHaveLength(1)
})
