import { type ReactNode, useLayoutEffect, useRef, useState } from 'react'
import { type ClosingRingProps, RING_STEPS_PER_SECOND } from './closingRing.types'
import { type Ring, parseRing } from './parseRing'

const fullSizeStyle = { position: 'absolute', inset: 0, width: '100%', height: '100%' } as const
/** Clips each half to its side of the ring. The strokes reach a little beyond the square. */
const HALF_CLIPS = { right: 'inset(-10% -10% -10% 50%)', left: 'inset(-10% 50% -10% -10%)' }

/**
 * A ring that closes with a countdown: first one half rotates out of its visible area, then the other. The browser
 * animates that without running JavaScript.
 */
export function ClosingRing({ document, totalSeconds, secondsLeft, isWaiting = false }: ClosingRingProps) {
  const box = useRef<HTMLDivElement>(null)
  const [ring] = useState(() => parseRing(document))
  const [clock] = useState({ total: totalSeconds, left: secondsLeft })
  useLayoutEffect(() => {
    const passed = Math.max(0, clock.total - clock.left) * 1000
    const endColours = startColourChanges(box.current!, ring, clock.total * 1000, passed)
    const endTurns = isWaiting ? undefined : startRotation(box.current!, clock.total * 1000, passed)
    return () => {
      endColours()
      endTurns?.()
    }
  }, [ring, clock, isWaiting])

  const { size, radius, arcs, track, dot } = ring
  const middle = size / 2
  const top = middle - radius
  const half = (side: keyof typeof HALF_CLIPS) => (
    <div style={{ ...fullSizeStyle, clipPath: HALF_CLIPS[side] }}>
      <RotatingDrawing size={size}>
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
      </RotatingDrawing>
    </div>
  )
  return (
    <div ref={box} style={{ ...fullSizeStyle, contain: 'layout style' }}>
      {track && (
        <RingDrawing size={size}>
          <circle
            cx={middle}
            cy={middle}
            r={radius}
            fill="none"
            stroke={track.colours[0]!.css}
            strokeWidth={track.width}
            opacity={track.opacity}
          />
        </RingDrawing>
      )}
      {half('left')}
      {half('right')}
      {dot && (
        <RotatingDrawing size={size}>
          <circle cx={middle} cy={top} r={dot.radius} fill={dot.colour} />
        </RotatingDrawing>
      )}
    </div>
  )
}

const RingDrawing = ({ size, children }: { size: number; children: ReactNode }) => (
  <svg viewBox={`0 0 ${size} ${size}`} style={{ ...fullSizeStyle, overflow: 'visible' }}>
    {children}
  </svg>
)

const RotatingDrawing = (drawing: { size: number; children: ReactNode }) => (
  <div data-turns="" style={fullSizeStyle}>
    <RingDrawing {...drawing} />
  </div>
)

/**
 * Rotates both halves and the dot. `passed` is the time in ms by which the countdown has already advanced. Returns the
 * function that stops the animations.
 */
function startRotation(box: HTMLElement, total: number, passed: number) {
  const [left, right, light] = box.querySelectorAll('[data-turns]')
  const began = performance.now() - passed
  const turn = (element: Element | undefined, degrees: number, duration: number, delay: number) => {
    const turning = element?.animate([{ transform: 'rotate(0deg)' }, { transform: `rotate(${-degrees}deg)` }], {
      duration,
      delay,
      fill: 'both',
      easing: `steps(${Math.max(1, Math.round((duration / 1000) * RING_STEPS_PER_SECOND))})`,
    })
    // Without a start time the browser draws one more frame to determine it.
    if (turning) turning.startTime = began
    return turning
  }
  const turns = [turn(left, 180, total / 2, 0), turn(right, 180, total / 2, total / 2), turn(light, 360, total, 0)]
  // An animation that is left on a removed element keeps the browser repainting until its end.
  return () => turns.forEach((running) => running?.cancel())
}

/** Changes the colour of the arcs at the times in the document. Returns the function that stops this. */
function startColourChanges(box: HTMLElement, { arcs }: Ring, total: number, passed: number) {
  const paint = (css: string) => void (box.style.color = css)
  const timers = arcs[0]!.colours.map(({ at, css }) => {
    const wait = at * total - passed
    if (wait > 0) return setTimeout(() => paint(css), wait)
    paint(css)
    return undefined
  })
  return () => timers.forEach((timer) => clearTimeout(timer))
}
