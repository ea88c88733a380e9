import type { BetPlate } from './TableLayout'

/** The plate of a bet as it is drawn on an upright board of that size. */
export function betPlate(width: number, height: number): BetPlate {
  const part = (fraction: number) => Math.round(width * fraction)
  return {
    widths: { width: part(0.0684), dotWidth: part(0.07), bbWidth: part(0.088), bbDotWidth: part(0.096) },
    step: part(0.016),
    icon: width * 0.036,
    padding: width * 0.006,
    height: height * 0.022,
  }
}
