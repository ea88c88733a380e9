import cascade from '../assets/images/desktop/layouts/cascade.png'
import fullSize from '../assets/images/desktop/layouts/fullSize.png'
import layouts from '../assets/images/desktop/layouts/layouts.png'
import standard from '../assets/images/desktop/layouts/standard.png'
import tile from '../assets/images/desktop/layouts/tile.png'

/** Icons for arranging the table windows on desktop. */
export const GAME_HEADER_ICONS = { tile, fullSize, standard, cascade, layouts }
