/**
 * `bend` is the roundness, from 0 for a sharp corner to 1 for the roundest curve that the neighbouring corners allow.
 */
type Corner = readonly [x: number, y: number, bend?: number]

/** Formats a point without exponents, because `svgShapes.ts` can't read them. */
const formatPoint = (x: number, y: number) => `${x.toFixed(2)} ${y.toFixed(2)}`

/**
 * Length of a curve's handles, relative to the distance to the next corner. With this value, four corners make a
 * circle.
 */
const HANDLE_SHARE = 0.39

function createSmoothPath(corners: readonly Corner[], isClosed: boolean) {
  const getCorner = (index: number) => {
    const cornerIndex = isClosed
      ? (index + corners.length) % corners.length
      : Math.min(Math.max(index, 0), corners.length - 1)
    return corners[cornerIndex] ?? ([0, 0] as const)
  }
  /** Returns a corner's handle on the side of the next corner (1) or the previous one (-1). */
  const getHandle = (index: number, side: 1 | -1) => {
    const [[x, y, bend = 1], before, after, next] = [
      getCorner(index),
      getCorner(index - 1),
      getCorner(index + 1),
      getCorner(index + side),
    ]
    const [right, down] = [after[0] - before[0], after[1] - before[1]]
    const reach = (Math.hypot(next[0] - x, next[1] - y) / (Math.hypot(right, down) || 1)) * HANDLE_SHARE * bend * side
    return formatPoint(x + right * reach, y + down * reach)
  }
  const last = isClosed ? corners.length : corners.length - 1
  const curves = Array.from({ length: last }, (_, index) => {
    const [x, y] = getCorner(index + 1)
    return `C${getHandle(index, 1)} ${getHandle(index + 1, -1)} ${formatPoint(x, y)}`
  })
  return `M${formatPoint(getCorner(0)[0], getCorner(0)[1])}${curves.join('')}${isClosed ? 'Z' : ''}`
}

/** Returns a smooth closed path with exactly these corners. */
export const closedCurve = (...corners: Corner[]) => createSmoothPath(corners, true)

/** Returns a smooth open path with exactly these corners. */
export const openCurve = (...corners: Corner[]) => createSmoothPath(corners, false)

/** Returns a closed path with straight edges. */
export const polygon = (...corners: (readonly [x: number, y: number])[]) =>
  `M${corners.map(([x, y]) => formatPoint(x, y)).join('L')}Z`

/** Returns an ellipse with four corners: top, right, bottom and left. */
export const oval = (x: number, y: number, rx: number, ry = rx) =>
  closedCurve([x, y - ry], [x + rx, y], [x, y + ry], [x - rx, y])
