import { type ReactNode, useLayoutEffect, useRef, useState } from 'react'
import { type ClosingRingProps, RING_STEPS_PER_SECOND } from './closingRing.types'
import { type Ring, parseRing } from './parseRing'

const fullSizeStyle = { position: 'absolute', inset: 0, width: '100%', height: '100%' } as const
/**
 * Clips each half to its side of the ring. The negative insets leave room for strokes that extend beyond the square.
 */
const HALF_CLIPS = { right: 'inset(-10% -10% -10% 50%)', left: 'inset(-10% 50% -10% -10%)' }

/**
 * A ring that gradually disappears during a countdown: first one half rotates out of its visible area, then the other.
 * The browser animates that without running JavaScript.
 */
export function ClosingRing({ document, totalSeconds, secondsLeft, isWaiting = false }: ClosingRingProps) {
  const box = useRef<HTMLDivElement>(null)
  const [ring] = useState(() => parseRing(document))
  const [countdown] = useState({ totalSeconds, secondsLeft })
  useLayoutEffect(() => {
    const elapsedMs = Math.max(0, countdown.totalSeconds - countdown.secondsLeft) * 1000
    const stopColourChanges = startColourChanges(box.current!, ring, countdown.totalSeconds * 1000, elapsedMs)
    const stopRotation = isWaiting ? undefined : startRotation(box.current!, countdown.totalSeconds * 1000, elapsedMs)
    return () => {
      stopColourChanges()
      stopRotation?.()
    }
  }, [ring, countdown, isWaiting])

  const { size, radius, arcs, track, dot } = ring
  const centre = size / 2
  const top = centre - radius
  const renderHalf = (side: keyof typeof HALF_CLIPS) => (
    <div style={{ ...fullSizeStyle, clipPath: HALF_CLIPS[side] }}>
      <RotatingDrawing size={size}>
        {arcs.map(({ width, opacity }) => (
          <path
            key={width}
            d={`M${centre} ${top}a${radius} ${radius} 0 0 ${side === 'right' ? 1 : 0} 0 ${2 * radius}`}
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
            cx={centre}
            cy={centre}
            r={radius}
            fill="none"
            stroke={track.colours[0]!.css}
            strokeWidth={track.width}
            opacity={track.opacity}
          />
        </RingDrawing>
      )}
      {renderHalf('left')}
      {renderHalf('right')}
      {dot && (
        <RotatingDrawing size={size}>
          <circle cx={centre} cy={top} r={dot.radius} fill={dot.colour} />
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
 * Rotates both halves and the dot. `elapsedMs` is how much of the countdown has already passed. Returns the function
 * that stops the animations.
 */
function startRotation(box: HTMLElement, totalMs: number, elapsedMs: number) {
  const [left, right, dot] = box.querySelectorAll('[data-turns]')
  const startTime = performance.now() - elapsedMs
  const rotate = (element: Element | undefined, degrees: number, duration: number, delay: number) => {
    const animation = element?.animate([{ transform: 'rotate(0deg)' }, { transform: `rotate(${-degrees}deg)` }], {
      duration,
      delay,
      fill: 'both',
      easing: `steps(${Math.max(1, Math.round((duration / 1000) * RING_STEPS_PER_SECOND))})`,
    })
    // Set the start time, because the browser would otherwise draw one more frame to determine it.
    if (animation) animation.startTime = startTime
    return animation
  }
  const animations = [
    rotate(left, 180, totalMs / 2, 0),
    rotate(right, 180, totalMs / 2, totalMs / 2),
    rotate(dot, 360, totalMs, 0),
  ]
  // Cancel the animations. On a removed element, they would keep the browser repainting until their end.
  return () => animations.forEach((animation) => animation?.cancel())
}

/**
 * Changes the colour of the arcs at the times that the animation defines. Returns the function that cancels all further
 * changes.
 */
function startColourChanges(box: HTMLElement, { arcs }: Ring, totalMs: number, elapsedMs: number) {
  const setColour = (colour: string) => void (box.style.color = colour)
  const timers = arcs[0]!.colours.map(({ at, css }) => {
    const delay = at * totalMs - elapsedMs
    if (delay > 0) return setTimeout(() => setColour(css), delay)
    setColour(css)
    return undefined
  })
  return () => timers.forEach((timer) => clearTimeout(timer))
}
