import { loadAnimationDocument, type AnimationLoaders } from './loadAnimationDocument'
import { EMOJIS_ANIMATION } from './EMOJIS_ANIMATION'
import { THROWABLE_ANIMATION } from './THROWABLE_ANIMATION'

const getDurations = async (documents: AnimationLoaders) =>
  Promise.all(
    Object.values(documents).map(async (load) => {
      const { default: film } = await load()
      expect([film.w, film.h, film.ip]).toEqual([512, 512, 0])
      return Number((film.op / film.fr).toFixed(3))
    }),
  )

test('the animations of emoji and thrown objects have the expected durations', async () => {
  expect(await getDurations(EMOJIS_ANIMATION)).toEqual([1.883, 0.7, 2.583, 2.667, 2, 2.92, 2.66, 2.52, 1.952, 3.02])
  expect(await getDurations(THROWABLE_ANIMATION)).toEqual([3, 3, 2.05, 3, 2.683, 2.9, 1.524, 1.68, 3])
})

test('an animation is selected by number or numeric string, and any other value selects the first', async () => {
  const first = await loadAnimationDocument(EMOJIS_ANIMATION, 0)
  expect(await loadAnimationDocument(EMOJIS_ANIMATION, '3')).toBe((await EMOJIS_ANIMATION[3]()).default)
  for (const key of [10, -1, '', 'constructor', null, undefined])
    expect(await loadAnimationDocument(EMOJIS_ANIMATION, key)).toBe(first)
})

type Layer = { ty: number; ind: number; parent?: number; refId?: string; ip: number; op: number }
type Asset = { id: string; layers?: Layer[] }

const animationCases = Object.entries({ emoji: EMOJIS_ANIMATION, throwable: THROWABLE_ANIMATION }).flatMap(
  ([set, documents]) =>
    Object.entries<AnimationLoaders[number]>(documents).map(([key, load]) => ({ name: `${set} ${key}`, load })),
)

test.each(animationCases)(
  'the animation $name refers to no missing layers or assets, and shows one image at a time',
  async ({ load }) => {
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
  },
)
