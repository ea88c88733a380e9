/*
 * Builds the animated pictures of a card table and of a tournament's result, and exports them as
 * functions that make a film only when called. A film is a list of parts, and a part holds either
 * SVG markup or Lottie shape items, which let a ring be trimmed, dashed or recoloured. Changes are
 * written as moments: a frame, a value and sometimes a word for the pace towards the next moment.
 * The timers, the dials and the light on the watch draw their stretch of a ring through arc, while
 * the two cup films share one trophy and one halo.
 */
import { box, disc, fill, INK, linear, mark, at as placed, path, radial } from './draw'
import { film, part, property, type Moments } from './lottie'
import { colour as rgb, group, oval, still, stroke, type Item } from './svgShapes'

/**
 * The hex stays the same at the clear ends too, so a gradient fades out without drifting towards
 * another hue.
 */
const clear = (hex: string, ...stops: (readonly [offset: number, opacity: number])[]) =>
  stops.map(([offset, opacity]) => [offset, hex, opacity] as const)

/**
 * middle is both x and y, and radius runs to the centre line of the stroke: radius 111 with width
 * 13 covers 104.5 to 117.5.
 */
type Ring = { middle: number; radius: number; width: number; opacity?: number }

/** A stretch of a ring, in percent from the top and clockwise. */
function arc(
  { middle, radius, width, opacity }: Ring,
  colour: Moments<string>,
  to: Moments<number>,
  from: Moments<number> = 0,
) {
  // The trim stands between the oval and the stroke in the group, because a trim acts on the paths
  // listed before it.
  const trim = { ty: 'tm', s: property(from, (share) => share), e: property(to, (share) => share), o: still(0), m: 1 }
  // Written after the spread, c replaces the colour that stroke was given, so it can change over
  // time. Its alpha stays 1; transparency comes from opacity.
  const line = { ...stroke(INK.white, width, opacity), c: property(colour, (hex) => [...rgb(hex), 1]) }
  return group(oval(middle, middle, radius, radius), trim, line)
}

const OWN_TURN = { most: '#3DF0B0', half: '#FFC857', little: '#FF5A4F' }
/** Mint says "your turn" and nothing else. */
const OTHERS_TURN = { most: INK.lilac, half: INK.lilac, little: INK.lilac }

/** The time of a turn runs out: the bar shortens and changes its colour at a half and at the last quarter. */
const turnTimer = (name: string, { most, half, little }: typeof OWN_TURN) => () => {
  const frames = 300
  // Each colour stands at two moments so that it holds, and a blend takes three frames. 150 and
  // 225 are a half and three quarters of 300 written out, so another number of frames needs other
  // moments here.
  const colour = [
    [0, most], [150, most], [153, half], [225, half], [228, little], [frames, little],
  ] as const
  // Frames count from 0, so 299 is the last one shown and the bar has to be empty there, not at
  // 300.
  const left = [[0, 100, 'even'], [frames - 1, 0]] as const
  const bar = (width: number, opacity?: number) => arc({ middle: 140, radius: 111, width, opacity }, colour, left)
  // The white disc starts at the top of the ring, 140 - 111 = 29, and turns back in the same
  // frames and at the same pace as the bar. So it stays on the bar's moving end: with 25 percent
  // left, both stand at 90 degrees.
  return film({
    name,
    version: '5.8.1',
    rate: 10,
    frames,
    width: 280,
    parts: [
      part([group(oval(140, 140, 111, 111), stroke(INK.night, 18, 0.85))]),
      part([bar(13), bar(23, 0.25), bar(34, 0.12)]),
      part(disc(140, 29, 9, fill(INK.white)), { pivot: [140, 140], turn: [[0, 360, 'even'], [frames - 1, 0]] }),
    ],
  })
}

/** Short lines around a circle, all of one length. */
function ticks(radius: number, length: number, count: number, first: number, opacity: number): Item {
  // Dash and gap add up to one step, so the pattern closes without a seam. Radius 118 with 30
  // ticks gives a step of 24.714: a dash of 2.4 and a gap of 22.314.
  const step = (2 * Math.PI * radius) / count
  const thickness = 2.4
  const dash = (n: string, value: number) => ({ n, nm: n, v: still(Math.round(value * 1000) / 1000) })
  const dashes = [dash('d', thickness), dash('g', step - thickness), dash('o', first * step)]
  // The stroke's width is what one sees as a tick's length: 14 at radius 118 reaches from 111 to
  // 125. lc: 1 is the flat cap; a round one would thicken the ticks.
  return group(oval(175, 175, radius, radius), { ...stroke('#F3CF94', length, opacity), lc: 1, d: dashes })
}

/** One gold ring around the winner; its glow breathes. */
const winnerHighlight = () => {
  // The glow is brightest at 0.56 of its radius, 172 * 0.56 = 96, right at the gold ring of radius
  // 95.
  const glow = radial('glow', [175, 175, 172], clear(INK.gold, [0, 0], [0.48, 0], [0.56, 0.6], [0.72, 0.2], [1, 0]))
  return film({
    name: 'WinnerHighlight',
    rate: 19,
    frames: 20,
    width: 350,
    parts: [
      part(`<defs>${glow}</defs>${disc(175, 175, 172, 'fill="url(#glow)"')}`, { show: [[0, 0.6], [10, 1], [20, 0.6]] }),
      part(
        [ticks(118, 14, 30, 0, 0.9), ticks(114, 7, 30, 0.5, 0.7)],
        { pivot: [175, 175], size: [[0, 1], [10, 1.035], [20, 1]] },
      ),
      part([
        group(oval(175, 175, 97.5, 97.5), stroke('#FFE9C4', 3)),
        group(oval(175, 175, 95, 95), stroke(INK.gold, 10)),
        group(oval(175, 175, 95, 95), stroke(INK.night, 14, 0.8)),
      ]),
    ],
  })
}

/** Lies behind "Run It Twice" and behind the name of the winning hand. It keeps still, the words count. */
const ritBanner = () => {
  const across = 'x1="0" y1="0" x2="1" y2="0"'
  const band = linear('band', clear(INK.night, [0, 0], [0.22, 0.92], [0.78, 0.92], [1, 0]), across)
  const hair = linear('hair', clear(INK.gold, [0, 0], [0.3, 1], [0.7, 1], [1, 0]), across)
  // The lines lie inside the band, which runs from y 12 to 60: the lower one starts at 57.4 and is
  // 2.6 high.
  const line = (y: number) => box(36, y, 249, 2.6, 0, 'fill="url(#hair)"')
  return film({
    name: 'RitBanner',
    rate: 24,
    frames: 30,
    width: 321,
    height: 72,
    parts: [part(`<defs>${band}${hair}</defs>${box(30, 12, 261, 48, 0, 'fill="url(#band)"')}${line(12)}${line(57.4)}`)],
  })
}

/** A stop watch whose light disc carries the seconds; while it runs, a light goes round its rim. */
const timeBank = () => {
  const rim = { middle: 250, radius: 158, width: 26 }
  // The light is invisible at frame 2, where its turn starts, and again from 37, so a repeat shows
  // no jump. The button's stem reaches down to 86 and the case begins at 250 - 171 = 79, which
  // leaves no gap.
  return film({
    name: 'TimeBank',
    rate: 25,
    frames: 39,
    width: 500,
    parts: [
      part(
        '',
        { shift: [0, 18] },
        part(box(234, 46, 32, 40, 0, fill(INK.lilac)) + box(204, 28, 92, 30, 12, fill(INK.lilac)), {
          shift: [[0, [0, 0]], [3, [0, 12]], [7, [0, 0]]],
        }),
        part(disc(250, 250, 171, fill(INK.line)) + disc(250, 250, 146, fill(INK.tint))),
        part([arc(rim, INK.white, 20)], {
          pivot: [250, 250],
          turn: [[2, 0, 'even'], [38, 360]],
          show: [[2, 0], [7, 1], [32, 1], [37, 0]],
        }),
      ),
    ],
  })
}

/** The seconds to decide on a purchase run out. */
const countdown = () => {
  // The dark track has the same radius and width as the arc, so it shows only where the arc has
  // gone.
  const ring = { middle: 100, radius: 82, width: 13 }
  return film({
    name: 'Countdown',
    rate: 10,
    frames: 100,
    width: 200,
    parts: [part([
      arc(ring, INK.gold, [[0, 100, 'even'], [99, 0]]),
      group(oval(100, 100, 82, 82), stroke('#3D2B55', 13)),
    ])],
  })
}

/** Fills with a share of a whole. The gauges are drawn half as large again, so they keep a margin. */
const dial = (name: string, colour: string, radius: number, width: number) => () => {
  // Radius plus half the width has to stay below 100, also when enlarged: a gauge reaches 56 + 5 =
  // 61, and half as much again is 91.5.
  const ring = { middle: 100, radius, width }
  return film({
    name,
    rate: 50,
    frames: 100,
    width: 200,
    parts: [part([
      arc(ring, colour, [[0, 0, 'even'], [99, 100]]),
      group(oval(100, 100, radius, radius), stroke('#3D2B55', width)),
    ])],
  })
}

/** A cup of something hot while the tournament rests. */
const breakTime = () => {
  const steam = (x: number, start: number) => {
    const d = `M${x} 78C${x - 12} 66 ${x + 12} 56 ${x} 44S${x + 8} 26 ${x} 16`
    const wisp = path(d, `fill="none" stroke="${INK.tint}" stroke-width="7" stroke-linecap="round"`)
    // Each wisp is laid down twice, one loop of 75 frames apart. The one that starts at 50 would
    // last until 110 and is cut off at 75; its twin from -25 plays the rest in frames 0 to 35, so
    // the loop closes.
    return [start - 75, start].map((from) =>
      part(wisp, {
        pivot: [x, 78],
        shift: [[from, [0, 14], 'even'], [from + 60, [0, -12]]],
        size: [[from, [1, 0.5]], [from + 60, 1]],
        show: [[from, 0], [from + 22, 0.85], [from + 38, 0.85], [from + 60, 0]],
      }),
    )
  }
  const cup =
    path('M140 106H152Q172 106 172 124Q172 142 152 142H136', `fill="none" stroke="${INK.tint}" stroke-width="11" stroke-linecap="round"`) +
    path('M40 92H144V126C144 152 128 166 104 166H80C56 166 40 152 40 126Z', fill(INK.tint)) +
    path('M40 92H144V102H40Z', fill(INK.lilac)) +
    placed(75, 110, 0.34, mark(INK.purple, INK.line)) +
    box(28, 174, 128, 9, 4.5, fill(INK.lilac))
  return film({
    name: 'Break',
    rate: 25,
    frames: 75,
    width: 300,
    parts: [part('', { pivot: [0, 0], size: 1.5 }, ...steam(66, 0), ...steam(92, 25), ...steam(118, 50), part(cup))],
  })
}

/**
 * The foot ends at y 155 + 14 = 169, which tournamentWon uses as its pivot to squash the cup
 * standing on its foot. Move both together.
 */
const trophy =
  `<defs>${linear('gold', [[0, '#FFE2AE'], [0.5, INK.gold], [1, '#B97F33']])}</defs>` +
  path('M64 58H40C38 84 50 98 72 100M136 58H160C162 84 150 98 128 100', `fill="none" stroke="${INK.gold}" stroke-width="9" stroke-linecap="round"`) +
  path('M92 118H108V148H92Z', fill('#B97F33')) +
  path('M60 46H140V82C140 112 122 126 100 126S60 112 60 82Z', 'fill="url(#gold)"') +
  placed(82, 62, 0.36, mark(INK.purple, INK.line)) +
  box(72, 146, 56, 9, 4, 'fill="url(#gold)"') +
  box(62, 155, 76, 14, 4, fill(INK.purple))

/**
 * The halo fills the square of 200 on which the cup is drawn and is clear at its edge, so no rim
 * shows when it grows or pulses.
 */
const glory = () => {
  const halo = radial('halo', [100, 100, 100], clear(INK.gold, [0, 0.5], [0.5, 0.18], [1, 0]))
  return `<defs>${halo}</defs>${disc(100, 100, 100, 'fill="url(#halo)"')}`
}

/** The first of a tournament gets the cup, then the ring of a winner closes around it. */
const tournamentWon = () =>
  film({
    name: 'Tourney-Animation ',
    version: '5.9.0',
    rate: 25,
    frames: 40,
    width: 650,
    parts: [
      part(
        '',
        { pivot: [0, 0], size: 3.25 },
        part(glory(), { size: [[4, 0.4, 'thrown'], [20, 1]], show: [[4, 0], [18, 1]] }),
        part([arc({ middle: 100, radius: 84, width: 5 }, INK.gold, [[10, 0], [28, 100]])], { during: [11, 41] }),
        part(trophy, {
          pivot: [100, 169],
          shift: [[0, [0, 40], 'thrown'], [10, [0, -22], 'falling'], [16, [0, -9]]],
          size: [[0, 0.2, 'thrown'], [10, [0.82, 0.9]], [16, [0.92, 0.8]], [21, 0.86]],
          show: [[0, 0], [4, 1]],
        }),
      ),
    ],
  })

/** Stands in the result of a tournament. */
const winnerCup = () =>
  film({
    name: 'WinnerCup',
    rate: 25,
    frames: 50,
    width: 300,
    parts: [part(
      '',
      { pivot: [0, 0], size: 1.5 },
      part(glory(), { show: [[0, 0.5], [25, 1], [50, 0.5]] }),
      part(trophy, { shift: [0, -6] }),
    )],
  })

/** By the name of their files. */
export const tableFilms = {
  TurnTimerAnimation: turnTimer('TurnTimer', OWN_TURN),
  OthersTurnAnimation: turnTimer('OthersTurn', OTHERS_TURN),
  WinnerHighlightAnimation: winnerHighlight,
  RitBannerAnimation: ritBanner,
  TimeBankAnimation: timeBank,
  CountdownAnimation: countdown,
  StatisticsDialAnimation: dial('StatisticsDial', INK.lilac, 84, 12),
  HandsWonGaugeAnimation: dial('HandsWonGauge', '#FB3C3C', 56, 10),
  FlopsSeenGaugeAnimation: dial('FlopsSeenGauge', INK.gold, 56, 10),
  BreakAnimation: breakTime,
  TourneyAnimation: tournamentWon,
  WinnerCupAnimation: winnerCup,
}
