import type { LottieDocument } from '#platform/lottie.types'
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

type Layer = { ind: number; parent?: number; ip: number; op: number; shapes?: unknown[] }

test('a thrown object is there on the last frame, on which it flies', async () => {
  for (const load of Object.values(THROWABLE_ANIMATION)) {
    const { op, layers }: LottieDocument = (await load()).default
    const drawn = (layers as Layer[]).filter((layer) => layer.shapes && layer.ip < op && layer.op > op - 1)
    expect(drawn.length).toBeGreaterThan(0)
  }
})
