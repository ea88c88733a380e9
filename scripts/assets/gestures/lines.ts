/** `bend`: 0 is a sharp corner, 1 as round as its neighbours allow. */
type Corner = readonly [x: number, y: number, bend?: number]

/** SVG in the words that `svgShapes.ts` reads: without exponents. */
const point = (x: number, y: number) => `${x.toFixed(2)} ${y.toFixed(2)}`

/** The share of the way to the next corner that makes four corners a circle. */
const REACH = 0.39

function through(corners: readonly Corner[], isClosed: boolean) {
  const at = (index: number) => {
    const place = isClosed
      ? (index + corners.length) % corners.length
      : Math.min(Math.max(index, 0), corners.length - 1)
    return corners[place] ?? ([0, 0] as const)
  }
  /** The handle of a corner on its way to the next one (1) or from the one before (-1). */
  const handle = (index: number, side: 1 | -1) => {
    const [[x, y, bend = 1], before, after, next] = [at(index), at(index - 1), at(index + 1), at(index + side)]
    const [right, down] = [after[0] - before[0], after[1] - before[1]]
    const reach = (Math.hypot(next[0] - x, next[1] - y) / (Math.hypot(right, down) || 1)) * REACH * bend * side
    return point(x + right * reach, y + down * reach)
  }
  const last = isClosed ? corners.length : corners.length - 1
  const curves = Array.from({ length: last }, (_, index) => {
    const [x, y] = at(index + 1)
    return `C${handle(index, 1)} ${handle(index + 1, -1)} ${point(x, y)}`
  })
  return `M${point(at(0)[0], at(0)[1])}${curves.join('')}${isClosed ? 'Z' : ''}`
}

/** A closed line that runs softly through its corners: it has exactly as many as are named. */
export const loop = (...corners: Corner[]) => through(corners, true)

/** The same from end to end. */
export const curve = (...corners: Corner[]) => through(corners, false)

/** Straight edges all around. */
export const polygon = (...corners: (readonly [x: number, y: number])[]) =>
  `M${corners.map(([x, y]) => point(x, y)).join('L')}Z`

/** With four corners, at the top, right, bottom and left. */
export const oval = (x: number, y: number, rx: number, ry = rx) =>
  loop([x, y - ry], [x + rx, y], [x, y + ry], [x - rx, y])
