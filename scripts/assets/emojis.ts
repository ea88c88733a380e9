import { placeAt, circle, fill, group, defineLinearGradient, path, drawSuit } from './draw'

const INK = '#3A2230'

const drawMirrored = (half: string) => half + group('translate(200 0) scale(-1 1)', half)
const drawOval = (x: number, y: number, rx: number, ry: number, colour: string, turn = 0) =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" ${fill(colour)} transform="rotate(${turn} ${x} ${y})"/>`
const drawShape = (d: string, colour: string) => path(d, fill(colour))
const drawLine = (d: string, colour = INK, width = 8) =>
  path(d, `fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"`)

/** Draws a round face, lit from the upper left. */
const drawHead = ([from, to, shade]: readonly [string, string, string] = ['#FFD873', '#F2A93F', '#D9822B']) =>
  `<defs>${defineLinearGradient('skin', [
    [0, from],
    [1, to],
  ])}</defs>${circle(100, 102, 86, 'fill="url(#skin)"')}` +
  path(
    'M20 134C46 176 96 190 138 166C170 147 184 116 182 76C196 130 164 188 100 188C62 188 32 166 20 134Z',
    fill(shade, 0.32),
  ) +
  path('M40 66C46 46 62 32 82 28C88 27 89 33 84 36C68 42 56 52 50 68C47 75 38 74 40 66Z', fill('#FFFFFF', 0.5))
const cheeks = drawMirrored(drawOval(44, 122, 14, 10, '#F58A5C'))

const drawOpenEyes = (size = 10) =>
  drawMirrored(circle(70, 90, size, fill(INK)) + circle(73, 86, size * 0.32, fill('#fff')))

export const angry = {
  head:
    drawHead(['#FF9A6B', '#DB4436', '#8E1F2C']) +
    drawLine('M140 40Q150 46 148 56M160 50Q150 50 146 42M146 64Q154 58 164 62', '#A3202C', 5),
  brows: drawMirrored(
    drawShape('M42 62C56 64 76 74 88 86C92 92 86 98 80 95C66 88 52 82 40 78C32 74 34 61 42 62Z', INK),
  ),
  eyes: drawMirrored(circle(70, 102, 12, fill('#fff')) + circle(73, 104, 7, fill(INK))),
  mouth:
    drawShape(
      'M56 158C64 122 136 122 144 158C145 166 136 169 129 164C111 153 89 153 71 164C64 169 55 166 56 158Z',
      INK,
    ) +
    drawShape('M68 148C78 130 122 130 132 148C112 140 88 140 68 148Z', '#FFFFFF') +
    drawLine('M84 135V143M100 132V141M116 135V143', INK, 3),
}

export const astonished = {
  head: drawHead() + cheeks,
  eyes: drawMirrored(circle(68, 88, 21, fill(INK)) + circle(68, 88, 18, fill('#fff'))),
  pupils: drawMirrored(circle(68, 88, 8.5, fill(INK)) + circle(71, 85, 2.8, fill('#fff'))),
  brows: drawMirrored(drawLine('M50 56Q64 46 80 52', INK, 7)),
  mouth:
    drawOval(100, 142, 17, 23, INK) + drawShape('M88 156C92 146 108 146 112 156C108 163 92 163 88 156Z', '#F2647A'),
}

export const asleep = {
  head:
    drawHead() +
    cheeks +
    drawShape('M30 58C30 20 66 -8 104 -2C138 4 160 24 168 52Q96 28 30 58Z', '#7C3BB0') +
    drawShape('M30 58C28 34 40 12 58 2C34 6 12 24 4 62C2 74 16 78 20 66C22 60 26 58 30 58Z', '#5E2A8C') +
    circle(11, 72, 13, fill('#FFE9A8')) +
    drawLine('M64 14Q74 30 72 44M112 2Q122 20 122 40', '#A45BDC', 8) +
    drawLine('M32 60Q96 30 168 54', '#FFF8EC', 19),
  eyes: drawMirrored(drawLine('M50 94Q68 108 86 94')),
  mouth: drawOval(100, 138, 12, 10, INK),
  smallZ: drawLine('M152 26H172L152 48H172', '#E3CFF5'),
  largeZ: drawLine('M170 0H194L170 26H194', '#E3CFF5'),
}

export const pokerFace = {
  head:
    drawHead() +
    drawShape('M22 62C24 46 36 34 50 28C82 42 118 42 150 28C164 34 176 46 178 62C140 50 60 50 22 62Z', '#1E6B4D') +
    path('M22 60C62 46 138 46 178 60C196 68 200 80 192 84C150 62 50 62 8 84C0 80 4 68 22 60Z', fill('#43B581', 0.88)) +
    drawLine('M34 62Q62 54 92 53', '#BFF0D6', 4),
  brows: drawMirrored(drawLine('M50 74H84', INK, 7)),
  eyes: drawMirrored(circle(68, 96, 9, fill(INK))),
  mouth: drawLine('M68 136H132'),
}

export const king = {
  head: drawHead() + cheeks,
  eyes: drawOpenEyes(),
  mouth:
    drawShape('M60 122C74 128 126 128 140 122C138 148 122 160 100 160S62 148 60 122Z', INK) +
    drawShape('M78 150C88 140 112 140 122 150C116 156 108 159 100 159S84 156 78 150Z', '#F2647A'),
  crown:
    drawShape('M60 44C70 14 130 14 140 44Z', '#8E2C8F') +
    drawShape('M48 52L36 8L72 30L100 -2L128 30L164 8L152 52C120 40 80 40 48 52Z', '#FFC83D') +
    drawShape('M50 60L47 46C80 34 120 34 153 46L150 60C118 48 82 48 50 60Z', '#E89A22') +
    circle(36, 8, 7, fill('#FFE9A8')) +
    circle(100, -2, 8, fill('#FFE9A8')) +
    circle(164, 8, 7, fill('#FFE9A8')) +
    drawOval(100, 24, 7, 9, '#E8384F') +
    circle(70, 38, 5, fill('#58B4F0')) +
    circle(130, 38, 5, fill('#58B4F0')),
}

export const mug = {
  handle: drawLine('M142 86H160Q176 86 176 102V126Q176 142 160 142H142', '#E9DDF5', 13),
  beer:
    drawShape('M34 62H148V166Q148 182 132 182H50Q34 182 34 166Z', '#F4EFFA') +
    drawShape('M42 62H140V162Q140 172 130 172H52Q42 172 42 162Z', '#F3A93A') +
    drawShape('M118 62H140V162Q140 172 130 172H112Q120 130 118 62Z', '#DB8A22') +
    drawLine('M60 96V150M84 96V150M108 96V150', '#FFD273', 8),
  foam:
    drawShape(
      'M28 64C22 44 40 32 54 38C60 20 88 16 98 32C112 20 134 28 134 44C150 44 158 58 152 70C146 82 128 80 124 74C120 92 102 92 98 76C84 86 36 86 28 64Z',
      '#FFF8EC',
    ) + drawLine('M52 54Q60 46 70 50M96 48Q106 40 116 48', '#EADCC6', 6),
}

export const rose = {
  stem:
    drawLine('M100 108C104 134 102 158 96 188', '#3C8A49', 8) +
    drawShape(
      'M104 150C118 126 144 122 164 130C156 152 132 162 104 150ZM98 166C84 144 62 140 44 146C50 166 72 176 98 166Z',
      '#4FA65B',
    ),
  blossom:
    drawShape('M100 12C128 12 154 34 154 66C154 98 130 118 100 118S46 98 46 66C46 34 72 12 100 12Z', '#D92E4C') +
    drawShape(
      'M46 60C64 60 92 76 100 118C70 118 46 98 46 60ZM154 60C136 60 108 76 100 118C130 118 154 98 154 60Z',
      '#F0566D',
    ) +
    drawShape('M62 36C74 20 126 20 138 36C132 62 118 74 100 78C82 74 68 62 62 36Z', '#B81E3E') +
    drawShape('M72 36C82 26 118 26 128 36C122 56 112 64 100 66C88 64 78 56 72 36Z', '#E8415F') +
    drawLine('M86 42C92 34 110 34 114 44C114 54 98 58 94 50', '#8E1630', 5),
}

export const waterBalloon = {
  balloon:
    drawShape(
      'M100 16C142 16 168 52 168 92C168 130 136 156 108 164L116 184H84L92 164C64 156 32 130 32 92C32 52 58 16 100 16Z',
      '#3E93E0',
    ) +
    drawShape('M146 42C166 66 172 104 156 130C146 148 126 158 106 164C136 140 152 98 146 42Z', '#2A74C4') +
    drawOval(68, 66, 12, 22, '#B4DDFB', 28) +
    circle(58, 98, 6, fill('#B4DDFB')) +
    drawLine('M86 168H114', '#1F62A8', 7),
}

export const clover = {
  stem: drawLine('M102 100C106 134 118 160 140 182', '#2F7F45', 9),
  leaves: [0, 90, 180, 270]
    .map((turn) =>
      group(
        `rotate(${turn + 45} 100 90)`,
        placeAt(64, 12, 0.72, drawSuit('heart', turn % 180 ? '#3FA85B' : '#55BF70')),
      ),
    )
    .join(''),
}
