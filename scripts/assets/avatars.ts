import { circle, fill, group, defineLinearGradient, path } from './draw'
import { createPicture } from './render'

/** Draws one half of a face together with its mirror image. */
const drawMirrored = (half: string) => half + group('translate(200 0) scale(-1 1)', half)

const drawOval = (x: number, y: number, rx: number, ry: number, colour: string, turn = 0) =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" ${fill(colour)}${turn ? ` transform="rotate(${turn} ${x} ${y})"` : ''}/>`

const drawShape = (d: string, colour: string) => path(d, fill(colour))

const BLACK = '#17131F'

/** Draws a pair of simple eyes, lit from the upper right. */
const drawEyes = (x = 76, size = 6.6) =>
  drawMirrored(circle(x, 108, size, fill(BLACK))) +
  circle(x + 2.2, 105.6, size * 0.3, fill('#fff')) +
  circle(202.2 - x, 105.6, size * 0.3, fill('#fff'))

const drawMouth = (y: number, width = 12, colour = BLACK) =>
  path(
    `M${100 - width} ${y}Q${100 - width / 2} ${y + 7} 100 ${y}Q${100 + width / 2} ${y + 7} ${100 + width} ${y}M100 ${y}V${y - 7}`,
    `fill="none" stroke="${colour}" stroke-width="3.4" stroke-linecap="round"`,
  )

const drawSnout = (y: number, width = 11) => drawOval(100, y, width, width * 0.74, BLACK)

const ANIMALS: { ground: [string, string]; head: string }[] = [
  {
    // fox
    ground: ['#2F6A74', '#1F4753'],
    head:
      drawMirrored(
        drawShape('M51 38C72 44 88 56 99 74L62 84L50 96C48 76 48 56 51 38Z', '#E27A35') +
          drawShape('M60 53C70 57 79 64 85 73L62 81C60 72 59 62 60 53Z', '#5A2A1F'),
      ) +
      drawShape('M49 96C60 78 80 73 100 73S140 78 151 96C150 124 126 148 100 158C74 148 50 124 49 96Z', '#EE8C40') +
      drawMirrored(drawShape('M49 95C62 92 76 98 84 112C90 123 97 131 100 138V158C74 148 50 124 49 95Z', '#FFF3E4')) +
      drawEyes() +
      drawSnout(147, 9.6),
  },
  {
    // owl
    ground: ['#6B4A8E', '#452E63'],
    head:
      drawMirrored(drawShape('M44 38C58 52 76 56 92 60L58 88C46 72 43 56 44 38Z', '#8A6A4C')) +
      drawShape('M100 56C134 56 155 82 155 112C155 142 130 164 100 164S45 142 45 112C45 82 66 56 100 56Z', '#A58260') +
      drawMirrored(
        circle(74, 102, 29, fill('#F6E8D4')) +
          circle(74, 102, 16.5, fill('#F0A93A')) +
          circle(74, 102, 10.4, fill(BLACK)),
      ) +
      circle(77, 98.6, 3.1, fill('#fff')) +
      circle(129, 98.6, 3.1, fill('#fff')) +
      drawShape('M89 114H111L100 145Z', '#E88A2E'),
  },
  {
    // bear
    ground: ['#B08A3C', '#7C5C22'],
    head:
      drawMirrored(circle(59, 62, 20, fill('#5E4032')) + circle(59, 62, 10, fill('#B98A6C'))) +
      drawOval(100, 104, 57, 56, '#7A563F') +
      drawOval(100, 127, 30, 24, '#DDB892') +
      drawEyes(73) +
      drawSnout(117, 11.8) +
      drawMouth(134),
  },
  {
    // cat
    ground: ['#4A6DA8', '#2C4676'],
    head:
      drawMirrored(
        drawShape('M48 34C66 42 82 54 94 68L60 96L48 102C44 78 44 54 48 34Z', '#3B3747') +
          drawShape('M56 50C67 55 77 63 84 72L58 86C55 74 54 62 56 50Z', '#C98BA4'),
      ) +
      drawOval(100, 109, 54, 49, '#4D485C') +
      drawOval(100, 137, 24, 17, '#6E687F') +
      drawMirrored(drawOval(73, 108, 12.6, 12, '#BFE36B') + drawOval(73, 108, 3.6, 9.4, BLACK)) +
      drawShape('M94 127H106L100 134Z', '#E79AB0') +
      drawMouth(140, 10),
  },
  {
    // panda
    ground: ['#3C7A58', '#23503A'],
    head:
      drawMirrored(circle(57, 60, 21, fill('#211D29'))) +
      drawOval(100, 106, 58, 57, '#F3F0F6') +
      drawMirrored(
        drawOval(72, 108, 16.5, 20, '#211D29', 24) +
          circle(75, 107, 6.4, fill('#F3F0F6')) +
          circle(75.4, 107.4, 3.6, fill('#211D29')),
      ) +
      drawSnout(131, 10.6) +
      drawMouth(146),
  },
  {
    // rabbit
    ground: ['#A4536B', '#713448'],
    head:
      drawMirrored(drawOval(75, 50, 13.6, 32, '#EAE4F0', -12) + drawOval(76, 52, 7, 24, '#E9A5B8', -12)) +
      drawOval(100, 115, 50, 45, '#F6F2FA') +
      drawEyes(77) +
      drawShape('M92.5 122H107.5L100 130Z', '#E68CA6') +
      drawMouth(139, 13),
  },
  {
    // lion
    ground: ['#7C4B3A', '#4F2D26'],
    head:
      Array.from({ length: 14 }, (_, n) =>
        group(`rotate(${(n * 360) / 14} 100 104)`, drawOval(100, 52, 17, 20, '#B4612B')),
      ).join('') +
      circle(100, 104, 54, fill('#B4612B')) +
      drawMirrored(circle(63, 70, 13, fill('#E9AE55')) + circle(63, 70, 6.4, fill('#B4612B'))) +
      drawOval(100, 106, 44, 45, '#F0BE68') +
      drawMirrored(drawOval(89, 132, 14, 12, '#FFF0D2')) +
      drawEyes(80, 6) +
      drawShape('M88 115H112L100 127Z', '#5A2A1F') +
      drawMouth(134, 11, '#5A2A1F'),
  },
  {
    // wolf
    ground: ['#55617A', '#343D51'],
    head:
      drawMirrored(
        drawShape('M54 30C72 42 86 56 96 72L58 98C50 76 49 52 54 30Z', '#6F7A90') +
          drawShape('M61 49C71 57 79 66 85 75L62 88C58 74 58 62 61 49Z', '#3C4457'),
      ) +
      drawShape(
        'M44 112L56 84C66 72 82 68 100 68S134 72 144 84L156 112L142 118L146 130L128 134C120 150 110 158 100 160C90 158 80 150 72 134L54 130L58 118Z',
        '#98A3B8',
      ) +
      drawMirrored(
        drawShape('M44 112C62 104 78 108 86 118L94 134L100 138V160C90 158 80 150 72 134L54 130L58 118Z', '#EEF1F7'),
      ) +
      drawEyes(77, 6) +
      drawSnout(145, 10.4),
  },
  {
    // koala
    ground: ['#6B8F87', '#446560'],
    head:
      drawMirrored(circle(50, 80, 27, fill('#8A8F9E')) + circle(50, 82, 16, fill('#E4D5DC'))) +
      drawOval(100, 106, 52, 51, '#A3A8B7') +
      drawEyes(73) +
      drawOval(100, 119, 13.4, 20, '#2B2733') +
      path('M88 146Q100 154 112 146', `fill="none" stroke="${BLACK}" stroke-width="3.4" stroke-linecap="round"`),
  },
  {
    // frog
    ground: ['#8A7A34', '#5C5020'],
    head:
      drawMirrored(circle(67, 76, 24, fill('#5E9E4C'))) +
      drawShape('M100 76C138 76 160 98 160 122C160 146 134 160 100 160S40 146 40 122C40 98 62 76 100 76Z', '#6FB35A') +
      drawShape('M46 130C62 142 80 146 100 146S138 142 154 130C150 150 128 160 100 160S50 150 46 130Z', '#D7EBB4') +
      drawMirrored(
        circle(67, 76, 15.5, fill('#F7F8EC')) +
          circle(69, 77, 8.4, fill(BLACK)) +
          circle(93, 112, 2.3, fill('#3D7032')),
      ) +
      circle(72, 73.6, 2.6, fill('#fff')) +
      circle(134, 73.6, 2.6, fill('#fff')) +
      path(
        'M50 127C64 139 82 143 100 143S136 139 150 127',
        'fill="none" stroke="#2F5527" stroke-width="3.6" stroke-linecap="round"',
      ),
  },
  {
    // penguin
    ground: ['#3E8096', '#27566A'],
    head:
      drawOval(100, 104, 56, 60, '#262B3D') +
      drawMirrored(drawOval(79, 110, 25, 31, '#F5F6FA')) +
      drawOval(100, 136, 33, 24, '#F5F6FA') +
      drawEyes(77) +
      drawShape('M84 120C92 114 108 114 116 120C112 131 105 137 100 139C95 137 88 131 84 120Z', '#F0922F'),
  },
  {
    // tiger
    ground: ['#3D5F4A', '#263F31'],
    head:
      drawMirrored(circle(60, 62, 19, fill('#D9772B')) + circle(60, 62, 9.6, fill('#FBE3C4'))) +
      drawOval(100, 107, 57, 53, '#EE9440') +
      drawMirrored(drawOval(86, 136, 19, 16, '#FFF3E2') + drawOval(73, 94, 13, 8, '#FFF3E2', -12)) +
      drawMirrored(
        drawShape(
          'M43 104C54 104 62 108 66 114C56 114 48 114 43 113ZM46 126C56 124 64 125 69 129C60 132 53 134 49 135ZM78 58C80 66 84 72 90 76C84 77 76 72 72 61Z',
          '#2A2028',
        ),
      ) +
      drawShape('M96 54H104L102 80H98Z', '#2A2028') +
      drawEyes(75) +
      drawShape('M89 119H111L100 130Z', '#7A3325') +
      drawMouth(137, 12),
  },
]

const RABBIT = 5

export const rabbitHead = ANIMALS[RABBIT]!.head

export const avatars = ANIMALS.map(
  ({ ground, head }) =>
    () =>
      createPicture(
        200,
        200,
        `<defs>${defineLinearGradient('ground', [
          [0, ground[0]],
          [1, ground[1]],
        ])}</defs>` +
          circle(100, 100, 99, 'fill="url(#ground)"') +
          head +
          circle(100, 100, 97, 'fill="none" stroke="#fff" stroke-opacity="0.22" stroke-width="5"'),
      ),
)
