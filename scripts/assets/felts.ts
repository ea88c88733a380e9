import { rect, fill, defineLinearGradient, defineRadialGradient, type GradientStop } from './draw'
import { createPicture, type DrawPicture } from './render'
import { createScreenPicture } from './scenes'

/**
 * The colours of the five table designs: felt from the centre outwards, rail from top to bottom, accent line, and
 * background.
 */
export const FELTS = [
  {
    felt: ['#5A3579', '#3B2156', '#25133A'],
    rail: ['#46325E', '#1A1124'],
    accent: '#A777CF',
    room: ['#2A1A3D', '#150D20', '#0B0710'],
  },
  {
    felt: ['#1C6049', '#104436', '#0A2D25'],
    rail: ['#4A3E30', '#1B1611'],
    accent: '#8CCBB0',
    room: ['#14302A', '#0B1B18', '#060F0D'],
  },
  {
    felt: ['#29588B', '#1A3E69', '#102743'],
    rail: ['#34455C', '#121A26'],
    accent: '#93BCE8',
    room: ['#172A42', '#0D1827', '#070D16'],
  },
  {
    felt: ['#565362', '#36343F', '#211F28'],
    rail: ['#45424F', '#18161D'],
    accent: '#B9B4C8',
    room: ['#2A2831', '#17161C', '#0B0A0E'],
  },
  {
    felt: ['#7D2F42', '#561C2D', '#34101B'],
    rail: ['#543430', '#1E1110'],
    accent: '#E0A0AE',
    room: ['#371822', '#1D0D13', '#0F070A'],
  },
] as const

export type Felt = (typeof FELTS)[number]

const createFeltStops = (
  [centre, middle, edge]: readonly [string, string, string],
  middleOffset: number,
): GradientStop[] => [
  [0, centre],
  [middleOffset, middle],
  [1, edge],
]

const drawRoom = ({ room, accent }: Felt) =>
  `<defs>${defineRadialGradient('room', [375, 600, 1120], createFeltStops(room, 0.58))}${defineRadialGradient(
    'pool',
    [375, 1340, 460],
    [
      [0, accent, 0.19],
      [0.5, accent, 0.09],
      [1, accent, 0],
    ],
    0.457,
  )}</defs>` +
  rect(0, 0, 750, 1624, 0, fill('url(#room)')) +
  rect(0, 1100, 750, 480, 0, fill('url(#pool)'))

/** Draws the background behind the table, with a pool of light under the player's seat. */
export const createBackgroundPicture = (felt: Felt) => createScreenPicture(drawRoom(felt))

/** Draws the outline of the table (a stadium shape in portrait), `inset` units inside the outer edge of the rail. */
const drawStadium = (inset: number, attributes: string) =>
  rect(66 + inset, 50 + inset, 759 - 2 * inset, 1270 - 2 * inset, 379.5 - inset, attributes)

const createBlurFilter = (id: string, amount: number) =>
  `<filter id="${id}" filterUnits="userSpaceOnUse" x="0" y="0" width="891" height="1362"><feGaussianBlur stdDeviation="${amount}"/></filter>`

/** Draws the table: a rail lit from above, a thin line, and felt that darkens towards the edge. */
const drawTable = ({ felt, rail, accent }: Felt) =>
  `<defs>${defineLinearGradient('rail', [
    [0, rail[0]],
    [1, rail[1]],
  ])}${defineLinearGradient('light', [
    [0, '#fff', 0.34],
    [0.4, '#fff', 0.16],
    [1, '#fff', 0.12],
  ])}${defineRadialGradient('felt', [445, 520, 800], createFeltStops(felt, 0.55))}${createBlurFilter('soft', 5)}${createBlurFilter('deep', 20)}${createBlurFilter('ground', 14)}<clipPath id="inside">${drawStadium(44, '')}</clipPath></defs>` +
  `<g filter="url(#ground)">${drawStadium(0, 'fill="#000" fill-opacity="0.55" transform="translate(0 12)"')}</g>` +
  drawStadium(0, fill('url(#rail)')) +
  `<g filter="url(#soft)">${drawStadium(13, 'fill="none" stroke="url(#light)" stroke-width="12"')}</g>` +
  drawStadium(1.5, 'fill="none" stroke="url(#light)" stroke-width="3"') +
  drawStadium(34, 'fill="#000" fill-opacity="0.72"') +
  drawStadium(42, `fill="url(#felt)" stroke="${accent}" stroke-width="4" stroke-opacity="0.9"`) +
  `<g clip-path="url(#inside)"><g filter="url(#deep)">${drawStadium(36, 'fill="none" stroke="#000" stroke-opacity="0.62" stroke-width="38"')}</g></g>`

/**
 * The dark area behind the board cards, for the preview. At the table, the app draws this area together with the cards.
 */
const tray = rect(116, 491, 659, 188, 34, 'fill="#000" fill-opacity="0.24"')

export const createTablePicture = (felt: Felt) => createPicture(891, 1362, drawTable(felt))

/** Draws a thumbnail of table and background for the theme picker. */
export const createThemePreviewDrawing =
  (felt: Felt): DrawPicture =>
  () => {
    const content = `<g transform="translate(0 150) scale(0.8418)">${drawTable(felt)}${tray}</g>`
    return createPicture(240, 332, drawRoom(felt) + content, '0 130 750 1037')
  }
