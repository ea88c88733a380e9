import type { Picture } from './render'
import { logoPicture, maintenanceScene, quietScene, signInScene, startScene } from './scenes'

export const POKER = 'src/external_provider/poker/customer_build_config/assets/images/'
export const LAUNCHER = 'src/customer_build_config/assets/images/'

type Drawings = Record<string, () => Picture>

const inFolder = (folder: string, drawings: Drawings): Drawings =>
  Object.fromEntries(Object.entries(drawings).map(([name, draw]) => [folder + name, draw]))

/** Every finished picture by its file. */
export const pictures: Drawings = {
  ...inFolder(`${LAUNCHER}common/`, { 'common_bg.png': signInScene, 'logoWithText.png': () => logoPicture(786, 138) }),
  ...inFolder(`${LAUNCHER}preloader/`, {
    'preloader_pbg.png': startScene,
    'main_bg.jpg': startScene,
    'logo_title.png': () => logoPicture(843, 141),
    'logoWithText.png': () => logoPicture(786, 138),
  }),
  ...inFolder(`${LAUNCHER}maintenance/`, { 'orvane_maintenance.png': maintenanceScene }),
  ...inFolder(`${POKER}preloader/`, { 'base_bg.png': startScene, 'logo_title.png': () => logoPicture(843, 141) }),
  ...inFolder(`${POKER}lobby/`, { 'lobby_bg.png': quietScene }),
}
