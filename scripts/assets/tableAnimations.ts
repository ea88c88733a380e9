/*
 * Builds the animations of the poker table, each from a function that createAnimation gets its
 * parts from. Parts are either SVG strings made with the drawing helpers or lists of shape items,
 * which are needed where a ring is trimmed, recoloured or dashed over time. In such a list the
 * first item lies on top. Animations that repeat end in the state in which they start, or hide the
 * jump with opacity. Rings that show time or a share reach their final value on the last frame,
 * which is `frames - 1`.
 */
import {
  rect,
  circle,
  fill,
  PALETTE,
  defineLinearGradient,
  drawLogoSymbol,
  placeAt as placed,
  path,
  defineRadialGradient,
} from './draw'
import { createAnimation, part, toLottieProperty, type Keyframes } from './lottie'
import {
  parseColour as rgb,
  createShapeGroup,
  createOval,
  toConstantProperty,
  createStroke,
  type Item,
} from './svgShapes'

/**
 * Returns stops of a single colour that differ only in opacity, so a gradient fades without
 * changing its hue: gold with [0, 0.5] and [1, 0] gives [0, gold, 0.5] and [1, gold, 0].
 */
const createColourStops = (hex: string, ...stops: (readonly [offset: number, opacity: number])[]) =>
  stops.map(([offset, opacity]) => [offset, hex, opacity] as const)

/**
 * `middle` is used for both x and y, so a ring is centred on the diagonal of its square canvas.
 * `radius` runs to the middle of the line, which extends half of `width` to either side.
 */
type Ring = { middle: number; radius: number; width: number; opacity?: number }

/** Draws part of a ring. `from` and `to` are percentages of the circle, clockwise from the top. */
function createArc(
  { middle, radius, width, opacity }: Ring,
  colour: Keyframes<string>,
  to: Keyframes<number>,
  from: Keyframes<number> = 0,
) {
  // The trim cuts the oval listed before it in the group. Since createOval starts at the top and
  // runs clockwise, 0 is the top and 25 the rightmost point.
  const trim = {
    ty: 'tm',
    s: toLottieProperty(from, (share) => share),
    e: toLottieProperty(to, (share) => share),
    o: toConstantProperty(0),
    m: 1,
  }
  // createStroke takes only a fixed colour, so white is just a filler that the animated `c`
  // replaces. `c` must therefore come after the spread.
  const line = {
    ...createStroke(PALETTE.white, width, opacity),
    c: toLottieProperty(colour, (hex) => [...rgb(hex), 1]),
  }
  return createShapeGroup(createOval(middle, middle, radius, radius), trim, line)
}

/**
 * The opponents' set needs the same three keys; by repeating one colour in all of them, it keeps
 * the ring from changing.
 */
const OWN_TURN = { startColour: '#3DF0B0', halfColour: '#FFC857', endColour: '#FF5A4F' }
/** The colours during an opponent's turn. Mint green is reserved for the player's own turn. */
const OTHERS_TURN = { startColour: PALETTE.lilac, halfColour: PALETTE.lilac, endColour: PALETTE.lilac }

/**
 * The turn timer: a ring that gets shorter. It changes to `halfColour` when half of the time is left, and to
 * `endColour` when a quarter is left.
 */
const createTurnTimerBuilder =
  (name: string, { startColour, halfColour, endColour }: typeof OWN_TURN) =>
  () => {
    const frames = 300
    // Each colour is held by two equal keyframes, and the change takes 3 frames. Of 300 frames,
    // 150 is the half and 225 leaves a quarter; these numbers must be adapted if `frames` changes.
    const colour = [
      [0, startColour],
      [150, startColour],
      [153, halfColour],
      [225, halfColour],
      [228, endColour],
      [frames, endColour],
    ] as const
    // Frames count from 0, so 299 is the last one, and the ring is used up exactly there.
    const left = [
      [0, 100, 'even'],
      [frames - 1, 0],
    ] as const
    // Three arcs on the same radius share the keyframes for colour and length, so they shrink
    // together. The two wider, fainter ones form a glow around the solid one.
    const createTimerArc = (thickness: number, opacity?: number) =>
      createArc({ middle: 140, radius: 111, width: thickness, opacity }, colour, left)
    // The white dot starts at the top of the ring, as 140 - 111 = 29, and turns from 360 to 0
    // degrees over the same frames as the arc shrinks from 100 to 0. It thus stays on the moving
    // end: at 50 percent, both are at the bottom. Changing the timing of one means changing the
    // other.
    return createAnimation({
      name,
      version: '5.8.1',
      rate: 10,
      frames,
      width: 280,
      parts: [
        part([createShapeGroup(createOval(140, 140, 111, 111), createStroke(PALETTE.night, 18, 0.85))]),
        part([createTimerArc(13), createTimerArc(23, 0.25), createTimerArc(34, 0.12)]),
        part(circle(140, 29, 9, fill(PALETTE.white)), {
          pivot: [140, 140],
          turn: [
            [0, 360, 'even'],
            [frames - 1, 0],
          ],
        }),
      ],
    })
  }

/** Draws short lines of equal length around a circle. */
function createTicks(radius: number, length: number, count: number, offsetInSteps: number, opacity: number): Item {
  // The ticks are the dashes of one circular line, so the width of that line is the length of a
  // tick, and `thickness` is measured along the circle. With radius 118 and 30 ticks, a step is
  // about 24.71.
  const step = (2 * Math.PI * radius) / count
  const thickness = 2.4
  const createDash = (n: string, value: number) => ({
    n,
    nm: n,
    v: toConstantProperty(Math.round(value * 1000) / 1000),
  })
  // Dash and gap add up to one step, so the pattern fits the circle exactly `count` times and
  // leaves no seam. An offset of 0.5 puts the ticks halfway between those of a ring with offset 0.
  const dashes = [createDash('d', thickness), createDash('g', step - thickness), createDash('o', offsetInSteps * step)]
  // `lc: 1` gives flat ends. The round ones from createStroke would add half the line width on
  // each side, which is 7 for a line of 14, and swallow the 2.4 wide dashes.
  return createShapeGroup(createOval(175, 175, radius, radius), {
    ...createStroke('#F3CF94', length, opacity),
    lc: 1,
    d: dashes,
  })
}

/** A gold ring around the winner, with a pulsing glow. */
const createWinnerHighlight = () => {
  // The glow is clear up to 0.48 of the radius, about 83, and strongest at 0.56, about 96. That is
  // within the gold ring, which covers 90 to 100, so the light seems to come from it.
  const glow = defineRadialGradient(
    'glow',
    [175, 175, 172],
    createColourStops(PALETTE.gold, [0, 0], [0.48, 0], [0.56, 0.6], [0.72, 0.2], [1, 0]),
  )
  // Glow and ticks have the same values at frames 0 and 20, so the pulse repeats without a jump.
  // The dark ring is 14 wide and listed last, which leaves a rim of 2 on both sides of the gold
  // one.
  return createAnimation({
    name: 'WinnerHighlight',
    rate: 19,
    frames: 20,
    width: 350,
    parts: [
      part(`<defs>${glow}</defs>${circle(175, 175, 172, 'fill="url(#glow)"')}`, {
        opacity: [
          [0, 0.6],
          [10, 1],
          [20, 0.6],
        ],
      }),
      part([createTicks(118, 14, 30, 0, 0.9), createTicks(114, 7, 30, 0.5, 0.7)], {
        pivot: [175, 175],
        size: [
          [0, 1],
          [10, 1.035],
          [20, 1],
        ],
      }),
      part([
        createShapeGroup(createOval(175, 175, 97.5, 97.5), createStroke('#FFE9C4', 3)),
        createShapeGroup(createOval(175, 175, 95, 95), createStroke(PALETTE.gold, 10)),
        createShapeGroup(createOval(175, 175, 95, 95), createStroke(PALETTE.night, 14, 0.8)),
      ]),
    ],
  })
}

/**
 * The banner behind "Run It Twice" and the name of the winning hand. It doesn't move, so that the text is easy to read.
 */
const createRunItTwiceBanner = () => {
  const across = 'x1="0" y1="0" x2="1" y2="0"'
  // The band is evenly dark from 0.22 to 0.78 of its width, about x = 87 to 234, and fades to
  // nothing at both ends.
  const band = defineLinearGradient(
    'band',
    createColourStops(PALETTE.night, [0, 0], [0.22, 0.92], [0.78, 0.92], [1, 0]),
    across,
  )
  const hair = defineLinearGradient('hair', createColourStops(PALETTE.gold, [0, 0], [0.3, 1], [0.7, 1], [1, 0]), across)
  // The lines start at 12 and 57.4, so with a height of 2.6 they lie just inside the band, which
  // runs from 12 to 60. They are 6 shorter than the band at each end.
  const drawLine = (y: number) => rect(36, y, 249, 2.6, 0, 'fill="url(#hair)"')
  return createAnimation({
    name: 'RitBanner',
    rate: 24,
    frames: 30,
    width: 321,
    height: 72,
    parts: [
      part(
        `<defs>${band}${hair}</defs>${rect(30, 12, 261, 48, 0, 'fill="url(#band)"')}${drawLine(12)}${drawLine(57.4)}`,
      ),
    ],
  })
}

/** A stopwatch on which the app shows the seconds. While it runs, a light circles its rim. */
const createTimeBank = () => {
  // The light covers 145 to 171, which matches the rim that stays visible between the two circles
  // of 171 and 146.
  const rim = { middle: 250, radius: 158, width: 26 }
  // The light is a fixed fifth of the circle that makes one full turn from frame 2 to 38. It fades
  // in after the start and is gone by frame 37, which hides the jump when the animation repeats.
  // The button is pressed down by 12 at frame 3 and is back at frame 7. The outer part has no
  // drawing of its own and only moves its children down by 18.
  return createAnimation({
    name: 'TimeBank',
    rate: 25,
    frames: 39,
    width: 500,
    parts: [
      part(
        '',
        { shift: [0, 18] },
        part(rect(234, 46, 32, 40, 0, fill(PALETTE.lilac)) + rect(204, 28, 92, 30, 12, fill(PALETTE.lilac)), {
          shift: [
            [0, [0, 0]],
            [3, [0, 12]],
            [7, [0, 0]],
          ],
        }),
        part(circle(250, 250, 171, fill(PALETTE.line)) + circle(250, 250, 146, fill(PALETTE.tint))),
        part([createArc(rim, PALETTE.white, 20)], {
          pivot: [250, 250],
          turn: [
            [2, 0, 'even'],
            [38, 360],
          ],
          opacity: [
            [2, 0],
            [7, 1],
            [32, 1],
            [37, 0],
          ],
        }),
      ),
    ],
  })
}

/** A ring that shows how much time the player has left to decide on a purchase. */
const createCountdown = () => {
  const ring = { middle: 100, radius: 82, width: 13 }
  // The gold arc comes first and so covers the dark track, which appears as the arc shrinks. The
  // track repeats the radius 82 and the width 13 of `ring`, so change them together.
  return createAnimation({
    name: 'Countdown',
    rate: 10,
    frames: 100,
    width: 200,
    parts: [
      part([
        createArc(ring, PALETTE.gold, [
          [0, 100, 'even'],
          [99, 0],
        ]),
        createShapeGroup(createOval(100, 100, 82, 82), createStroke('#3D2B55', 13)),
      ]),
    ],
  })
}

/** A ring that shows a percentage. The two gauges have smaller rings, because the app enlarges them. */
const createPercentageRingBuilder = (name: string, colour: string, radius: number, width: number) => () => {
  const ring = { middle: 100, radius, width }
  // The ring is empty at frame 0 and full at frame 99, growing evenly, so each frame stands for a
  // share: frame 50 shows about 50.5 percent.
  return createAnimation({
    name,
    rate: 50,
    frames: 100,
    width: 200,
    parts: [
      part([
        createArc(ring, colour, [
          [0, 0, 'even'],
          [99, 100],
        ]),
        createShapeGroup(createOval(100, 100, radius, radius), createStroke('#3D2B55', width)),
      ]),
    ],
  })
}

/** A hot drink, shown during a tournament break. */
const createTournamentBreak = () => {
  // Returns two copies of a wisp, 75 frames apart, which is the length of the animation. A wisp
  // that starts at 50 is cut off at frame 75 after 25 of its 60 frames; the copy that started at
  // -25 is equally far at frame 0 and finishes it. If `frames` changes, this distance must follow.
  const createSteam = (x: number, start: number) => {
    const d = `M${x} 78C${x - 12} 66 ${x + 12} 56 ${x} 44S${x + 8} 26 ${x} 16`
    const wisp = path(d, `fill="none" stroke="${PALETTE.tint}" stroke-width="7" stroke-linecap="round"`)
    return [start - 75, start].map((from) =>
      part(wisp, {
        pivot: [x, 78],
        shift: [
          [from, [0, 14], 'even'],
          [from + 60, [0, -12]],
        ],
        size: [
          [from, [1, 0.5]],
          [from + 60, 1],
        ],
        opacity: [
          [from, 0],
          [from + 22, 0.85],
          [from + 38, 0.85],
          [from + 60, 0],
        ],
      }),
    )
  }
  // Later pieces cover earlier ones: the body hides the ends of the handle, and the lilac strip
  // lies on the body as its upper edge.
  const cup =
    path(
      'M140 106H152Q172 106 172 124Q172 142 152 142H136',
      `fill="none" stroke="${PALETTE.tint}" stroke-width="11" stroke-linecap="round"`,
    ) +
    path('M40 92H144V126C144 152 128 166 104 166H80C56 166 40 152 40 126Z', fill(PALETTE.tint)) +
    path('M40 92H144V102H40Z', fill(PALETTE.lilac)) +
    placed(75, 110, 0.34, drawLogoSymbol(PALETTE.purple, PALETTE.line)) +
    rect(28, 174, 128, 9, 4.5, fill(PALETTE.lilac))
  // The starts 0, 25 and 50 spread the wisps evenly over the 75 frames. The drawing is laid out on
  // a square of 200, and the size of 1.5 fills the width of 300.
  return createAnimation({
    name: 'Break',
    rate: 25,
    frames: 75,
    width: 300,
    parts: [
      part(
        '',
        { pivot: [0, 0], size: 1.5 },
        ...createSteam(66, 0),
        ...createSteam(92, 25),
        ...createSteam(118, 50),
        part(cup),
      ),
    ],
  })
}

/**
 * The string brings its own gradient definition, so it works in any part that uses it. The handles
 * and the stem come before the bowl, which covers where they join. The foot ends at y = 155 + 14 =
 * 169, the pivot from which the cup grows in createTournamentWon; move both together.
 */
const trophy =
  `<defs>${defineLinearGradient('gold', [
    [0, '#FFE2AE'],
    [0.5, PALETTE.gold],
    [1, '#B97F33'],
  ])}</defs>` +
  path(
    'M64 58H40C38 84 50 98 72 100M136 58H160C162 84 150 98 128 100',
    `fill="none" stroke="${PALETTE.gold}" stroke-width="9" stroke-linecap="round"`,
  ) +
  path('M92 118H108V148H92Z', fill('#B97F33')) +
  path('M60 46H140V82C140 112 122 126 100 126S60 112 60 82Z', 'fill="url(#gold)"') +
  placed(82, 62, 0.36, drawLogoSymbol(PALETTE.purple, PALETTE.line)) +
  rect(72, 146, 56, 9, 4, 'fill="url(#gold)"') +
  rect(62, 155, 76, 14, 4, fill(PALETTE.purple))

/**
 * The opacity falls from 0.5 in the centre to 0 at the edge, so the circle shows no outline.
 */
const drawHalo = () => {
  const halo = defineRadialGradient(
    'halo',
    [100, 100, 100],
    createColourStops(PALETTE.gold, [0, 0.5], [0.5, 0.18], [1, 0]),
  )
  // The halo fills a square of 200, like the layout of the cup, so sizes of 3.25 and 1.5 make it
  // span canvases of 650 and 300.
  return `<defs>${halo}</defs>${circle(100, 100, 100, 'fill="url(#halo)"')}`
}

/** The animation for the winner of a tournament: the cup appears, then a ring closes around it. */
const createTournamentWon = () =>
  createAnimation({
    name: 'Tourney-Animation ',
    version: '5.9.0',
    rate: 25,
    frames: 40,
    width: 650,
    parts: [
      part(
        '',
        { pivot: [0, 0], size: 3.25 },
        part(drawHalo(), {
          size: [
            [4, 0.4, 'thrown'],
            [20, 1],
          ],
          opacity: [
            [4, 0],
            [18, 1],
          ],
        }),
        part(
          [
            createArc({ middle: 100, radius: 84, width: 5 }, PALETTE.gold, [
              [10, 0],
              [28, 100],
            ]),
          ],
          { during: [11, 41] },
        ),
        part(trophy, {
          pivot: [100, 169],
          shift: [
            [0, [0, 40], 'thrown'],
            [10, [0, -22], 'falling'],
            [16, [0, -9]],
          ],
          size: [
            [0, 0.2, 'thrown'],
            [10, [0.82, 0.9]],
            [16, [0.92, 0.8]],
            [21, 0.86],
          ],
          opacity: [
            [0, 0],
            [4, 1],
          ],
        }),
      ),
    ],
  })

/** The cup on the tournament result screen. */
const createWinnerCup = () =>
  createAnimation({
    name: 'WinnerCup',
    rate: 25,
    frames: 50,
    width: 300,
    parts: [
      part(
        '',
        { pivot: [0, 0], size: 1.5 },
        part(drawHalo(), {
          opacity: [
            [0, 0.5],
            [25, 1],
            [50, 0.5],
          ],
        }),
        part(trophy, { shift: [0, -6] }),
      ),
    ],
  })

/** All table animations by file name. */
export const tableAnimations = {
  TurnTimerAnimation: createTurnTimerBuilder('TurnTimer', OWN_TURN),
  OthersTurnAnimation: createTurnTimerBuilder('OthersTurn', OTHERS_TURN),
  WinnerHighlightAnimation: createWinnerHighlight,
  RitBannerAnimation: createRunItTwiceBanner,
  TimeBankAnimation: createTimeBank,
  CountdownAnimation: createCountdown,
  StatisticsDialAnimation: createPercentageRingBuilder('StatisticsDial', PALETTE.lilac, 84, 12),
  HandsWonGaugeAnimation: createPercentageRingBuilder('HandsWonGauge', '#FB3C3C', 56, 10),
  FlopsSeenGaugeAnimation: createPercentageRingBuilder('FlopsSeenGauge', PALETTE.gold, 56, 10),
  BreakAnimation: createTournamentBreak,
  TourneyAnimation: createTournamentWon,
  WinnerCupAnimation: createWinnerCup,
}
