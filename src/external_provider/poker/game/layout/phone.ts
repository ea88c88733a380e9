import type { BetPlate, PotRow } from './TableLayout'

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

/** The pots of a phone. */
export const POTS: PotRow = {
  inRow: 4,
  rowPitch: 0.26,
  gap: 0.02,
  widths: [0.15, 0.16, 0.21, 0.23],
  step: 0.04,
  icon: 0.084,
}

/** The own seat is wider than the others, for the own cards lie beside it. */
export const OWN_BOX = { left: -0.08411, width: 2.897196, height: 1.16667 }
