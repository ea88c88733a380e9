import type { BetLabelSizes, PotRow } from './TableLayout'

/** Returns the sizes of a bet's label for a portrait board of the given size. */
export function getPhoneBetLabelSizes(width: number, height: number): BetLabelSizes {
  const toPoints = (fraction: number) => Math.round(width * fraction)
  return {
    widths: {
      width: toPoints(0.0684),
      dotWidth: toPoints(0.07),
      bbWidth: toPoints(0.088),
      bbDotWidth: toPoints(0.096),
    },
    step: toPoints(0.016),
    icon: width * 0.036,
    padding: width * 0.006,
    height: height * 0.022,
  }
}

/** Sizes of the pots on a phone. */
export const PHONE_POTS: PotRow = {
  maxPerRow: 4,
  rowPitch: 0.26,
  gap: 0.02,
  widths: [0.15, 0.16, 0.21, 0.23],
  step: 0.04,
  icon: 0.084,
}

/** The player's seat is wider than the others, because it includes the player's cards. */
export const OWN_BOX = { left: -0.08411, width: 2.897196, height: 1.16667 }
