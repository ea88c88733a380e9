import type { AnimationItem } from 'lottie-web'
import type { LottieDocument } from './lottie.types'

type Point = { x: number; y: number }
type LottieKeyframe = { t: number; s: [number, number]; o?: Point; i?: Point }
type StaticPoint = { k: [number, number] }
type LayerTransform = {
  a: StaticPoint
  p: StaticPoint
  o?: { k: number | LottieKeyframe[] }
  s?: { k: number[] | LottieKeyframe[] }
}

const toTranslation = ({ k: [x, y] }: StaticPoint, sign: 1 | -1) => `translate(${sign * x}px, ${sign * y}px)`
const toOpacityStyle = ([percent]: LottieKeyframe['s']) => ({ opacity: percent / 100 })
const toScaleStyle =
  ({ a, p }: LayerTransform) =>
  ([x, y]: LottieKeyframe['s']) => ({
    transform: `${toTranslation(p, 1)} scale(${x / 100}, ${y / 100}) ${toTranslation(a, -1)}`,
  })

/**
 * Lets the browser play a looped animation whose layers only change size and opacity. This runs no JavaScript, and
 * keeps the animation's frame rate. Returns undefined for any other animation.
 */
export function startLayerAnimations({ renderer }: AnimationItem, { layers, assets, fr, op }: LottieDocument) {
  const otherProperties = JSON.stringify(layers, (key, value) => (key === 'ks' ? { ...value, o: 0, s: 0 } : value))
  if (assets.length || /"a":1|"parent"/.test(otherProperties)) return undefined
  return (layers as { ks: LayerTransform }[]).flatMap(({ ks }, index) => {
    const { layerElement } = renderer.elements[index] as { layerElement: SVGElement }
    const animateProperty = (lottieKeyframes: unknown, toStyle: (values: LottieKeyframe['s']) => Keyframe) => {
      if (!Array.isArray(lottieKeyframes) || typeof lottieKeyframes[0] !== 'object') return []
      const keyframes = (lottieKeyframes as LottieKeyframe[]).map(({ t, s, o, i }) => ({
        ...toStyle(s),
        offset: t / op,
        ...(o && i && { easing: `cubic-bezier(${o.x}, ${o.y}, ${i.x}, ${i.y})` }),
      }))
      return layerElement.animate(keyframes, {
        duration: (op / fr) * 1000,
        easing: `steps(${op})`,
        iterations: Infinity,
      })
    }
    return [animateProperty(ks.o?.k, toOpacityStyle), animateProperty(ks.s?.k, toScaleStyle(ks))].flat()
  })
}
