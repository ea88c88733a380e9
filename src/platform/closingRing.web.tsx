import { type ReactNode, useLayoutEffect, useRef, useState } from 'react'
import { type ClosingRingProps, RING_STEPS } from './closingRing.types'
import { type Ring, ringOf } from './ringOf'

const full = { position: 'absolute', inset: 0, width: '100%', height: '100%' } as const
/** The side of the middle on which a half may be seen; the strokes reach a little beyond the square. */
const SIDES = { right: 'inset(-10% -10% -10% 50%)', left: 'inset(-10% 50% -10% -10%)' }

/**
 * A ring that closes with a countdown. Its two halves turn out of sight behind the middle, one after the other: turns and
 * clips are moved by the browser alone, and the page rests meanwhile.
 */
export function ClosingRing({ document, total, left, isWaiting = false }: ClosingRingProps) {
  const box = useRef<HTMLDivElement>(null)
  const [ring] = useState(() => ringOf(document))
  const [clock] = useState({ total, left })
  useLayoutEffect(() => {
    const passed = Math.max(0, clock.total - clock.left) * 1000
    const endColours = colour(box.current!, ring, clock.total * 1000, passed)
    const endTurns = isWaiting ? undefined : close(box.current!, clock.total * 1000, passed)
    return () => {
      endColours()
      endTurns?.()
    }
  }, [ring, clock, isWaiting])

  const { size, radius, arcs, groove, light } = ring
  const middle = size / 2
  const top = middle - radius
  const half = (side: keyof typeof SIDES) => (
    <div style={{ ...full, clipPath: SIDES[side] }}>
      <Turning size={size}>
        {arcs.map(({ width, opacity }) => (
          <path
            key={width}
            d={`M${middle} ${top}a${radius} ${radius} 0 0 ${side === 'right' ? 1 : 0} 0 ${2 * radius}`}
            fill="none"
            stroke="currentColor"
            strokeWidth={width}
            opacity={opacity}
          />
        ))}
      </Turning>
    </div>
  )
  return (
    <div ref={box} style={{ ...full, contain: 'layout style' }}>
      {groove && (
        <Drawing size={size}>
          <circle
            cx={middle}
            cy={middle}
            r={radius}
            fill="none"
            stroke={groove.colours[0]!.css}
            strokeWidth={groove.width}
            opacity={groove.opacity}
          />
        </Drawing>
      )}
      {half('left')}
      {half('right')}
      {light && (
        <Turning size={size}>
          <circle cx={middle} cy={top} r={light.radius} fill={light.colour} />
        </Turning>
      )}
    </div>
  )
}

const Drawing = ({ size, children }: { size: number; children: ReactNode }) => (
  <svg viewBox={`0 0 ${size} ${size}`} style={{ ...full, overflow: 'visible' }}>
    {children}
  </svg>
)

const Turning = (drawing: { size: number; children: ReactNode }) => (
  <div data-turns="" style={full}>
    <Drawing {...drawing} />
  </div>
)

/** Sends both halves and the light on their way, from where they would be by now. Gives what ends it. */
function close(box: HTMLElement, total: number, passed: number) {
  const [left, right, light] = box.querySelectorAll('[data-turns]')
  const began = performance.now() - passed
  const turn = (element: Element | undefined, degrees: number, duration: number, delay: number) => {
    const turning = element?.animate([{ transform: 'rotate(0deg)' }, { transform: `rotate(${-degrees}deg)` }], {
      duration,
      delay,
      fill: 'both',
      easing: `steps(${Math.max(1, Math.round((duration / 1000) * RING_STEPS))})`,
    })
    // The browser would draw one more frame to find out by itself.
    if (turning) turning.startTime = began
    return turning
  }
  const turns = [turn(left, 180, total / 2, 0), turn(right, 180, total / 2, total / 2), turn(light, 360, total, 0)]
  // One that is left on an element out of the page would keep the page drawing until its time is over.
  return () => turns.forEach((running) => running?.cancel())
}

/** Gives the arcs each colour when its time comes. Gives what ends it. */
function colour(box: HTMLElement, { arcs }: Ring, total: number, passed: number) {
  const paint = (css: string) => void (box.style.color = css)
  const timers = arcs[0]!.colours.map(({ at, css }) => {
    const wait = at * total - passed
    if (wait > 0) return setTimeout(() => paint(css), wait)
    paint(css)
    return undefined
  })
  return () => timers.forEach((timer) => clearTimeout(timer))
}
