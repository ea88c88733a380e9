import { box, fill, radial, type Stop } from './draw'
import { page } from './scenes'

/** The five tables: felt from the centre outwards, rail from top to bottom, thin line, room behind. */
export const FELTS = [
  { felt: ['#5A3579', '#3B2156', '#25133A'], rail: ['#46325E', '#1A1124'], accent: '#A777CF', room: ['#2A1A3D', '#150D20', '#0B0710'] },
  { felt: ['#1C6049', '#104436', '#0A2D25'], rail: ['#4A3E30', '#1B1611'], accent: '#8CCBB0', room: ['#14302A', '#0B1B18', '#060F0D'] },
  { felt: ['#29588B', '#1A3E69', '#102743'], rail: ['#34455C', '#121A26'], accent: '#93BCE8', room: ['#172A42', '#0D1827', '#070D16'] },
  { felt: ['#565362', '#36343F', '#211F28'], rail: ['#45424F', '#18161D'], accent: '#B9B4C8', room: ['#2A2831', '#17161C', '#0B0A0E'] },
  { felt: ['#7D2F42', '#561C2D', '#34101B'], rail: ['#543430', '#1E1110'], accent: '#E0A0AE', room: ['#371822', '#1D0D13', '#0F070A'] },
] as const

export type Felt = (typeof FELTS)[number]

const across = ([centre, middle, edge]: readonly [string, string, string], half: number): Stop[] => [
  [0, centre],
  [half, middle],
  [1, edge],
]

/** The room behind the table, with a pool of light under the own seat. */
export const roomScene = ({ room, accent }: Felt) =>
  page(
    `<defs>${radial('room', [375, 600, 1120], across(room, 0.58))}${radial('pool', [375, 1340, 460], [[0, accent, 0.19], [0.5, accent, 0.09], [1, accent, 0]], 0.457)}</defs>` +
      box(0, 0, 750, 1624, 0, fill('url(#room)')) +
      box(0, 1100, 750, 480, 0, fill('url(#pool)')),
  )
