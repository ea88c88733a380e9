/**
 * Templates for the nineteen animation documents of emoji and thrown objects. They contain the fixed parts of each
 * document; the figures, such as `camel.ts`, add the drawings.
 *
 * Fields have the same names as in a Lottie document ("ty", "ks", "nm" ...). A property contains its value or, if it is
 * animated, `moments(...)`.
 */

// ---------------------------------------------------------------------------------------------------------------
// Building blocks of the templates

/** The easing to the next keyframe: x and y of the outgoing handle, then x and y of the incoming handle. */
/** @typedef {[number, number, number, number]} Ease */
/** @typedef {number | number[]} Value */
/**
 * A value with keyframes. `bends`: for a curved motion path, the outgoing and incoming tangent of each section.
 * @typedef {{ moments: [frame: number, value: Value][], eases: (Ease | Ease[])[],
 *   bends?: [number[], number[]][] }} Moments
 */
/** @typedef {Value | Moments} Property */
/** @typedef {Record<string, Property>} Transform */

/** @type {Ease} */ const EVEN = [0.167, 0.167, 0.833, 0.833]
/** @type {Ease} */ const SOFT = [0.333, 0, 0.667, 1]
/** @type {Ease} */ const STILL = [0.333, 0.333, 0.667, 0.667]

/**
 * `eases`: either one easing for all sections or one for each. An easing can be split, with one part for each number
 * of the value.
 * @param {[number, Value][]} list @param {(Ease | Ease[])[]} eases @returns {Moments}
 */
const moments = (list, ...eases) => ({ moments: list, eases: eases.length ? eases : [EVEN] })
/** @param {Moments} property @param {[number[], number[]][]} bends @returns {Moments} */
const curved = (property, bends) => ({ ...property, bends })

/**
 * A path with its number of vertices. The figure draws the path within these limits, of which the code checks only the
 * numbers of vertices and outlines:
 * - `outlines`: one letter for each keyframe. Equal letters need equal outlines, different letters different ones. "?"
 *   allows any outline.
 * - `moved`: outline B is outline A, moved by this offset.
 * - `circle`: centre, and radius at each keyframe. `straight`: no tangents. `pinned`: number of first vertices that
 *   don't move.
 * - `sizes`: width and height at each keyframe, or null where the figure chooses them. `box`: left, top, right, bottom.
 * - `same`: all paths with this name in a document share one drawing. `mirrors`: the drawing with this name, mirrored.
 * @typedef {{ ty: 'sh', n: number, closed: boolean, times?: number[], eases?: Ease[], outlines?: string,
 *   moved?: number[], circle?: { at: number[], radii: number[] }, straight?: boolean, pinned?: number,
 *   sizes?: (number[] | null)[], box?: number[], same?: string, mirrors?: string }} Path
 */
/** @param {number} n @param {Partial<Path>} more @returns {Path} */
const closed = (n, more = {}) => ({ ty: 'sh', n, closed: true, ...more })
/** @param {number} n @param {Partial<Path>} more @returns {Path} */
const open = (n, more = {}) => ({ ty: 'sh', n, closed: false, ...more })
/** @param {number} radius */
const circle = (radius) => closed(4, { circle: { at: [0, 0], radii: [radius] } })
/** The keyframes of an animated path. @param {number[]} times @param {string} outlines @param {Ease[]} eases */
const changing = (times, outlines, ...eases) => ({ times, outlines, eases: eases.length ? eases : [EVEN] })

/** @typedef {{ ty: 'fl', c: number[], o: number }} Fill */
/** @param {number[]} c @returns {Fill} */
const fill = (c, o = 100) => ({ ty: 'fl', c, o })
/** `ml`: the miter limit, for pointed joins. */
/** @typedef {{ ty: 'st', c: number[], o: number, w: Property, lc: number, lj: number, ml?: number }} Stroke */
/** @param {number[]} c @param {Property} w @param {Partial<Stroke>} more @returns {Stroke} */
const stroke = (c, w, more = {}) => ({ ty: 'st', c, o: 100, w, lc: 2, lj: 2, ...more })
/** `k`: offset, red, green and blue of three stops, optionally followed by offset and opacity of three more. */
/**
 * @typedef {{ ty: 'gf', nm: string, t: 1 | 2, s: Property, e: Property, k: number[],
 *   h?: number, a?: number }} Gradient
 */
/** @param {string} nm @param {Property} s @param {Property} e @param {number[]} k @returns {Gradient} */
const linear = (nm, s, e, k) => ({ ty: 'gf', nm, t: 1, s, e, k })
/** @typedef {{ ty: 'tm', s: Property, e: Property }} Trim */
/** @param {Property} s @param {Property} e @returns {Trim} */
const trim = (s, e) => ({ ty: 'tm', s, e })

/** The last item of each group, its transform. "any": the figure chooses it. "p = a": the group isn't moved. */
/** @typedef {{ ty: 'tr', ks: Transform, place?: 'any' | 'p = a' }} Place */
const AT_REST = { s: [100, 100], r: 0, o: 100, sk: 0, sa: 0 }
const REST = { p: [0, 0], a: [0, 0], ...AT_REST }
/** @param {Transform} more @returns {Place} */
const place = (more = {}) => ({ ty: 'tr', ks: { ...REST, ...more } })
/** @param {number} x @param {number} y @param {Transform} more */
const at = (x, y, more = {}) => place({ p: [x, y], ...more })
/** @type {Place} */
const ANYWHERE = { ty: 'tr', ks: { a: [0, 0], ...AT_REST }, place: 'any' }
/** @type {Place} */
const UNMOVED = { ty: 'tr', ks: AT_REST, place: 'p = a' }
/** @type {Place} */
const OURS = { ty: 'tr', ks: {}, place: 'any' }

/** `more`: the figure can add items after those of the template, before the group's transform. */
/** @typedef {{ ty: 'gr', nm?: string, it: Item[], more?: boolean }} Group */
/** @typedef {{ ty: 'el', s: number[], p: number[] }} Ellipse */
/** @typedef {{ ty: 'mm' }} Merge */
/** @typedef {Path | Fill | Stroke | Gradient | Trim | Place | Group | Ellipse | Merge} Item */
/** @param {string | undefined} nm @param {Item[]} it @returns {Group} */
const group = (nm, ...it) => ({ ty: 'gr', nm, it })

/**
 * A layer with the number `ind`. Missing fields can have any value.
 * `more`: the figure can add shapes. `mix`: the figure chooses the order of the shapes; the template defines how many
 * there are of each colour, and the strokes.
 * @typedef {{ ty: number, ind: number, nm: string, parent?: number, td?: 1, tt?: 1, refId?: string, w?: number,
 *   h?: number, ip?: number, op?: number, st?: number, ks: Transform, shapes?: Item[], more?: boolean,
 *   mix?: { fills: [number[], number][], n: number[], strokes: { count: number, n: number[], like: Stroke } } }} Layer
 */
const PRECOMPOSITION = 0
const NULL = 3
const SHAPE = 4

/**
 * `layers`: the first layers in the list. `whole`: there are no others. `others`: minimum number of other layers that
 * last from frame 0 to 180 and have `st` 0. `together`: groups that one of the other layers contains, one after
 * another.
 * @typedef {{ layers: Layer[], whole?: boolean, others?: number, together?: Item[] }} Composition
 */

/**
 * A document that consists of shapes. `names`: the names of its items by type. `assets`: number of assets.
 * `moreAssets`: the figure can add others.
 * @typedef {{ form: 'shapes', v: string, fr: number, op: number, nm: string, assets: number, moreAssets?: true,
 *   names?: Record<string, string>, root?: Composition, comp_0?: Composition, comp_1?: Composition }} Shapes
 */
/**
 * A document that shows a sequence of images.
 * - "assets": any frame can show any image. `images` is the minimum number of images.
 * - "toolkit": one image per frame. Normally, layer 5 shows image 5 on the fifth frame. `shows` lists the layers with
 *   another image, `starts` those with another frame.
 * @typedef {{ form: 'assets' | 'toolkit', v: string, fr?: number, op?: number, nm: string, images: number,
 *   shows?: Record<number, number>, starts?: Record<number, number> }} Pictures
 */

const WHITE = [1, 1, 1]
const BLACK = [0, 0, 0]

// ---------------------------------------------------------------------------------------------------------------
// Emoji

/** @type {Shapes} */
const emoji0 = (() => {
  const always = { ip: 0, op: 180, st: 0 }
  const dark = [0.169, 0.137, 0.165]
  const middle = [0.322, 0.29, 0.322]
  const light = [0.506, 0.471, 0.502]
  const skin = [0.976, 0.82, 0.796]
  const left = [42, 63, 85, 101, 109.482]
  const right = [41, 65, 85, 100, 108.896]
  /** @param {number[]} times @param {Value[]} values */
  const row = (times, values) => moments(times.map((time, index) => [time, values[index] ?? 0]))
  /** @param {number[]} times @param {number} value */
  const same = (times, value) => moments(times.map((time) => [time, value]))
  return {
    form: 'shapes', v: '5.5.2', fr: 60, op: 113, nm: 'C', assets: 1,
    root: {
      whole: true,
      layers: [
        {
          ty: SHAPE, ind: 1, nm: 'S', td: 1, ...always, ks: { p: [256, 256, 0] },
          shapes: [group('S', closed(9, { box: [-288, -267, 246, 257] }), fill([0.395, 0.345, 0.358]), place())],
        },
        {
          ty: PRECOMPOSITION, ind: 2, nm: 'p', tt: 1, refId: 'comp_0', w: 512, h: 512, ...always,
          ks: { p: [256, 256, 0], a: [256, 256, 0] },
        },
      ],
    },
    comp_0: {
      others: 5,
      layers: [
        {
          ty: SHAPE, ind: 1, nm: 'h', parent: 13, ...always,
          ks: { p: [214.223, 100.332, 0], a: [83.434, 71.908, 0], s: [89.431, 89.431, 100] },
          mix: {
            n: [6, 15],
            fills: [
              [[0.988, 0.706, 0.675], 6],
              [[1, 0.741, 0.741], 5],
              [[0.937, 0.612, 0.557], 3],
              [[0.937, 0.565, 0.518], 1],
              [[1, 0.843, 0.843], 1],
              [[0.914, 0.506, 0.486], 1],
            ],
            strokes: { count: 4, n: [10, 13], like: stroke([0.62, 0.259, 0.243], 6) },
          },
        },
        {
          ty: SHAPE, ind: 2, nm: 'h', parent: 21, ...always, ks: { p: [30.363, -1.696, 0], a: [68.446, 16.24, 0] },
          shapes: [
            group(
              'G',
              group('1', closed(10), fill(dark), OURS),
              group('2', closed(11), fill(middle), OURS),
              group('3', closed(8), fill(light), OURS),
              place({
                a: [32.851, 20.516],
                p: row(left, [
                  [32.851, 20.516], [32.348, 16.654], [31.554, 10.447], [32.501, 17.828], [32.851, 20.516],
                ]),
                r: row(left, [0, -5.797, -5.797, -4.04, 0]),
                s: row(left, [[100, 100], [100, 100], [100, 100], [100, 100], [100, 100]]),
                o: same([42, 63, 109.482], 100), sk: same(left, 0), sa: same(left, 0),
              }),
            ),
            group(
              'G',
              group('2', closed(12), fill(middle), OURS),
              group('3', closed(9), fill(light), OURS),
              place({
                a: [107.914, 17.33],
                p: row(right, [
                  [107.914, 17.33], [109.345, 13.203], [108.739, 8.458], [108.897, 14.495], [107.914, 17.33],
                ]),
                r: row(right, [0, 6.521, 6.521, 4.483, 0]),
                s: row(right, [[100, 100], [105, 105], [105, 105], [103.438, 103.438], [100, 100]]),
                o: same([41, 65, 98.932, 108.896], 100), sk: same(right, 0), sa: same(right, 0),
              }),
            ),
            group(
              '2',
              closed(7, { ...changing([43, 64, 85, 113], 'AABA'), moved: [-1.04, -4.282] }),
              fill(skin),
              at(101.12, 11.296),
            ),
            group(
              '1',
              closed(7, { ...changing([63, 84, 113], 'ABA'), moved: [-3.042, -4.506] }),
              fill(skin),
              at(43.904, 12.377),
            ),
          ],
        },
      ],
      together: [
        group('G', open(2), stroke([0.298, 0.239, 0.298], 5.429, { lc: 1, lj: 1, ml: 10 }), at(246.13, 97.103)),
        group('G', open(2), fill(WHITE), at(246.13, 88.862)),
        group('G', open(2), stroke([0.354, 0.208, 0.098], 8, { lc: 1, lj: 1, ml: 10 }), at(21.29, 94.06)),
        group('G', open(2), fill(WHITE), at(21.29, 87.34)),
        group('G', closed(10), fill(WHITE), at(206.623, 105.827)),
        group('G', closed(6), fill([1, 0.867, 0.333]), at(134.769, 81.123)),
      ],
    },
  }
})()

/** @type {Shapes} */
const emoji1 = (() => {
  const anchor = [-32, 44, 0]
  const streak = group(
    'S',
    open(3, { ...changing([31, 33, 34, 35, 40, 42], '??????'), same: 'streak' }),
    stroke([0.811, 0.91, 0.944], 8, { lj: 1, ml: 4, o: 78 }),
    place({
      p: [-33.535, 55.758], a: [-35.899, 54.737], r: -2.09, o: moments([[32, 0], [33, 100], [41, 100], [42, 0]]),
    }),
  )
  /** @type {Transform[]} */
  const streaks = [
    { o: 68, r: -85.891, p: [248.093, 312.161, 0], s: [-82.649, 90.505, 100] },
    { o: 68, r: 81.679, p: [224.216, 317.822, 0], s: [74.827, 75.47, 100] },
    { o: 68, r: 49.35, p: [202.998, 260.43, 0], s: [-74.236, 74.677, 100] },
    { r: 9.278, p: [198.009, 281.825, 0], s: [-74.236, 74.677, 100] },
    { r: -38.422, p: [236.915, 308.012, 0], s: [-102.857, 103.468, 100] },
    { r: 131.381, p: [228.491, 295.326, 0] },
    { r: 41.602, p: [225.301, 311.472, 0] },
    { p: [224, 300, 0] },
  ]
  return {
    form: 'shapes', v: '5.5.2', fr: 60, op: 42, nm: 'C', assets: 1, names: { sh: 'P' },
    comp_0: {
      others: 4,
      layers: [
        ...streaks.map((ks, index) => ({
          ty: SHAPE, ind: index + 1, nm: 'S', ip: 0, op: 180, st: 0, ks: { a: anchor, ...ks }, shapes: [streak],
        })),
        { ty: SHAPE, ind: 9, nm: 'S', parent: 11, ip: 23, op: 26, st: 14, ks: {}, shapes: [] },
        {
          ty: SHAPE, ind: 10, nm: 'S', parent: 11, ip: 5, op: 12, st: 0, ks: {},
          shapes: [
            group('S', open(17, changing([5, 6, 7, 8, 9, 10, 11], '???????')), stroke([0.537, 0.22, 0.18], 5), place()),
          ],
        },
      ],
    },
  }
})()

/** @type {Shapes} */
const emoji2 = (() => {
  const always = { ip: 0, op: 180, st: 0 }
  const times = [0, 16, 96, 111]
  const there = changing(times, 'ABBA')
  /** Moves from `rest` to `away` and back. @param {Value} rest @param {Value} away */
  const move = (rest, away = rest) =>
    moments([[0, rest], [16, away], [96, away], [111, rest]])
  /** @param {number[]} rest @param {number[]} away @param {number[]} size */
  const wide = (rest, away, size) =>
    place({
      a: rest, p: move(rest, away), s: move([100, 100], size), r: move(0), o: move(100), sk: move(0), sa: move(0),
    })
  const cream = [0.918, 0.827, 0.608]
  const brown = [0.537, 0.451, 0.392]
  const rose = [0.808, 0.439, 0.42]
  const umber = [0.298, 0.251, 0.22]
  const lash = stroke([0.149, 0.125, 0.086], 4)
  const corner = fill([0.537, 0.2, 0.161])
  const fold = stroke([0.447, 0.208, 0.208], 5)
  const lid = fill([0.667, 0.353, 0.302])
  const rim = stroke([0.4, 0.298, 0.275], 4.5)
  const ball = fill([0.867, 0.843, 0.843])
  /**
   * The parts of a pupil from top to bottom, each with its name and position.
   * @param {[string, number, number][]} parts @param {Place} end
   */
  const pupil = (parts, end) => {
    const drawings = [
      [closed(6), fill([0.498, 0.282, 0.231])], [closed(5), fill(WHITE)], [circle(4.709), fill([0.078, 0.051, 0.043])],
      [circle(9.995), fill([0.259, 0.188, 0.169])],
    ]
    return [...parts.map(([name, x, y], index) => group(name, ...(drawings[index] ?? []), at(x, y))), end]
  }
  return {
    form: 'shapes', v: '5.5.2', fr: 60, op: 155, nm: 'C', assets: 1,
    root: {
      whole: true,
      layers: [
        {
          ty: SHAPE, ind: 1, nm: 'S', td: 1, ...always, ks: { p: [256, 256, 0] },
          // The lower edge is a curve from (-10, 472) through (265, 511) to (512, 491).
          shapes: [group('S', closed(5, { box: [-305, -273, 260, 255] }), fill([0.294, 0.11, 0.078]), place())],
        },
        {
          ty: PRECOMPOSITION, ind: 2, nm: 'o', tt: 1, refId: 'comp_0', w: 512, h: 512, ...always,
          ks: { p: [254, 257, 0], a: [256, 256, 0] },
        },
      ],
    },
    comp_0: {
      others: 5,
      layers: [
        {
          ty: SHAPE, ind: 2, nm: 'g', parent: 9, ...always, ks: { p: [245.309, 210.088, 0], a: [245.309, 212.088, 0] },
          shapes: [
            group('G', open(3), stroke(cream, 5), at(250.944, 195.605)),
            group('G', open(3), stroke(cream, 5), at(168.486, 193.471)),
            group('G', open(3), stroke(cream, 5), at(335.048, 223.178)),
            group('G', closed(4), fill(brown), at(347.081, 199.551)),
            group('G', closed(4), fill(brown), at(151.068, 202.331)),
            group('G', closed(6), fill([0.808, 0.698, 0.624]), at(252.528, 184.76)),
            group('G', closed(7), fill(WHITE), at(298.235, 231.778, { o: 44 })),
            group('G', closed(6), fill(WHITE), at(209.484, 223.973, { o: 43 })),
            group('G', closed(6), fill(umber), at(356.273, 199.947)),
            group('G', closed(8), fill(umber), at(139.657, 202.282)),
            group('G', closed(8), fill(brown), at(250.596, 196.161)),
            group('G', open(5), stroke(brown, 5), at(251.201, 192.886)),
            group('G', closed(7), stroke(brown, 5), at(303.381, 214.519)),
            group('G', closed(6), stroke(brown, 5), at(198.392, 214.679)),
            group('G', closed(6), fill(rose), at(248.82, 189.093)),
            group('G', closed(8), fill(rose), at(250.412, 207.434)),
          ],
        },
        {
          ty: SHAPE, ind: 3, nm: 'b', parent: 4, ...always, ks: { p: [250.969, 189.711, 0], a: [250.969, 189.711, 0] },
          shapes: [
            group('G', closed(9, { same: 'brow' }), fill([0.408, 0.275, 0.259]), at(299.491, 188.934)),
            group('G', closed(9, { mirrors: 'brow' }), fill([0.408, 0.275, 0.259]), at(202.446, 190.75)),
          ],
        },
        {
          ty: SHAPE, ind: 4, nm: 'e', parent: 9, ...always,
          ks: {
            a: [251.915, 203.894, 0], p: move([251.915, 202.894, 0], [251.915, 200.894, 0]), o: move(100), r: move(0),
            s: move([100, 100, 100]),
          },
          shapes: [
            group(
              '1',
              group('1', open(4, there), lash, at(201.237, 198.936)),
              group('2', closed(5, there), corner, at(223.814, 209.862)),
              group('3', open(4), fold, at(203.572, 199.33)),
              group(
                '0',
                ...pupil(
                  [['1', 198.726, 211.478], ['2', 205.705, 205.46], ['3', 202.262, 206.486], ['4', 202.183, 206.951]],
                  wide([202.183, 206.951], [201.345, 209.765], [102.727, 100.246]),
                ),
              ),
              group('4', closed(6, there), rim, ball, at(202.492, 204.495)),
              group('5', closed(7), lid, at(199.544, 196.377)),
              group('6', closed(7), fill(rose), at(199.181, 203.142)),
              wide([199.8, 204.127], [200.592, 205.098], [103.254, 102.849]),
            ),
            group(
              '2',
              group('G', open(4, there), lash, at(301.164, 201.405)),
              group('G', closed(5, there), corner, at(276.281, 210.316)),
              group('G', open(4), fold, at(298.999, 200.348)),
              group('G', closed(7), lid, at(300.146, 196.541)),
              group(
                '2',
                ...pupil(
                  [['2', 294.415, 213.294], ['3', 301.393, 207.276], ['4', 297.95, 208.301], ['5', 297.871, 208.767]],
                  wide([297.871, 208.767], [300.619, 209.309], [106.384, 100.982]),
                ),
              ),
              group('G', closed(6, there), rim, ball, at(298.575, 207.513)),
              group('G', closed(7), fill(rose), at(301.816, 203.142)),
              wide([301.146, 203.894], [301.644, 207.304], [101.201, 104.387]),
            ),
          ],
        },
      ],
    },
  }
})()

/** @type {Shapes} */
const emoji3 = (() => {
  const always = { ip: 0, op: 160, st: 0 }
  const blue = [0.063, 0.349, 0.608]
  const sky = fill([0.255, 0.745, 0.898])
  const ink = [0.239, 0.082, 0.043]
  const hair = fill([0.643, 0.278, 0.153])
  const thin = 6.312
  /** The second drop repeats the first one, `late` frames later. @param {number} late */
  const drop = (late) => [
    // This group has no path, so it draws nothing.
    group('S', stroke(blue, 7.405, { lc: 1, lj: 1, ml: 4 }), sky, place()),
    group(
      'G',
      closed(4, changing([late, 22 + late], '??')),
      stroke(blue, 7.405, { lc: 1, lj: 1, ml: 10 }),
      sky,
      place({
        a: [49, -193],
        p: moments([
          [late, [49, -193]], [22 + late, [63.13, -141.434]], [29 + late, [60.818, -37.645]],
          [35 + late, [59.733, 99.269]],
        ]),
        s: moments([[late, [30, 30]], [22 + late, [70, 70]], [35 + late, [30, 30]]]),
        r: moments([[late, -13], [22 + late, 2.914], [35 + late, 9]]), o: moments([[29 + late, 100], [37 + late, 51]]),
      }),
    ),
  ]
  const falls = { r: -14.511, a: [67, -176, 0], s: [92.919, 93.081, 100] }
  /** @type {Ease[]} */
  const beat = [[0.78, 0, 0.86, 1], [0.07, 0, 0.07, 1], [0.79, 0, 0.667, 1]]
  /** @param {number} x @param {number} y */
  const slides = (x, y) => ({
    a: [x, y, 0],
    p: moments(
      [[0, [x, y, 0]], [13, [x, y, 0]], [60, [x + 10.154, y - 1.651, 0]], [89, [x, y, 0]]],
      [0.78, 0.78, 0.86, 0.86], [0.07, 0, 0.07, 1], [0.79, 0, 0.667, 1],
    ),
  })
  const shows = moments([[13, 0], [15, 100], [89, 100], [91, 0]])
  /** @param {string} outlines */
  const speaks = (outlines) => changing([0, 13, 60, 89], outlines, ...beat)
  return {
    form: 'shapes', v: '5.5.2', fr: 60, op: 160, nm: 'm', assets: 1,
    comp_0: {
      whole: true,
      layers: [
        {
          ty: SHAPE, ind: 1, nm: 'd', ip: 0, op: 36, st: -31, ks: { p: [320.107, 85.653, 0], ...falls },
          shapes: drop(0),
        },
        {
          ty: SHAPE, ind: 2, nm: 'd', ip: 11, op: 47, st: -20, ks: { p: [341.511, 77.233, 0], ...falls },
          shapes: drop(11),
        },
      ],
    },
    root: {
      layers: [
        {
          ty: PRECOMPOSITION, ind: 1, nm: 'd', refId: 'comp_0', w: 512, h: 512, ip: 35, op: 82, st: 35,
          ks: { r: 11, p: [336, 113, 0], a: [324, 98, 0] },
        },
        {
          ty: SHAPE, ind: 2, nm: 'e', parent: 14, ...always, ks: slides(-131, -122),
          shapes: [
            group('G', open(2, { same: 'brow' }), stroke(ink, 12.624), place({ p: [-176, -123], a: [-176, -123] })),
            group('G', open(2, { same: 'brow' }), stroke(ink, 12.624), place({ p: [-91, -125], a: [-91, -125] })),
          ],
        },
        {
          ty: SHAPE, ind: 3, nm: 'e', parent: 14, ...always, ks: slides(34, -33),
          shapes: [
            group('G', closed(3), fill([0.929, 0.478, 0.42]), place()),
            group('G', open(3), stroke(ink, thin), place()),
            group('G', closed(3), fill([0.749, 0.345, 0.204]), place()),
            group('G', closed(3), hair, place()),
          ],
        },
        {
          ty: SHAPE, ind: 4, nm: 'h', parent: 14, ...always,
          ks: {
            ...slides(-107, -189),
            r: moments(
              [[0, 0], [12, 7], [60, 0], [89, 0], [108, 0], [131, 4], [151, 0]],
              SOFT, SOFT, [0.333, 0, 0.833, 1], [0.167, 0, 0.667, 1], SOFT, SOFT,
            ),
          },
          shapes: [group('G', open(5), stroke(ink, thin), hair, place())],
        },
        {
          ty: SHAPE, ind: 5, nm: 'e', parent: 14, ...always, ks: slides(-93, -59),
          shapes: [
            group('G', closed(4), stroke(ink, thin, { lc: 1, lj: 1, ml: 10 }), place()),
            group(
              'a',
              group('G', closed(4), fill(WHITE), place()),
              group('G', closed(4), fill([0.125, 0.176, 0.012]), place()),
              place({
                a: [-81, -59],
                p: moments([
                  [8, [-97, -58]], [21, [-81, -59]], [60, [-81, -59]], [82, [-97, -58]], [113.576, [-97, -58]],
                  [127, [-81, -59]], [142.424, [-81, -59]], [153, [-97, -58]],
                ]),
              }),
            ),
            group('G', group('G', closed(4), fill(WHITE), place()), place()),
          ],
        },
        {
          ty: SHAPE, ind: 6, nm: 'n', parent: 14, ...always, ks: slides(-178, 5),
          shapes: [
            group('G', closed(4), stroke([0.176, 0.02, 0.02], thin), place()),
            group('G', closed(3), fill([0.718, 0.275, 0.275]), place()),
            group('G', closed(4), fill([0.408, 0.071, 0.071]), place()),
          ],
        },
        {
          ty: SHAPE, ind: 7, nm: 'm', parent: 8, ...always, ks: { p: [-104, -4, 0], a: [-104, -4, 0] },
          shapes: [
            group('G', open(2, speaks('AABA')), stroke([0.549, 0.22, 0.157], thin), place()),
            // Outline B differs from A only in the tangents of the fifth vertex.
            group('G', open(6, speaks('ABCA')), stroke([0.549, 0.22, 0.157], thin, { lj: 1, ml: 10 }), place()),
            group(
              'G',
              closed(2, changing([13, 60, 89], 'ABA', [0.067, 0, 0, 1], [0.79, 0, 0.676, 1])),
              fill([0.576, 0.31, 0.165]),
              place({ o: shows }),
            ),
            group(
              'G',
              group('G', closed(3, speaks('AABA')), fill([1, 0.839, 0.733]), place()),
              group('G', closed(7, speaks('ABCA')), fill([1, 0.718, 0.561]), place()),
              place(),
            ),
            group(
              'G',
              closed(2, changing([13, 60, 89], 'ABA', [0.076, 0, 0.064, 1], [0.798, 0, 0.667, 1])),
              fill([0.576, 0.31, 0.165]),
              place({ o: shows }),
            ),
          ],
        },
      ],
    },
  }
})()

/** The layers and groups are named with Cyrillic letters. @type {Shapes} */
const emoji4 = (() => {
  const grey = [0.612, 0.51, 0.557]
  const pale = [0.925, 0.882, 0.882]
  const mauve = [0.635, 0.537, 0.584]
  const navy = [0.165, 0.247, 0.494]
  const sky = [0.443, 0.725, 0.847]
  const blue = [0.243, 0.569, 0.804]
  /** @param {Path} drawing @param {number[]} colour */
  const line = (drawing, colour) => group('Г', drawing, stroke(colour, 3.5), ANYWHERE)
  /** @param {number} n @param {number[]} colour */
  const area = (n, colour) => group('Г', closed(n), { ty: 'mm' }, fill(colour), ANYWHERE)
  /** @param {string} nm @param {number} n */
  const finger = (nm, n) => group(nm, line(open(6), navy), area(n, sky), area(7, blue), UNMOVED)
  /** @type {Ease} */ const LATE = [0.333, 0, 0.667, 0.8]
  /** @param {Value[]} values @param {(Ease | Ease[])[]} eases */
  const swing = (values, ...eases) =>
    moments([-1, 17, 47, 60].map((time, index) => [time, values[index] ?? 0]), ...eases)
  const steady = swing([[100, 100], [100, 100], [100, 100], [100, 100]], SOFT, SOFT, SOFT)
  return {
    form: 'shapes', v: '5.5.2', fr: 30, op: 60, nm: 'К', assets: 0,
    names: { sh: 'К', st: 'О', mm: 'О', fl: 'З', tr: 'П' },
    root: {
      whole: true,
      layers: [
        {
          ty: SHAPE, ind: 1, nm: 'К', ip: -2, op: 61, st: -1, more: true,
          ks: { o: 100, r: 0, p: [256, 256, 0], a: [256, 256, 0], s: [100, 100, 100] },
          shapes: [
            {
              ...group(
                'Г',
                group(
                  'р',
                  group('Г', line(closed(4), grey), area(4, WHITE), area(4, pale), UNMOVED),
                  group(
                    'Г',
                    area(14, mauve),
                    area(14, mauve),
                    area(17, WHITE),
                    line(closed(17), grey),
                    area(17, pale),
                    UNMOVED,
                  ),
                  place({
                    a: [322.596, 411.015],
                    p: curved(
                      swing(
                        [[322.596, 411.015], [309.596, 397.015], [326.596, 415.015], [322.712, 411.132]],
                        SOFT, SOFT, LATE,
                      ),
                      [
                        [[-2.167, -2.333], [-0.667, -0.667]], [[0.667, 0.667], [-2.167, -2.333]],
                        [[2.07, 2.23], [1.024, 1.037]],
                      ],
                    ),
                    r: swing([0, 6.931, -1.699, -0.04], SOFT, SOFT, LATE), s: steady,
                  }),
                ),
                group(
                  'л',
                  group(
                    'Г',
                    finger('1', 8),
                    finger('2', 6),
                    finger('3', 6),
                    finger('4', 6),
                    place({
                      a: [272.729, 228.244],
                      p: curved(
                        swing(
                          [[272.729, 228.244], [280.13, 231.444], [272.729, 228.244], [272.729, 228.244]],
                          SOFT, SOFT, STILL,
                        ),
                        [[[1.233, 0.533], [0, 0]], [[0, 0], [0, 0]], [[0, 0], [0, 0]]],
                      ),
                      r: swing([0, 10.794, 0.106, 0.002], SOFT, SOFT, LATE),
                      s: swing([[100, 100], [96.529, 100], [100, 94.873], [100, 99.881]], SOFT, SOFT, [SOFT, LATE]),
                    }),
                  ),
                  group(
                    'л',
                    line(closed(9), navy),
                    area(9, sky),
                    area(9, blue),
                    place({ p: [269.68, 282.202], a: [269.68, 282.202] }),
                  ),
                  group(
                    'п',
                    line(closed(12), navy),
                    area(12, blue),
                    place({
                      a: [302.504, 264.435],
                      p: curved(
                        swing(
                          [[302.504, 264.435], [307.586, 269.402], [300.96, 267.916], [302.461, 264.518]],
                          SOFT, SOFT, LATE,
                        ),
                        [
                          [[0.847, 0.828], [0.257, -0.58]], [[-0.257, 0.58], [0.847, 0.828]],
                          [[-0.811, -0.792], [-0.392, 0.673]],
                        ],
                      ),
                      r: swing([0, 10.083, -5.097, -0.119], SOFT, SOFT, LATE), s: steady,
                    }),
                  ),
                  place({
                    a: [273.003, 323.474],
                    p: curved(
                      swing(
                        [[274.003, 323.474], [274.003, 301.474], [273.003, 327.974], [273.975, 323.624]],
                        SOFT, SOFT, LATE,
                      ),
                      [[[0, -3.667], [0.167, -0.75]], [[-0.167, 0.75], [0, -3.667]], [[0, 3.492], [-0.216, 1.28]]],
                    ),
                    r: swing([0, 6.364, -0.714, -0.017], SOFT, SOFT, LATE), s: steady,
                  }),
                ),
              ),
              more: true,
            },
          ],
        },
      ],
    },
  }
})()

/**
 * Returns `shows` for pairs of layers of which each shows the other one's image.
 * @param {[number, number][]} pairs @returns {Record<number, number>}
 */
const swapped = (...pairs) =>
  Object.fromEntries(pairs.flatMap(([one, other]) => [[one, other], [other, one]]))

// ---------------------------------------------------------------------------------------------------------------
// Thrown objects

/** @type {Shapes} */
const thrown0 = (() => {
  const always = { ip: 0, op: 300, st: 0 }
  const yellow = [1, 0.965, 0]
  const metal = fill([0.537, 0.518, 0.549])
  /** @type {Ease} */ const FAST = [0.333, 0, 0.067, 1]
  /** @type {Ease} */ const GOES = [0.783, 0, 0.833, 0.833]
  /** @type {Ease} */ const SNAPS = [0.783, 0, 0.124, 1]
  /** @param {number} from @param {Property} w @param {Partial<Stroke>} ends */
  const ring = (from, w, ends = {}) =>
    group(
      'E',
      closed(4, { ...changing([from, 125], 'AB', FAST), circle: { at: [0, 10], radii: [15.68, 226] } }),
      stroke(yellow, w, ends),
      at(17, -82),
    )
  const flash = moments([[100, 0], [108.57, 100], [116.766, 0]], FAST, SNAPS)
  const star = { ...changing([100, 108.57, 117.223], 'ABA', FAST, [0.783, 0, 0.667, 1]), straight: true }
  const beats = [60, 100, 107, 113, 138]
  /** @type {Ease[]} */
  const pace = [[0.167, 0, 0.37, 1], [0.63, 0, 0.37, 1], [0.39, 0, 0.37, 1], [0.39, 0, 0.37, 1]]
  const body = changing(beats, 'ABCCA', ...pace)
  /** @param {number[]} widths */
  const width = (...widths) =>
    moments(
      beats.map((time, index) => [time, widths[index] ?? 0]),
      [0.167, 0, 0.37, 1], [0.63, 0, 0.37, 1], [0.423, 0, 0.37, 1], [0.39, 0, 0.37, 1],
    )
  const inner = {
    ...body, same: 'inner',
    sizes: [[75.818, 156.904], null, [85.934, 115.828], [85.934, 115.828], [75.818, 156.904]],
  }
  const outer = {
    ...body, sizes: [[109.618, 189.888], null, [109.618, 137.574], [109.618, 137.574], [109.618, 189.888]],
  }
  return {
    form: 'shapes', v: '5.5.2.2', fr: 60, op: 180, nm: '0', assets: 2, moreAssets: true,
    names: { sh: 'P', fl: 'F', st: 'S', tr: 'T', tm: 'T' }, comp_1: { layers: [] },
    comp_0: {
      layers: [
        {
          ty: PRECOMPOSITION, ind: 1, nm: 'w', refId: 'comp_1', w: 512, h: 512, ...always,
          ks: {
            p: [256, 256, 0], a: [256, 256, 0], o: moments([[177, 100], [185, 0]], SOFT),
            s: moments([[111, [100, 100, 100]], [177, [110, 110, 100]]]),
          },
        },
        {
          ty: SHAPE, ind: 2, nm: 'S', ...always,
          ks: { p: [256, 256, 0], o: moments([[111, 0], [121, 77], [177, 77], [185, 0]], SOFT) },
          shapes: [group('R', closed(8, { box: [-252.9, -255.1, 247.1, 251.6] }), fill(BLACK), at(2.705, 2.748))],
        },
        {
          ty: SHAPE, ind: 3, nm: 'S', ...always, ks: { p: [273, 174, 0], a: [17, -82, 0] },
          shapes: [
            ring(105.953, moments([[101.191, 0], [108.334, 20], [113.096, 0]], FAST, GOES), { lc: 1, lj: 1, ml: 4 }),
          ],
        },
        {
          ty: SHAPE, ind: 4, nm: 'S', ...always, ks: { p: [273, 174, 0], a: [17, -82, 0] },
          shapes: [
            ring(101.191, moments([[101.191, 0], [105.953, 20], [116.668, 0]], FAST, GOES)),
            trim(
              moments([[110.715, 0], [111.904, 7], [115.477, 9]]),
              moments([[110.715, 100], [111.904, 94], [115.477, 91]]),
            ),
          ],
        },
        {
          ty: SHAPE, ind: 5, nm: 'S', parent: 6, ...always,
          ks: { p: [68.75, -73.25, 0], a: [68.75, -73.25, 0], o: flash },
          shapes: [group('S', closed(12, star), fill(WHITE), place())],
        },
        {
          ty: SHAPE, ind: 6, nm: 'S', ...always,
          ks: {
            p: [273.75, 184.75, 0], a: [68.75, -73.25, 0], o: flash,
            s: moments(
              [[100, [0, 0, 100]], [108.57, [287.879, 287.879, 100]], [130, [0, 0, 100]]], [FAST, FAST, SOFT],
              [SNAPS, SNAPS, SOFT],
            ),
          },
          // Starts and ends with the outline of the white star, and has longer points in between.
          shapes: [group('S', closed(12, star), stroke([0.921, 0.479, 0], 3), fill([1, 0.963, 0]), place())],
        },
        {
          ty: SHAPE, ind: 7, nm: 'L', parent: 14, ...always,
          ks: {
            a: [116.093, 129.297, 0],
            p: moments(
              [
                [60, [-55.193, -74.121, 0]], [100, [64.307, -74.121, 0]], [107, [24.807, -114.121, 0]],
                [113, [24.807, -114.121, 0]], [138, [-55.193, -74.121, 0]],
              ],
              [0.167, 0, 0.37, 1], [0.63, 0, 0.37, 1], [0.423, 0.423, 0.37, 0.37], [0.39, 0, 0.37, 1],
            ),
          },
          shapes: [
            group(
              'G',
              closed(4, { ...body, sizes: [[58, 66], null, null, null, [58, 66]] }),
              stroke(BLACK, width(10, 4, 5.333, 5.333, 10)),
              fill(BLACK),
              at(111.782, 120.891),
            ),
            group(
              'G',
              closed(10, inner),
              trim(
                moments([[71, 0], [86.842, 30], [98, 95], [120, 80], [125.898, 30]]),
                moments([[71, 0], [86.842, 0], [98, 95], [120, 80], [125.898, 0], [133, 0]]),
              ),
              stroke(WHITE, width(16, 12, 10.667, 10.667, 16)),
              at(116.093, 129.297),
            ),
            group(
              'G',
              closed(10, inner),
              stroke([0.702, 0.702, 0.702], width(16, 12, 10.667, 10.667, 16)),
              metal,
              at(116.093, 129.297),
            ),
            group(
              'G',
              closed(8, outer),
              stroke([0.255, 0.239, 0.267], width(16, 8, 10.667, 10.667, 16)),
              metal,
              at(116.093, 129.297),
            ),
          ],
        },
      ],
    },
  }
})()

/** @type {Shapes} */
const thrown1 = (() => {
  const middle = [254.23, 254.478, 0]
  /** @type {Ease} */ const LANDS = [0.167, 0.167, 0.667, 1]
  /** @type {Ease} */ const LEAVES = [0.333, 0, 0.833, 0.833]
  /** @type {Ease} */ const SHUTS = [0.167, 0, 0.833, 0.833]
  const steps = [83, 103, 123, 143, 163, 183, 203]
  const eye = closed(5, {
    ...changing(
      [...steps, 210, 216, 223, 229],
      'ABCBCBADADA',
      SOFT, SOFT, SOFT, SOFT, SOFT, SOFT, SHUTS, LANDS, SHUTS, LANDS,
    ),
    straight: true,
  })
  /** @param {number[][]} points */
  const slide = (points) =>
    moments([60, 91, 163, 203].map((time, index) => [time, points[index] ?? []]), SOFT)
  return {
    form: 'shapes', v: '5.5.2', fr: 60, op: 180, nm: '1', assets: 1, names: { sh: 'P', fl: 'F', tr: 'T' },
    comp_0: {
      layers: [
        {
          ty: SHAPE, ind: 1, nm: 'h', parent: 3, ip: 109, op: 184, st: 0, ks: { p: [-3, 42, 0], a: [-3, 42, 0] },
          shapes: [
            group(
              'G',
              closed(3, changing([98, 125, 134, 171, 178, 189], 'ABCCBA')),
              linear(
                'h',
                [-27.895, 23.995], [-24.195, 38.226],
                [0, 0.937, 0.643, 0.557, 0.5, 0.871, 0.579, 0.493, 1, 0.804, 0.514, 0.429, 0, 0, 0.5, 0.5, 1, 1],
              ),
              place(),
            ),
          ],
        },
        {
          ty: SHAPE, ind: 2, nm: 'b', parent: 15, td: 1, ip: 0, op: 300, st: 0, ks: { p: middle, a: middle },
          shapes: [group('G', closed(5), fill(BLACK), at(254.23, 411.285))],
        },
        {
          ty: SHAPE, ind: 3, nm: 'h', tt: 1, ip: 97, op: 189, st: 0,
          ks: {
            a: [-3, 42, 0], s: [-132.912, 132.912, 100],
            r: moments([[98, 32.106], [121, 2.759], [131, 17.8], [170, 17.8], [177, 2.759], [189, 32.106]], SOFT),
            p: moments(
              [
                [98, [275.485, 555.462, 0]], [124, [291.485, 410.462, 0]], [176, [291.485, 410.462, 0]],
                [189, [275.485, 555.462, 0]],
              ],
              LANDS, STILL, LEAVES,
            ),
          },
          shapes: [
            group(
              'G',
              closed(15, changing([98, 125, 134, 171, 178, 189], 'ABCCBC', EVEN, LANDS, SOFT, LEAVES, EVEN)),
              {
                ty: 'gf', nm: 'h', t: 2, s: [15.618, -13.968], e: [-2.876, 70.734], h: 0, a: 0,
                k: [0.626, 1, 0.784, 0.702, 0.688, 0.969, 0.714, 0.629, 0.749, 0.937, 0.643, 0.557],
              },
              place(),
            ),
          ],
        },
        {
          ty: SHAPE, ind: 4, nm: 'b', parent: 15, ip: 98, op: 190, st: 0, ks: { p: middle, a: middle },
          shapes: [
            group(
              'G',
              closed(4, changing([104, 124, 176, 186], 'ABCA', LANDS, SOFT, LEAVES)),
              linear(
                'a',
                [11.708, -19.738], [-2.066, 149.305], [0, 0.149, 0.212, 0.216, 0.5, 0.075, 0.106, 0.108, 1, 0, 0, 0],
              ),
              at(254.23, 411.285),
            ),
          ],
        },
        {
          ty: SHAPE, ind: 5, nm: 'e', parent: 13, ip: 0, op: 300, st: 0,
          ks: { p: [0.875, -48.993, 0], a: [254.628, 152.601, 0] },
          shapes: [
            group('G', eye, fill(BLACK), at(311.061, 152.601)),
            group('G', eye, fill(BLACK), at(198.8, 153.101)),
          ],
        },
        {
          ty: SHAPE, ind: 6, nm: 'l', parent: 7, ip: 0, op: 300, st: 0, ks: { p: [254.56, 260.198, 0] },
          shapes: [
            group(
              'G',
              closed(5, { ...changing(steps, 'ABCBCBA', SOFT), straight: true }),
              linear(
                'l',
                slide([[95.268, 247.209], [91.113, -66.502], [91.113, -66.502], [93.942, 185.949]]),
                slide([[99.751, 71.604], [92.458, -123.253], [92.458, -123.253], [99.751, 71.604]]),
                [0.352, 0.208, 0.329, 0.333, 0.617, 0.139, 0.222, 0.225, 0.881, 0.071, 0.114, 0.118],
              ),
              place(),
            ),
          ],
        },
      ],
    },
  }
})()

/** @type {Shapes} */
const thrown2 = (() => {
  const heart = [group('S', closed(6, { same: 'heart' }), fill([0.921, 0.387, 0.382]), place())]
  const ink = [0.157, 0.09, 0.09]
  /**
   * A heart that flies away. `frames` are its keyframes in order.
   * @param {number} ind @param {number} st @param {number[]} frames @returns {Layer}
   */
  const flies = (ind, st, [a = 0, b = 0, c = 0, d = 0, e = 0, f = 0, g = 0, h = 0]) => ({
    ty: SHAPE,
    ind,
    nm: 'S', parent: 1, ip: st, op: st + 180,
    st,
    shapes: heart,
    ks: {
      o: moments([[a, 0], [b, 100], [c, 100], [g, 100], [h, 0]]),
      r: moments([[b, 0], [c, 0], [d, 28.225], [e, -17.078]]),
      p: curved(
        moments([
          [b, [-160.38, -65.099, 0]], [c, [-268.521, -155.225, 0]], [d, [-254.732, -241.254, 0]],
          [f, [-226.254, -302.563, 0]], [h, [-255.831, -350.451, 0]],
        ]),
        [
          [[0, 0, 0], [15.725, 29.359, 0]], [[-15.725, -29.359, 0], [-7.045, 24.556, 0]],
          [[7.045, -24.556, 0], [0, 0, 0]], [[0, 0, 0], [0, 0, 0]],
        ],
      ),
      s: moments([
        [b, [43.447, 43.447, 100]], [c, [149.175, 149.175, 100]], [d, [119.307, 119.307, 100]],
        [f, [67.731, 63.94, 100]],
      ]),
    },
  })
  const winks = changing([59, 77, 111, 123], 'ABBA')
  return {
    form: 'shapes', v: '5.5.2', fr: 60, op: 123, nm: 'C', assets: 1, names: { sh: 'P', fl: 'F', st: 'S', tr: 'T' },
    comp_0: {
      layers: [
        { ty: NULL, ind: 1, nm: 'N', ip: 0, op: 180, st: 0, ks: { o: 0, p: [225, 272, 0], s: [71, 71, 100] } },
        flies(2, 27, [91.447, 92.389, 103.689, 113.107, 119.699, 121.584, 126.059, 127]),
        flies(3, 8, [76.781, 77.723, 89.023, 98.441, 105.033, 106.918, 115.391, 116.334]),
        {
          ty: SHAPE, ind: 4, nm: 'S', ip: 0, op: 180, st: 0, shapes: heart,
          ks: {
            o: moments([[67.021, 0], [68.242, 100], [82.881, 100], [104.842, 100], [106.061, 0]]),
            r: moments([[68.242, 0], [82.881, 0], [95.082, 28.225], [103.623, -17.078]]),
            p: curved(
              moments([[68.242, [109, 224, 0]], [82.881, [41, 105, 0]], [95.082, [90, 57, 0]], [106.061, [72, 14, 0]]]),
              [
                [[0, 0, 0], [3.167, 27.833, 0]], [[-3.167, -27.833, 0], [-5.167, 15.167, 0]],
                [[5.167, -15.167, 0], [0, 0, 0]],
              ],
            ),
            s: moments([
              [68.242, [43.447, 43.447, 100]], [82.881, [127.307, 127.307, 100]], [95.082, [90.307, 90.307, 100]],
              [106.061, [48.731, 46.004, 100]],
            ]),
          },
        },
        {
          ty: SHAPE, ind: 5, nm: 'e', parent: 10, ip: 0, op: 180, st: 0,
          ks: { p: [108.772, 28.654, 0], a: [46.84, 29.262, 0] },
          shapes: [
            group('G', open(4, winks), stroke([0.137, 0.059, 0.055], 4.153), at(35.681, 19.88)),
            group('G', closed(8), fill([0.518, 0.388, 0.388]), at(33.296, 10.972)),
            group('G', open(2, { same: 'corner' }), stroke(ink, 4.153), at(11.062, 28.851)),
            group('G', open(2, { same: 'corner' }), fill(WHITE), at(11.062, 28.851)),
            group('G', closed(4), fill(WHITE), at(49.418, 29.672)),
            group('G', closed(4), fill(WHITE), at(35.947, 29.893)),
            group('G', closed(5), fill([0.086, 0.047, 0.047]), at(46.165, 29.056)),
            group('G', closed(5, winks), stroke(ink, 5.191), fill(WHITE), at(36.468, 27.847)),
            group('G', closed(6, winks), fill(ink), at(60.397, 33.266)),
            group('G', closed(6), fill([0.647, 0.498, 0.498]), at(20.108, 37.317)),
            group('G', closed(5), fill([0.239, 0.122, 0.122]), at(30.188, 39.191)),
            group('G', closed(5), fill([0.576, 0.439, 0.439]), at(21.544, 20.584)),
            group(
              'G',
              closed(7, changing([60, 79, 109, 123], 'ABBA')),
              fill([0.318, 0.18, 0.18], 72),
              at(65.128, 42.238),
            ),
          ],
        },
      ],
    },
  }
})()

/** @type {Shapes} */
const thrown3 = (() => {
  const navy = [0.012, 0.106, 0.384]
  const rim = stroke([0.094, 0.478, 0.745], 4, { lj: 1, ml: 4 })
  const mark = group(undefined, open(2), stroke(navy, 4, { lj: 1, ml: 4 }), place())
  /** @param {Value} rest @param {Value} away */
  const turn = (rest, away) =>
    moments([[7, rest], [98, away], [101, rest]])
  const ofL = [2, 5, 11, 13, 19, 21, 27, 29, 35, 37, 43, 45, 51, 53, 59, 61, 67, 69, 96, 97, 99, 101]
  const ofR = [7, 11, 17, 19, 25, 27, 33, 35, 41, 43, 49, 51, 57, 59, 65, 67, 73, 75, 96, 97, 98, 101]
  const ofM = [
    7, 9, 11, 13, 17, 19, 21, 25, 27, 29, 33, 35, 37, 41, 43, 45, 49, 51, 53, 57, 59, 61, 65, 67, 69, 72, 96, 99, 100,
    101, 102,
    ...Array.from({ length: 20 }, (_, index) => 107 + 3 * index),
  ]
  return {
    form: 'shapes', v: '5.5.2', fr: 60, op: 180, nm: 'C', assets: 1,
    comp_0: {
      layers: [
        {
          ty: SHAPE, ind: 1, nm: 'S', ip: 101, op: 360, st: 0, ks: { o: 30, p: [256, 256, 0] },
          shapes: [mark, mark, mark, trim(0, moments([[101, 100], [179, 0]]))],
        },
        {
          ty: NULL, ind: 2, nm: 'N', parent: 16, ip: 0, op: 360, st: 0,
          ks: { o: 0, p: [83.183, -50.473, 0], a: [50, 50, 0], r: turn(0, 8) },
        },
        {
          ty: SHAPE, ind: 3, nm: 'r', parent: 2, more: true,
          ks: {
            p: [-49.1, 64.15, 0], a: [-95.191, 53.254, 0], r: turn(0, -4), s: turn([100, 100, 100], [96, 96, 100]),
          },
          shapes: [
            group('l', open(5, { ...changing(ofL, 'ABCCBBCCBBCCBBCCBBDCBA'), pinned: 2 }), rim, fill(navy), place()),
            group(
              'r',
              open(4, { ...changing(ofR, 'ABCCBBCCBBCCBBCCBBCCBA'), pinned: 1 }),
              rim,
              fill(navy),
              at(11.75, -3),
            ),
            group('E', { ty: 'el', s: [33.5, 16.5], p: [0, 0] }, fill(navy), at(-151, 44.75)),
            group(
              'm',
              // Outline M returns between P and Q. From frame 99 on, each outline is new, except at 113, 146 and 164.
              open(5, changing(ofM, 'A?MPMQQMPPMQQMPPMQQMPPMQQMP????R?R????????S?S???T?T')),
              rim,
              fill(navy),
              place({ p: [-136.375, 41], a: [-89.25, 37.75], s: [-100, 100], r: 1.7 }),
            ),
          ],
        },
      ],
    },
  }
})()

/** The layers and groups are named with Cyrillic letters, except "T". @type {Shapes} */
const thrown4 = (() => {
  const always = { ip: 0, op: 161, st: 0 }
  const red = [0.498, 0.02, 0.02]
  /** @type {Ease} */ const A = [0.167, 0, 0.833, 1]
  /** @type {Ease} */ const B = [0.167, 0, 0.667, 1]
  /** @type {Ease} */ const UP = [0.172, 0, 0.568, 0.802]
  /** @type {Ease} */ const DOWN = [0.396, -0.182, 0.833, 1]
  const hangs = changing(
    [20, 31, 39, 73, 86, 96],
    'A?AA?A',
    A, A, A, [0.167, 0, 0.833, 0.833], [0.167, 0.167, 0.833, 1],
  )
  /** From `rest` to `away` and back. @param {Value} rest @param {Value} away @param {Ease[]} eases */
  const swells = (rest, away, ...eases) =>
    moments([[14, rest], [27, away], [53, away], [63, rest]], ...eases)
  /** @param {Value} rest @param {Value} away @param {Ease[]} eases */
  const shifts = (rest, away, ...eases) =>
    moments([[12, rest], [30, away], [83, away], [94, rest]], ...eases)
  const none = [0, 0, 0]
  return {
    form: 'shapes', v: '5.5.2', fr: 60, op: 161, nm: 'К', assets: 1, names: { sh: 'К', fl: 'З', st: 'О', tr: 'T' },
    comp_0: {
      layers: [
        {
          ty: NULL, ind: 1, nm: 'Н', parent: 8, ...always,
          ks: {
            o: 0, s: [43.233, 48.44, 100], r: shifts(-1.634, -13.634, B, SOFT, [0.333, 0, 0.833, 1]),
            p: curved(shifts([127.904, 140.866, 0], [133.074, 126.29, 0], SOFT), [
              [[1.449, -1.471, 0], [-1.449, 1.471, 0]], [none, [-1.449, 1.471, 0]], [none, none],
            ]),
          },
        },
        {
          ty: SHAPE, ind: 2, nm: 'Р', parent: 5, ...always,
          ks: {
            a: [45.049, 19.477, 0],
            r: moments(
              [
                [0, 17.778], [5, 0], [17, -74], [28, 26], [70, -21], [83, -70], [93, 29], [101, 8.778], [108.648, 29],
                [113.492, 17.778], [119.543, 29], [125.596, 17.778], [131.648, 29], [137.701, 17.778], [142.947, 29],
                [149, 17.778], [155, 29], [160, 17.778],
              ],
              A, [0.333, 0, 0.833, 1], A, B, A, A, [0.172, 0, 0.568, 0.891], [0.396, -0.096, 0.833, 1],
              [0.172, 0, 0.568, 0.841], DOWN, UP, DOWN, UP, A, UP, A, [0.172, 0, 0.568, 0.836],
            ),
            p: curved(shifts([88.61, 181.147, 0], [99.772, 174.258, 0], SOFT), [
              [[1.86, -1.148, 0], [-1.86, 1.148, 0]], [none, none], [[-1.86, 1.148, 0], [1.86, -1.148, 0]],
            ]),
          },
          shapes: [
            group(
              'Г',
              closed(8, { ...hangs, sizes: [[38, 93]] }),
              stroke(red, 6, { lj: 1, ml: 10 }),
              at(42.549, 63.476),
            ),
            group('Г', closed(4, { sizes: [[9, 22]] }), fill(red), at(37.054, 39.869)),
            group('Г', closed(4, { sizes: [[6, 24]] }), fill(red), at(48.092, 41.741)),
            group('Г', closed(8, { ...hangs, sizes: [[29, 71]] }), fill([0.776, 0.094, 0.094]), at(37.036, 67.211)),
            // At frames 20, 39, 73 and 96, but not at 31 and 86, this is the outline of the layer's first group.
            group('Г', closed(8, { ...hangs, sizes: [[38, 93]] }), fill([0.949, 0.267, 0.267]), at(42.549, 63.476)),
          ],
        },
        {
          ty: SHAPE, ind: 3, nm: 'В', parent: 5, ip: 15, op: 62, st: 0,
          ks: { p: [69.302, 69.301, 0], a: [69.302, 69.301, 0] },
          shapes: [
            group(
              'Г',
              closed(4, changing([14, 27, 53, 63], 'ABBA', B, B, A)),
              stroke([0.012, 0.306, 0.467], 6),
              at(69.302, 69.302),
            ),
            fill([0, 0.573, 0.827]),
          ],
        },
        {
          ty: SHAPE, ind: 4, nm: 'З', parent: 5, ...always,
          ks: {
            a: [69.826, 66.886, 0], s: swells([100, 100, 100], [178, 178, 100], A),
            p: curved(
              moments(
                [
                  [14, [69.826, 66.886, 0]], [27, [79.98, 64.306, 0]], [58, [79.98, 64.306, 0]],
                  [63, [69.826, 66.886, 0]], [121, [69.826, 66.886, 0]], [131, [91.262, 64.386, 0]],
                  [140, [91.262, 64.386, 0]], [150, [69.826, 66.886, 0]],
                ],
                A, EVEN, A, EVEN, [0.167, 0, 0, 1], [1, 1, 0, 0], [1, 0, 0.667, 1],
              ),
              [
                [[1.692, -0.43, 0], [-1.692, 0.43, 0]], [none, none], [[-1.692, 0.43, 0], [1.692, -0.43, 0]],
                [none, none], [[3.573, -0.417, 0], [-3.573, 0.417, 0]], [none, none],
                [[-3.573, 0.417, 0], [3.573, -0.417, 0]],
              ],
            ),
          },
          shapes: [
            group(
              'Г',
              group(
                'Г',
                group('Г', circle(2.53), fill(WHITE), at(70.616, 66.926)),
                group('Г', circle(4.34), fill(WHITE), at(69.673, 58.164)),
                place({ a: [69.672, 61.637], p: swells([69.672, 61.637], [73.3, 63.577], SOFT, STILL, SOFT) }),
              ),
              group('Г', circle(10.73), fill([0.137, 0.137, 0.137]), at(69.269, 66.226)),
              group('Г', circle(11.02), fill([1, 0.863, 0.31]), at(70.155, 67.275)),
              group('Г', circle(13.97), fill([0.62, 0.251, 0]), at(69.826, 66.886)),
              place({ p: [69.826, 66.886], a: [69.826, 66.886] }),
            ),
          ],
        },
      ],
    },
  }
})()

// ---------------------------------------------------------------------------------------------------------------
// Both sets of templates, in the order of the numbers that the picker and the server use

/** @type {(Shapes | Pictures)[]} */
export const emojiTemplates = [
  emoji0, emoji1, emoji2, emoji3, emoji4,
  { form: 'assets', v: '5.5.2', fr: 50, op: 146, nm: 'l', images: 2 },
  { form: 'assets', v: '5.5.2', fr: 50, op: 133, nm: 'l', images: 4 },
  { form: 'assets', v: '5.5.2', fr: 50, op: 126, nm: 'l', images: 3 },
  {
    form: 'toolkit', v: '5.5.2', fr: 21, op: 41, nm: 'l', images: 41,
    shows: swapped([1, 2], [7, 8], [13, 14], [18, 19], [26, 27], [30, 31]),
  },
  { form: 'assets', v: '5.5.2', fr: 50, op: 151, nm: 'l', images: 3 },
]

/** @type {(Shapes | Pictures)[]} */
export const throwableTemplates = [
  thrown0, thrown1, thrown2, thrown3, thrown4,
  { form: 'assets', v: '5.5.2', fr: 50, op: 145, nm: 'l', images: 3 },
  {
    form: 'toolkit', v: '5.5.2', fr: 21, op: 32, nm: 'l', images: 32,
    shows: { 1: 3, 2: 1, 3: 2, 7: 8, 8: 7, 9: 11, 10: 9, 11: 10, 13: 14, 14: 15, 15: 13, 21: 22, 22: 21 },
  },
  { form: 'assets', v: '5.5.2', fr: 25, op: 42, nm: 'l', images: 3 },
  // Frame rate and length can be chosen freely.
  {
    form: 'toolkit', v: '5.5.2', nm: 'l', images: 75,
    shows: {
      11: 12, 12: 11, 13: 16, 14: 13, 15: 14, 16: 15, 30: 31, 31: 30, 35: 36, 36: 35, 45: 46, 46: 45, 57: 59, 58: 57,
      59: 58,
    },
    starts: { 14: 15, 15: 13, 16: 14 },
  },
]
