/*
 * Draws line icons as SVG text from a table of small functions. `drawIcon` turns a tone into pens,
 * hands them to the icon's function and wraps the result in a group that sets line width and round
 * ends for all of it. The pens decide only colour and fill, so one icon works in any tone and
 * weight. The path helpers return bare path data, which can be joined into one path before a pen
 * draws it. The last functions put an icon into a picture of its own, at full size, with a margin
 * or faded.
 */
import { rect, circle, PALETTE, path } from './draw'
import { createPicture, type DrawPicture } from './render'

/** The colours of an icon: `main` for most lines, `detail` for the one part that stands out. */
export type IconColours = { main: string; detail: string; fillOpacity?: number }

/**
 * The tone used when a caller names none, and so the one of the smaller and the dimmed icons.
 * Without a `fillOpacity` the pens take 0.26.
 */
export const LIGHT: IconColours = { main: PALETTE.white, detail: PALETTE.lilac }
/** For icons next to purple text on a light background. */
export const ON_LIGHT: IconColours = { main: PALETTE.purple, detail: '#7A2AA8', fillOpacity: 0.32 }
/**
 * Both colours are the same here and in `QUIET`, so the detail stands out by its shape alone.
 */
export const GOLD: IconColours = { main: PALETTE.gold, detail: PALETTE.gold }
export const QUIET: IconColours = { main: PALETTE.lilac, detail: PALETTE.lilac }

/**
 * No pen sets a line width, as it comes from the group around the icon. Only the fill is made
 * faint, so lines keep their full colour.
 */
const createPens = ({ main, detail, fillOpacity = 0.26 }: IconColours) => ({
  /** Draws a line. */
  line: (d: string) => path(d, `stroke="${main}" fill="none"`),
  /** Draws an outline with a light fill. */
  body: (d: string) => path(d, `stroke="${main}" fill="${detail}" fill-opacity="${fillOpacity}"`),
  /** Draws a light fill without an outline. */
  tint: (d: string) => path(d, `fill="${detail}" fill-opacity="${fillOpacity}" stroke="none"`),
  detail: (d: string) => path(d, `stroke="${detail}" fill="none"`),
  detailBody: (d: string) => path(d, `stroke="${detail}" fill="${detail}" fill-opacity="${fillOpacity}"`),
  // Solid and without a line, so `r` is exactly the size that shows.
  dot: (x: number, y: number, r: number) => circle(x, y, r, `fill="${main}" stroke="none"`),
  detailDot: (x: number, y: number, r: number) => circle(x, y, r, `fill="${detail}" stroke="none"`),
})

/**
 * Derived from the pens themselves, so a new pen is known to the icons without a second list.
 */
type Pens = ReturnType<typeof createPens>

/**
 * Degrees run clockwise from the right, because y grows downwards: -90 is the top. Around 12, 12
 * with a radius of 9.2 that gives "12.00 2.80", ready to follow a path command. Two decimals also
 * hide the rounding errors of sine and cosine.
 */
const getPointOnCircle = (x: number, y: number, r: number, degrees: number) => {
  const angle = (degrees * Math.PI) / 180
  return `${(x + r * Math.cos(angle)).toFixed(2)} ${(y + r * Math.sin(angle)).toFixed(2)}`
}

/**
 * Starts at the leftmost point and takes two half circles, as an arc that ends where it starts
 * isn't drawn at all. For 12, 12 and a radius of 3 it goes from 9 to 15 and back.
 */
const circlePath = (x: number, y: number, r: number) =>
  `M${x - r} ${y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0Z`

/** Returns the path of an arc, drawn clockwise. 0 degrees is on the right. */
const arcPath = (x: number, y: number, r: number, from: number, to: number) =>
  `M${getPointOnCircle(x, y, r, from)}A${r} ${r} 0 ${to - from > 180 ? 1 : 0} 1 ${getPointOnCircle(x, y, r, to)}`

/**
 * Starts behind the upper left corner and runs clockwise. The radius may be at most half the
 * shorter side, or the straight parts would turn negative and run backwards. At exactly half, as
 * in `table` with a height of 10 and a radius of 5, the ends become half circles.
 */
const roundedRectPath = (x: number, y: number, w: number, h: number, r: number) =>
  `M${x + r} ${y}h${w - 2 * r}a${r} ${r} 0 0 1 ${r} ${r}v${h - 2 * r}a${r} ${r} 0 0 1 ${-r} ${r}h${2 * r - w}a${r} ${r} 0 0 1 ${-r} ${-r}v${2 * r - h}a${r} ${r} 0 0 1 ${r} ${-r}Z`

/**
 * Ten corners, 36 degrees apart, start at the top. Even ones lie on the outer radius and odd ones
 * on the inner, which makes five points.
 */
const starPath = (x: number, y: number, outerRadius: number, innerRadius: number) =>
  `M${Array.from({ length: 10 }, (_, n) => getPointOnCircle(x, y, n % 2 ? innerRadius : outerRadius, n * 36 - 90)).join('L')}Z`

/**
 * Eight teeth, one every 45 degrees, the first at the top. Each has its foot at radius 7.5, from
 * -13 to 13 degrees, and its top at 9.7, from -8.5 to 8.5. That leaves 19 degrees between two
 * feet.
 */
const gearPath = () => {
  const getToothPoints = (n: number) =>
    [
      [-13, 7.5],
      [-8.5, 9.7],
      [8.5, 9.7],
      [13, 7.5],
    ].map(([turn, r]) => getPointOnCircle(12, 12, r!, n * 45 + turn! - 90))
  // The inner join links the four corners of a tooth and the outer one links the teeth, so that
  // one closed outline of 32 corners results.
  return `M${Array.from({ length: 8 }, (_, n) => getToothPoints(n).join('L')).join('L')}Z`
}

/** Removes a strip along the path `gap` from an icon, so that a line or shape can cross the icon there. */
const cutGap = (content: string, gap: string, width = 5.2) =>
  `<mask id="gap" maskUnits="userSpaceOnUse" x="-2" y="-2" width="28" height="28">${rect(-2, -2, 28, 28, 0, 'fill="#fff" stroke="none"')}${path(gap, `stroke="#000" stroke-width="${width}" fill="none"`)}</mask><g mask="url(#gap)">${content}</g>`

/**
 * Serves both as the gap and as the line drawn in it, so the two can't get out of step. A gap of
 * 5.2 around a line of 1.75 leaves about 1.7 free on either side.
 */
const SLASH = 'M3.9 3.4L20.3 20.6'
/**
 * Shared by `sound` and `mute`, so the speaker doesn't jump when one replaces the other. It ends
 * at x = 13, and their details begin to the right of that.
 */
const SPEAKER = 'M3 8.7H6.8L13 4V20L6.8 15.3H3Z'
/**
 * Symmetrical around x = 12. Between the arms, from 6.9 to 17.1 and above y = 14, there is room
 * for the arrow or triangle of the icons that use it.
 */
const SEAT = 'M2.8 18.4V10.3a2.05 2.05 0 0 1 4.1 0V14H17.1V10.3a2.05 2.05 0 0 1 4.1 0V18.4Z'
const SHOULDERS = 'M3.5 20.8C3.5 16.9 6.9 14.9 12 14.9S20.5 16.9 20.5 20.8Z'

const drawSeat = (pen: Pens) => pen.body(SEAT) + pen.line('M6.4 18.6V21M17.6 18.6V21')
const personPath = (x: number) =>
  `${circlePath(x, 7.3, 2.9)}M${x - 4.7} 19.4C${x - 4.7} 15.8 ${x - 3} 14 ${x} 14S${x + 4.7} 15.8 ${x + 4.7} 19.4Z`

/** All icons, on a grid of 24 x 24 units with a margin of about 2. */
const ICONS = {
  // The strings of the pens are joined in painting order, here and in the other icons: what comes
  // later lies on top.
  menu: (p) => p.line('M3 6.4H21M3 12H21') + p.detail('M3 17.6H13.5'),
  settings: (p) => p.body(gearPath()) + p.detail(circlePath(12, 12, 3)),
  stats: (p) => p.line('M3 20.6H21M12 16.8V4.2') + p.detail('M6.8 16.8V11.6M17.2 16.8V8.4'),
  // A radius of 9.2 and half a line of 1.75 reach 10.1 from the centre, which leaves the margin of
  // about 2.
  info: (p) => p.body(circlePath(12, 12, 9.2)) + p.detail('M12 11.6V16.2') + p.dot(12, 7.9, 1.2),
  details: (p) => p.body(roundedRectPath(3.6, 3, 16.8, 18, 1.8)) + p.detail('M7.6 8.6H16.4M7.6 12.3H16.4M7.6 16H12.4'),
  // The fill is a path of its own, as it covers only the middle step and not the whole outline.
  leaders: (p) =>
    p.tint('M8.4 8.4H15.6V21H8.4Z') +
    p.line('M8.4 21V13.8H2.9V21H21.1V11.6H15.6M8.4 14V8.4H15.6V21M8.4 21V13.8') +
    p.detail('M12 2V5.2M10.4 3.6H13.6'),
  layouts: (p) => p.line(roundedRectPath(2.6, 3.4, 18.8, 17.2, 1.6)) + p.detail('M2.6 9.2H21.4M11 9.2V20.6'),
  // The two pens take opposite corners, like the fields of a chessboard. Columns at 2.8 and 13
  // with a width of 8.2 leave 2 between the windows.
  tiled: (p) =>
    p.body(roundedRectPath(2.8, 4.6, 8.2, 6.6, 0.8) + roundedRectPath(13, 12.8, 8.2, 6.6, 0.8)) +
    p.detailBody(roundedRectPath(13, 4.6, 8.2, 6.6, 0.8) + roundedRectPath(2.8, 12.8, 8.2, 6.6, 0.8)),
  fullSize: (p) => p.body(roundedRectPath(2.6, 4.2, 18.8, 15.6, 1.4)) + p.detail('M13.6 8H17.6V12M10.4 16H6.4V12'),
  // Has the same frame as `fullSize`, so the two differ only in what is inside.
  standardSize: (p) =>
    p.line(roundedRectPath(2.6, 4.2, 18.8, 15.6, 1.4)) + p.detailBody(roundedRectPath(7.2, 8, 9.6, 8, 0.8)),
  // The rear windows are drawn only as far as they stick out. Fills are see-through, so whole
  // outlines would show through the front window.
  cascaded: (p) =>
    p.line('M2.8 15V4.8A1.2 1.2 0 0 1 4 3.6H15M6.2 18V8.2A1.2 1.2 0 0 1 7.4 7H18') +
    p.detailBody(roundedRectPath(9.6, 10.4, 11.6, 10, 1)),
  plus: (p) => p.line('M12 4V20M4 12H20'),
  minus: (p) => p.line('M4 12H20'),
  close: (p) => p.line('M5.2 5.2L18.8 18.8M18.8 5.2L5.2 18.8'),
  check: (p) => p.line('M3.5 12.6L9.6 18.7L20.5 6.4'),
  back: (p) => p.line('M21 12H3.2M10.5 4.7L3.2 12L10.5 19.3'),
  forward: (p) => p.line('M8.2 4.6L15.8 12L8.2 19.4'),
  backward: (p) => p.line('M15.8 4.6L8.2 12L15.8 19.4'),
  up: (p) => p.line('M12 20.8V3.6M4.9 10.6L12 3.4L19.1 10.6'),
  down: (p) => p.line('M4.5 8.4L12 15.9L19.5 8.4'),
  play: (p) => p.body('M7 4.2L19.4 12L7 19.8Z'),
  // The arc covers 332 degrees. Its start, at about 3.85, 9.29, meets the corner of the arrowhead,
  // and the gap lies just below that.
  history: (p) =>
    p.line(`${arcPath(12.4, 12.4, 9.1, -160, 172)}M3 4.2L3.9 9.4L9.1 8.5`) + p.detail('M12.4 7.2V12.6L16 14.9'),
  // The curve continues the path from the end of the arc at the top. It goes to 21.4, 12.5, where
  // the arc began, and then folds back to the top as the peeled corner. If the angles change,
  // these points must follow.
  stickers: (p) =>
    p.line(`${arcPath(12, 12, 9.4, 3, 272)}C16.4 3.8 20.4 8.2 21.4 12.5C16.2 12 12.4 8.2 12.3 2.6`) +
    p.dot(8, 10.2, 1.15) +
    p.detail('M7.6 14.2C9.4 17 13.6 17.2 15.8 14.8'),
  chat: (p) =>
    p.body(
      'M4.8 3.6H19.2A2.2 2.2 0 0 1 21.4 5.8V14.8A2.2 2.2 0 0 1 19.2 17H11.2L6.6 21.2V17H4.8A2.2 2.2 0 0 1 2.6 14.8V5.8A2.2 2.2 0 0 1 4.8 3.6Z',
    ) +
    p.detailDot(7.8, 10.3, 1.15) +
    p.detailDot(12, 10.3, 1.15) +
    p.detailDot(16.2, 10.3, 1.15),
  lobby: (p) =>
    p.tint('M5.2 9.6L12 3.4L18.8 9.6V20.8H5.2Z') +
    p.line('M2.9 11.5L12 3.3L21.1 11.5M5.2 9.6V20.8H18.8V9.6') +
    p.detail('M9.5 20.6V15.2H14.5V20.6'),
  // Differs from `sitHere` in the direction of the arrow.
  leaveSeat: (p) => drawSeat(p) + p.detail('M12 11.6V3M8.5 6.2L12 2.7L15.5 6.2'),
  sitHere: (p) => drawSeat(p) + p.detail('M12 2.8V11.2M8.5 7.9L12 11.4L15.5 7.9'),
  sitAndGo: (p) => drawSeat(p) + p.detailBody('M9.8 3L16 7L9.8 11Z'),
  // The frame is open on the right, so the arrow leaves without crossing a line. The tint fills
  // the door separately.
  exitTable: (p) =>
    p.tint('M4 3.2H13.8V20.8H4Z') +
    p.line('M13.8 3.2H5.6A1.6 1.6 0 0 0 4 4.8V19.2A1.6 1.6 0 0 0 5.6 20.8H13.8') +
    p.detail('M9.8 12H21.2M16.9 7.7L21.2 12L16.9 16.3'),
  themes: (p) =>
    p.body(
      'M12 2.7C6.6 2.7 2.6 6.8 2.6 12S6.8 21.3 12 21.3C13.5 21.3 14.4 20.3 14.4 19.1C14.4 17.8 13.4 17.2 13.4 16C13.4 14.9 14.3 14.1 15.7 14.1H18.1C20.2 14.1 21.4 12.8 21.4 10.8C21.4 6.1 17.2 2.7 12 2.7Z',
    ) +
    p.detailDot(7.2, 12.6, 1.35) +
    p.detailDot(8.9, 8.2, 1.35) +
    p.detailDot(13.2, 6.7, 1.35) +
    p.detailDot(17.2, 9.4, 1.35),
  // The rear card is an open line that stops near the front one, for the same reason as in
  // `cascaded`.
  rankings: (p) =>
    p.line('M8.9 6.5L17 4.2A1.3 1.3 0 0 1 18.6 5.1L21.5 15.9A1.3 1.3 0 0 1 20.6 17.5L15.4 18.9') +
    p.detailBody(roundedRectPath(2.7, 7.4, 10.6, 13.8, 1.3)),
  vibrate: (p) =>
    p.body(roundedRectPath(7.4, 3.2, 9.2, 17.6, 1.5)) +
    p.detail('M4.4 8.4V15.6M1.6 10.4V13.6M19.6 8.4V15.6M22.4 10.4V13.6'),
  sound: (p) => p.body(SPEAKER) + p.detail('M16.2 8.7C18 10.6 18 13.4 16.2 15.3M18.9 5.4C22.3 9.2 22.3 14.8 18.9 18.6'),
  mute: (p) => p.body(SPEAKER) + p.detail('M16.4 9.2L22 14.8M22 9.2L16.4 14.8'),
  cash: (p) =>
    p.body(roundedRectPath(2, 5.8, 20, 12.4, 1)) +
    p.detail(circlePath(12, 12, 3.2)) +
    p.dot(5.8, 12, 1) +
    p.dot(18.2, 12, 1),
  // The handles come first, so that the cup is painted over their ends.
  tournament: (p) =>
    p.detail('M7 5H3.1V6.8C3.1 9.5 4.9 11.2 7.6 11.4M17 5H20.9V6.8C20.9 9.5 19.1 11.2 16.4 11.4') +
    p.body('M7.1 3H16.9V9.6A4.9 4.9 0 0 1 7.1 9.6Z') +
    p.line('M12 14.6V17.4M9.9 20.8V19.5A2.1 2.1 0 0 1 14.1 19.5V20.8M7.4 21H16.6'),
  private: (p) =>
    p.detail('M18 14.6V17.6') +
    p.body(circlePath(7.6, 12.4, 5)) +
    p.line('M12.4 10.8H21.8V14.3H12.3') +
    p.detailDot(7.6, 12.4, 1.1),
  practice: (p) =>
    p.line(circlePath(12, 12, 9.2)) +
    p.detail('M12 3.6V7.4M12 16.6V20.4M3.6 12H7.4M16.6 12H20.4') +
    p.detailBody(circlePath(12, 12, 4.5)),
  all: (p) =>
    p.line(roundedRectPath(3.6, 3.6, 6.6, 6.6, 0.6) + roundedRectPath(13.8, 13.8, 6.6, 6.6, 0.6)) +
    p.detailBody(roundedRectPath(13.8, 3.6, 6.6, 6.6, 0.6) + roundedRectPath(3.6, 13.8, 6.6, 6.6, 0.6)),
  // A star with a radius of 10 reaches 10 up but only about 8.1 down. Its centre is therefore
  // lower than 12, or it would seem to sit too high.
  featured: (p) => p.body(starPath(12, 12.7, 10, 4.5)),
  series: (p) =>
    p.detail('M2.6 12.3L12 17.3L21.4 12.3M2.6 16.3L12 21.3L21.4 16.3') + p.body('M12 3L21.4 8.1L12 13.2L2.6 8.1Z'),
  filter: (p) => p.body('M3.2 4H20.8L14.3 12V20.8L9.7 18.2V12Z'),
  // The arcs at the sides bend inwards as notches. The strokes of the perforation are only 0.1 or
  // 0.2 long, and the round line ends turn them into dots.
  ticket: (p) =>
    p.body('M2.8 5.8H21.2V9.2A2.9 2.9 0 0 0 21.2 14.8V18.2H2.8V14.8A2.9 2.9 0 0 0 2.8 9.2Z') +
    p.detail('M15 8.6V8.7M15 11.9V12.1M15 15.3V15.4'),
  // The rear chip is only an arc of 194 degrees, so that it doesn't show through the fill of the
  // front one.
  blinds: (p) => p.detail(arcPath(14.3, 14.4, 6.5, -62, 132)) + p.body(circlePath(9, 9.9, 6.4)),
  buyIn: (p) =>
    p.body('M2.8 14.2C5 15.7 8.3 16.5 12 16.5S19 15.7 21.2 14.2V18.6C19 20.2 15.7 21 12 21S5 20.2 2.8 18.6Z') +
    p.detail('M12 2.8V11.6M8 7.8L12 11.8L16 7.8'),
  players: (p) =>
    p.detail('M15.6 3.8C18.7 4.8 18.7 10 15.6 11M17.8 14.2C20.2 15.2 21.5 17.2 21.6 20.2') +
    p.line(circlePath(8.8, 7.4, 3.9)) +
    p.body('M2.4 20.2C2.4 16.6 4.9 14.7 8.8 14.7S15.2 16.6 15.2 20.2Z'),
  prize: (p) =>
    p.detail('M7.8 2.4L10.7 8.1M16.2 2.4L13.3 8.1') +
    p.line(circlePath(12, 15, 6.4)) +
    p.detailBody(starPath(12, 15.2, 3.3, 1.7)),
  winners: (p) => p.body('M3 6.6L8.2 10.4L12 4L15.8 10.4L21 6.6L18.9 16.8H5.1Z') + p.detail('M5.4 20.8H18.6'),
  schedule: (p) =>
    p.detail('M3.4 9.4H20.6') +
    p.line(`${roundedRectPath(3, 4.6, 18, 16.6, 1.6)}M7.6 2.5V6.4M16.4 2.5V6.4`) +
    p.detail('M12 12.6V15.8L14.5 17.4'),
  anonymous: (p) =>
    p.body(
      'M2.3 8.4C5 6.2 9.2 6.6 12 8C14.8 6.6 19 6.2 21.7 8.4C21.9 12.8 20.2 17.4 16.6 17.4C14.4 17.4 13.6 15.2 12 15.2S9.6 17.4 7.4 17.4C3.8 17.4 2.1 12.8 2.3 8.4Z',
    ) + p.detail('M6 11.5C7.2 10.3 9 10.5 9.8 11.9M14.2 11.9C15 10.5 16.8 10.3 18 11.5'),
  runTwice: (p) =>
    p.line('M3 11V9.3A3 3 0 0 1 6 6.3H20.8M16.9 2.4L20.8 6.3L16.9 10.2') +
    p.detail('M21 13V14.7A3 3 0 0 1 18 17.7H3.2M7.1 13.8L3.2 17.7L7.1 21.6'),
  straddle: (p) => p.detail('M5.4 7.3L12 2.3L18.6 7.3M5.4 12.1L12 7.1L18.6 12.1') + p.line(circlePath(12, 17.9, 3.6)),
  turbo: (p) => p.body('M13.9 2.3L4.3 13.7H10.3L10.1 21.7L19.7 10.3H13.1Z'),
  playing: (p) => p.body(circlePath(12, 12, 9.2)) + p.detail('M9.9 8L16 12L9.9 16Z'),
  waitList: (p) =>
    p.body(
      'M7.7 3V5.6C7.7 8.7 10.6 10.3 10.6 12S7.7 15.3 7.7 18.4V21H16.3V18.4C16.3 15.3 13.4 13.7 13.4 12S16.3 8.7 16.3 5.6V3Z',
    ) +
    p.detail('M9.8 6.3H14.2') +
    p.line('M6 3H18M6 21H18'),
  live: (p) =>
    p.dot(12, 12, 2.5) +
    p.detail('M8.1 7.5C5.7 10 5.7 14 8.1 16.5M15.9 7.5C18.3 10 18.3 14 15.9 16.5') +
    p.line('M4.8 4C.9 8.4.9 15.6 4.8 20M19.2 4C23.1 8.4 23.1 15.6 19.2 20'),
  // The arc stops at 302 degrees and leaves 60 degrees free at the upper right, where the plus
  // sign stands.
  late: (p) => p.line(arcPath(11.4, 12.6, 8.9, 2, 302)) + p.detail('M11.4 7.8V12.8L14.9 14.9M20 2.8V7.6M17.6 5.2H22.4'),
  // Each person is 9.4 wide: one ends at 11.5 and the other begins at 12.5, so they stand side by
  // side.
  headsUp: (p) => p.detailBody(personPath(17.2)) + p.body(personPath(6.8)),
  // The gap is a line of almost no length, which the round ends make a disc with a radius of 7.3.
  // The planet has 6.2, so the ring stops just short of it.
  satellite: (p) =>
    cutGap(
      p.detail(
        'M19.5 8.1C21.2 7.4 22.6 7.6 22.6 8.7C22.6 10.9 17.6 14 12.3 15.6C7 17.1 1.4 17.5 1.4 15.3C1.4 14.1 3 12.6 5.4 11.2',
      ),
      'M12 12V12.01',
      14.6,
    ) + p.body(circlePath(12, 12, 6.2)),
  free: (p) =>
    p.detail(
      'M12 6.4C10.6 2.4 6.6 1.6 7 4.4C7.2 5.8 9.6 6.4 12 6.4C14.4 6.4 16.8 5.8 17 4.4C17.4 1.6 13.4 2.4 12 6.4Z',
    ) +
    p.body('M4.2 11V21.2H19.8V11') +
    p.line(`${roundedRectPath(2.6, 6.6, 18.8, 4.3, 0.6)}M12 6.8V21`),
  guaranteed: (p) =>
    p.body('M12 2.5L20.6 5.4V11.4C20.6 16.5 17.2 19.9 12 21.6C6.8 19.9 3.4 16.5 3.4 11.4V5.4Z') +
    p.detail('M8 11.9L10.9 14.9L16 9.1'),
  flight: (p) => p.body('M21.4 2.7L2.7 10.7L10.2 14L13.7 21.4Z') + p.detail('M11 13.2L17.4 6.8'),
  bounty: (p) =>
    p.line(circlePath(12, 12, 8)) + p.detail('M12 1.8V6.4M12 17.6V22.2M1.8 12H6.4M17.6 12H22.2') + p.dot(12, 12, 2),
  sitOut: (p) =>
    p.detail('M8.3 2.3C7.2 3.7 9.4 4.5 8.3 6M12.7 2.3C11.6 3.7 13.8 4.5 12.7 6') +
    p.line('M16.8 11.2H18.3A2.9 2.9 0 0 1 18.3 17H16.6') +
    p.body('M4.2 8.9H16.8V16.9A4.1 4.1 0 0 1 12.7 21H8.3A4.1 4.1 0 0 1 4.2 16.9Z'),
  // Both arcs have the same centre and span 88 degrees around the top. Dot and slash are added
  // after the cut, so the mask doesn't touch them.
  disconnected: (p) =>
    cutGap(p.line(`${arcPath(12, 19.4, 14, -134, -46)}${arcPath(12, 19.4, 8.4, -134, -46)}`), SLASH, 4.4) +
    p.dot(12, 18.4, 1.6) +
    p.detail(SLASH),
  // The tint is a full circle of its own, as a filled open arc would be cut off straight between
  // its ends.
  topUp: (p) =>
    p.tint(circlePath(12, 12, 9.2)) + p.line(`${arcPath(12, 12, 9.2, 0, 332)}`) + p.detail('M12 7.7V16.3M7.7 12H16.3'),
  deal: (p) =>
    p.body('M10.8 4.4V13.2H19.6A8.8 8.8 0 1 1 10.8 4.4Z') + p.detailBody('M14.7 2.4A7.4 7.4 0 0 1 21.6 9.3H14.7Z'),
  showCard: (p) =>
    p.body(roundedRectPath(4.4, 2.6, 15.2, 18.8, 1.2)) +
    p.detail('M7 12C9.2 8.4 14.8 8.4 17 12C14.8 15.6 9.2 15.6 7 12Z') +
    p.detailDot(12, 12, 1.3),
  timeBank: (p) => p.detail('M9.7 2.4H14.3M12 2.6V4.8') + p.body(circlePath(12, 13.4, 8.2)) + p.detail('M12 9.3V13.6'),
  wallet: (p) =>
    p.body(
      'M2.9 5.8V18.9A1.9 1.9 0 0 0 4.8 20.8H19.3A1.9 1.9 0 0 0 21.2 18.9V9.6A1.9 1.9 0 0 0 19.3 7.7H4.8A1.9 1.9 0 0 1 2.9 5.8Z',
    ) +
    p.line('M2.9 5.8A1.9 1.9 0 0 1 4.8 3.9H16.6A1.7 1.7 0 0 1 18.3 5.6V7.6') +
    p.detail('M21 11.7H17.2A2.5 2.5 0 0 0 17.2 16.7H21'),
  user: (p) => p.line(circlePath(12, 7.3, 4.4)) + p.body(SHOULDERS),
  // The same person as `user` with a dot in the free corner.
  activeUser: (p) => p.line(circlePath(12, 7.3, 4.4)) + p.body(SHOULDERS) + p.detailDot(19.4, 4.6, 2.4),
  lock: (p) =>
    p.line('M7.4 10.4V7.2A4.6 4.6 0 0 1 16.6 7.2V10.4') +
    p.body(roundedRectPath(3.8, 10.4, 16.4, 10.8, 1.4)) +
    p.detail('M12 14.5V17'),
  show: (p) =>
    p.body('M2 12C4.6 7.3 8 5 12 5S19.4 7.3 22 12C19.4 16.7 16 19 12 19S4.6 16.7 2 12Z') +
    p.detailBody(circlePath(12, 12, 3.2)),
  // The eye of `show` without fill and pupil. The slash has to stay outside `cutGap`, which would
  // erase it along with the strip.
  hide: (p) =>
    cutGap(p.line('M2 12C4.6 7.3 8 5 12 5S19.4 7.3 22 12C19.4 16.7 16 19 12 19S4.6 16.7 2 12Z'), SLASH) +
    p.detail(SLASH),
  question: (p) =>
    p.body(circlePath(12, 12, 9.2)) +
    p.detail('M9.2 9.5A2.9 2.9 0 1 1 13.2 12.2C12.3 12.6 12 13 12 13.9') +
    p.detailDot(12, 17, 1.15),
  // The opening of 76 degrees lies exactly around the top, where the vertical line passes through.
  logout: (p) => p.line(`${arcPath(12, 12.8, 8.6, -52, 232)}`) + p.detail('M12 2.8V11.6'),
  phone: (p) =>
    p.body(
      'M8.1 2.8L4.4 3.1C3.1 3.2 2.4 4.2 2.5 5.5C3.3 13.6 10.4 20.7 18.5 21.5C19.8 21.6 20.8 20.9 20.9 19.6L21.2 15.9L16.2 13.6L13.8 16.1C11.5 15 9 12.5 7.9 10.2L10.4 7.8Z',
    ),
  email: (p) => p.body(roundedRectPath(2.5, 4.7, 19, 14.6, 1.5)) + p.detail('M3.4 5.9L12 13L20.6 5.9'),
  search: (p) => p.detail('M15.9 15.9L21.2 21.2') + p.body(circlePath(10.3, 10.3, 7.4)),
  note: (p) =>
    p.body('M3.4 20.6L4.3 15.6L15.8 4.1A1.6 1.6 0 0 1 18 4.1L19.9 6A1.6 1.6 0 0 1 19.9 8.2L8.4 19.7Z') +
    p.detail('M13.2 6.9L17.1 10.8'),
  // Both seats of a column come from one x. The join is needed because adding an array to a string
  // would put commas between its items.
  table: (p) =>
    p.body(roundedRectPath(2.6, 7, 18.8, 10, 5)) +
    [7.6, 16.4].map((x) => p.detailDot(x, 3.4, 1.4) + p.detailDot(x, 20.6, 1.4)).join(''),
  payouts: (p) =>
    p.body(`M3 6.2C3 4.4 5.9 3.2 9.4 3.2S15.8 4.4 15.8 6.2V17.8C15.8 19.6 12.9 20.8 9.4 20.8S3 19.6 3 17.8Z`) +
    p.line('M3 6.2C3 8 5.9 9.2 9.4 9.2S15.8 8 15.8 6.2M3 12C3 13.8 5.9 15 9.4 15S15.8 13.8 15.8 12') +
    p.detail('M19.8 20.4V10M17.6 12.2L19.8 10L22 12.2'),
  announced: (p) => p.body('M3 9.4H8L17.4 4.4V18.6L8 13.9H3Z') + p.detail('M6 14.4L7.4 19.6H10.2L9 15M20.8 9V14'),
} satisfies Record<string, (pen: Pens) => string>

/**
 * `satisfies` checks the functions but keeps the exact keys, so a name that isn't in the table
 * fails to compile.
 */
export type IconName = keyof typeof ICONS

/** Draws an icon, 24 units wide and high, to be placed in a larger drawing. */
export const drawIcon = (name: IconName, tone: IconColours = LIGHT, weight = 1.75) =>
  `<g stroke-width="${weight}" stroke-linecap="round" stroke-linejoin="round">${ICONS[name](createPens(tone))}</g>`

/**
 * Returns a function, so nothing is drawn until it is called. The view box stays at 24 units
 * whatever the size: at 96 a unit is 4 pixels.
 */
export const createIconDrawing =
  (name: IconName, tone: IconColours = LIGHT, size = 96): DrawPicture =>
  () =>
    createPicture(size, size, drawIcon(name, tone), '0 0 24 24')

/**
 * Draws an icon with a margin, for places where the app would show the icon too large. `grid` is the width including
 * the margin.
 */
export const createSmallerIconDrawing =
  (name: IconName, grid: number): DrawPicture =>
  () =>
    createPicture(grid * 4, grid * 4, drawIcon(name), `${12 - grid / 2} ${12 - grid / 2} ${grid} ${grid}`)

/** Draws a faded icon, for an option that isn't selected. */
export const createDimmedIconDrawing =
  (name: IconName): DrawPicture =>
  () =>
    createPicture(96, 96, `<g opacity="0.28">${drawIcon(name)}</g>`, '0 0 24 24')
