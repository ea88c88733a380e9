import { useEffect, useRef, useState } from 'react'
import type { ClosingRingProps } from './closingRing.types'

type Stroke = { width: number; opacity: number; colours: { at: number; css: string }[] }
type Item = { ty: string; w?: { k: number }; o?: { k: number }; c?: { k: unknown } }
type Layer = { shapes: { it: Item[] }[] }
const rgb = ([r = 0, g = 0, b = 0]: number[]) => `rgb(${r * 255} ${g * 255} ${b * 255})`

/** What the document draws: the light on top of the closing arcs, the arcs, the groove below them. */
function read(document: ClosingRingProps['document']) {
  const { layers, op } = document as unknown as { layers: Layer[]; op: number }
  const strokeOf = ({ it }: { it: Item[] }): Stroke => {
    const item = it.find(({ ty }) => ty === 'st')!
    const colour = item.c!.k as number[] | { t: number; s: number[] }[]
    return {
      width: item.w!.k,
      opacity: item.o!.k / 100,
      colours:
        typeof colour[0] === 'number'
          ? [{ at: 0, css: rgb(colour as number[]) }]
          : (colour as { t: number; s: number[] }[]).map(({ t, s }) => ({ at: t / op, css: rgb(s) })),
    }
  }
  return { arcs: layers[1]!.shapes.map(strokeOf), groove: strokeOf(layers[2]!.shapes[0]!) }
}

const full = { position: 'absolute', inset: 0, width: '100%', height: '100%' } as const
const RIGHT = 'M140 29A111 111 0 0 1 140 251'
const LEFT = 'M140 251A111 111 0 0 1 140 29'
/** Steps a second: the arc's end moves by less than a pixel. */
const STEPS = 20

/**
 * Two half rings turn out of sight behind the middle, one after the other. Only turns and clips: the browser moves them
 * without the page, which rests until the turn is over.
 */
export function ClosingRing({ document, total, left }: ClosingRingProps) {
  const box = useRef<HTMLDivElement>(null)
  const [{ arcs, groove }] = useState(() => read(document))
  const [started] = useState({ total, left })
  useEffect(() => {
    const { total, left } = started
    const half = total * 500
    const passed = (total - left) * 1000
    const [first, second, light] = Array.from(box.current!.querySelectorAll('[data-turns]'))
    const turn = (element: Element | undefined, degrees: number, duration: number, delay: number) =>
      element?.animate([{ transform: 'rotate(0deg)' }, { transform: `rotate(${degrees}deg)` }], {
        duration,
        delay,
        fill: 'both',
        easing: `steps(${Math.max(1, Math.round((duration / 1000) * STEPS))})`,
      })
    const turns = [
      turn(first, -180, half, -passed),
      turn(second, -180, half, half - passed),
      turn(light, -360, 2 * half, -passed),
    ]
    const colours = arcs[0]!.colours
    const dye = (css: string) => {
      if (box.current) box.current.style.color = css
    }
    const timers = colours.map(({ at, css }) => {
      const wait = at * total * 1000 - passed
      if (wait > 0) return setTimeout(() => dye(css), wait)
      dye(css)
      return undefined
    })
    return () => {
      timers.forEach((timer) => clearTimeout(timer))
      // One that is left behind on a view that has gone keeps the page drawing until its time is over.
      turns.forEach((turn) => turn?.cancel())
    }
  }, [arcs, started])
  const half = (path: string, clip: string) => (
    <div style={{ ...full, clipPath: clip }}>
      <div data-turns="" style={full}>
        <svg viewBox="0 0 280 280" style={{ ...full, overflow: 'visible' }}>
          {arcs.map(({ width, opacity }) => (
            <path key={width} d={path} fill="none" stroke="currentColor" strokeWidth={width} opacity={opacity} />
          ))}
        </svg>
      </div>
    </div>
  )
  return (
    <div ref={box} style={{ ...full, contain: 'layout style' }}>
      <svg viewBox="0 0 280 280" style={full}>
        <circle
          cx={140}
          cy={140}
          r={111}
          fill="none"
          stroke={groove.colours[0]!.css}
          strokeWidth={groove.width}
          opacity={groove.opacity}
        />
      </svg>
      {half(LEFT, 'inset(-10% 50% -10% -10%)')}
      {half(RIGHT, 'inset(-10% -10% -10% 50%)')}
      <div data-turns="" style={full}>
        <svg viewBox="0 0 280 280" style={full}>
          <circle cx={140} cy={29} r={9} fill="#fff" />
        </svg>
      </div>
    </div>
  )
}
