import type { AnimationItem } from 'lottie-web'
import type { LottieDocument } from './lottie.types'

type Point = { x: number; y: number }
type Moment = { t: number; s: [number, number]; o?: Point; i?: Point }
type Still = { k: [number, number] }
type Placing = { a: Still; p: Still; o?: { k: number | Moment[] }; s?: { k: number[] | Moment[] } }

const at = ({ k: [x, y] }: Still, side: 1 | -1) => `translate(${side * x}px, ${side * y}px)`
const opacityOf = ([percent]: Moment['s']) => ({ opacity: percent / 100 })
const sizeOf =
  ({ a, p }: Placing) =>
  ([x, y]: Moment['s']) => ({ transform: `${at(p, 1)} scale(${x / 100}, ${y / 100}) ${at(a, -1)}` })

/**
 * A loop whose layers only grow and fade is left to the browser, frame by frame as it is drawn: the page rests meanwhile.
 * Gives nothing for a film in which anything else moves.
 */
export function layerLoop({ renderer }: AnimationItem, { layers, assets, fr, op }: LottieDocument) {
  const others = JSON.stringify(layers, (key, value) => (key === 'ks' ? { ...value, o: 0, s: 0 } : value))
  if (assets.length || /"a":1|"parent"/.test(others)) return undefined
  return (layers as { ks: Placing }[]).flatMap(({ ks }, place) => {
    const { layerElement } = renderer.elements[place] as { layerElement: SVGElement }
    const move = (moments: unknown, lookOf: (values: Moment['s']) => Keyframe) => {
      if (!Array.isArray(moments) || typeof moments[0] !== 'object') return []
      const looks = (moments as Moment[]).map(({ t, s, o, i }) => ({
        ...lookOf(s),
        offset: t / op,
        ...(o && i && { easing: `cubic-bezier(${o.x}, ${o.y}, ${i.x}, ${i.y})` }),
      }))
      return layerElement.animate(looks, { duration: (op / fr) * 1000, easing: `steps(${op})`, iterations: Infinity })
    }
    return [move(ks.o?.k, opacityOf), move(ks.s?.k, sizeOf(ks))].flat()
  })
}
