import { loadAnimationDocument, type AnimationLoaders } from './loadAnimationDocument'
import { EMOJIS_ANIMATION } from './EMOJIS_ANIMATION'
import { THROWABLE_ANIMATION } from './THROWABLE_ANIMATION'

const getDurations = async (loaders: AnimationLoaders) =>
  Promise.all(
    Object.values(loaders).map(async (load) => {
      const { default: animation } = await load()
      expect([animation.w, animation.h, animation.ip]).toEqual([512, 512, 0])
      return Number((animation.op / animation.fr).toFixed(3))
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
  ([set, loaders]) =>
    Object.entries<AnimationLoaders[number]>(loaders).map(([key, load]) => ({ name: `${set} ${key}`, load })),
)

test.each(animationCases)(
  'the animation $name refers to no missing layers or assets, and shows one image at a time',
  async ({ load }) => {
    const animation = (await load()).default
    const [layers, assets] = [animation.layers as Layer[], animation.assets as Asset[]]
    for (const list of [layers, ...assets.flatMap((asset) => (asset.layers ? [asset.layers] : []))]) {
      const layerIndexes = list.map(({ ind }) => ind)
      for (const { parent, refId } of list) {
        if (parent !== undefined) expect(layerIndexes).toContain(parent)
        if (refId !== undefined) expect(assets.map(({ id }) => id)).toContain(refId)
      }
    }
    const imageLayers = layers.filter(({ ty }) => ty === 2)
    for (let frame = 0; imageLayers.length && frame < animation.op; frame++)
      expect(imageLayers.filter(({ ip, op }) => ip <= frame && frame < op)).toHaveLength(1)
  },
)
