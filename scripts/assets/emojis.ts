import { at, disc, fill, group, linear, path, suit } from './draw'

const INK = '#3A2230'

const both = (half: string) => half + group('translate(200 0) scale(-1 1)', half)
const oval = (x: number, y: number, rx: number, ry: number, colour: string, turn = 0) =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" ${fill(colour)} transform="rotate(${turn} ${x} ${y})"/>`
const shape = (d: string, colour: string) => path(d, fill(colour))
const line = (d: string, colour = INK, width = 8) =>
  path(d, `fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"`)

const head = ([from, to]: readonly [string, string] = ['#FFD873', '#F2A93F']) =>
  `<defs>${linear('skin', [[0, from], [1, to]])}</defs>${disc(100, 102, 86, 'fill="url(#skin)"')}`

const openEyes = (size = 10) => both(disc(70, 90, size, fill(INK)) + disc(73, 86, size * 0.32, fill('#fff')))

export const angry = {
  head: head(['#FF9A6B', '#DB4436']),
  brows: both(line('M48 72L84 88', INK, 9)),
  eyes: both(disc(72, 100, 9, fill(INK))),
  mouth: line('M70 148Q100 124 130 148'),
}

export const astonished = {
  head: head(),
  eyes: both(disc(68, 88, 19, fill('#fff'))),
  pupils: both(disc(68, 88, 8.5, fill(INK))),
  brows: both(line('M50 56Q64 46 80 52', INK, 7)),
  mouth: oval(100, 142, 17, 23, INK),
}

export const asleep = {
  head: head(),
  eyes: both(line('M50 94Q68 108 86 94')),
  mouth: oval(100, 138, 12, 10, INK),
  smallZ: line('M126 52H146L126 74H146', '#8E4FC4'),
  largeZ: line('M158 20H182L158 46H182', '#8E4FC4'),
}

/** Shows nothing. */
export const pokerFace = {
  head: head(),
  brows: both(line('M50 74H84', INK, 7)),
  eyes: both(disc(68, 96, 9, fill(INK))),
  mouth: line('M68 136H132'),
}

/** King of the table. */
export const king = {
  head: head(),
  eyes: openEyes(),
  mouth: line('M62 122Q100 160 138 122'),
  crown: shape('M52 48L43 12L75 30L100 5L125 30L157 12L148 48C120 37 80 37 52 48Z', '#A45BDC') + disc(100, 29, 6, fill('#FFE9A8')),
}

export const mug = {
  handle: line('M142 86H160Q176 86 176 102V126Q176 142 160 142H142', '#E9DDF5', 13),
  beer: shape('M36 62H146V164Q146 178 132 178H50Q36 178 36 164Z', '#F3A93A') + line('M66 96V150M91 96V150M116 96V150', '#FFD273', 9),
  foam: shape('M28 64C22 44 40 32 54 38C60 20 88 16 98 32C112 20 134 28 134 44C150 44 158 58 152 70C146 82 128 80 124 74C120 92 102 92 98 76C84 86 36 86 28 64Z', '#FFF8EC'),
}

export const rose = {
  stem:
    line('M100 108C104 134 102 158 96 188', '#3C8A49', 8) +
    shape('M104 150C118 126 144 122 164 130C156 152 132 162 104 150ZM98 166C84 144 62 140 44 146C50 166 72 176 98 166Z', '#4FA65B'),
  blossom:
    shape('M100 12C128 12 154 34 154 66C154 98 130 118 100 118S46 98 46 66C46 34 72 12 100 12Z', '#D92E4C') +
    shape('M46 60C64 60 92 76 100 118C70 118 46 98 46 60ZM154 60C136 60 108 76 100 118C130 118 154 98 154 60Z', '#F0566D') +
    line('M82 46C88 34 112 34 118 46C120 58 100 66 92 56C90 50 98 46 104 50', '#8E1630', 6),
}

export const waterBalloon = {
  balloon:
    shape('M100 16C142 16 168 52 168 92C168 130 136 156 108 164L116 184H84L92 164C64 156 32 130 32 92C32 52 58 16 100 16Z', '#3E93E0') +
    oval(68, 66, 12, 22, '#B4DDFB', 28) +
    line('M86 168H114', '#1F62A8', 7),
}

export const clover = {
  stem: line('M102 100C106 134 118 160 140 182', '#2F7F45', 9),
  leaves: [0, 90, 180, 270].map((turn) => group(`rotate(${turn + 45} 100 90)`, at(64, 12, 0.72, suit('heart', turn % 180 ? '#3FA85B' : '#55BF70')))).join(''),
}
