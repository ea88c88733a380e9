import type { ImageSourcePropType } from 'react-native'
import avatar1 from '#poker/customer_build_config/assets/images/game/avatar/avatar_1.png'
import avatar2 from '#poker/customer_build_config/assets/images/game/avatar/avatar_2.png'
import avatar3 from '#poker/customer_build_config/assets/images/game/avatar/avatar_3.png'
import avatar4 from '#poker/customer_build_config/assets/images/game/avatar/avatar_4.png'
import avatar5 from '#poker/customer_build_config/assets/images/game/avatar/avatar_5.png'
import avatar6 from '#poker/customer_build_config/assets/images/game/avatar/avatar_6.png'
import avatar7 from '#poker/customer_build_config/assets/images/game/avatar/avatar_7.png'
import avatar8 from '#poker/customer_build_config/assets/images/game/avatar/avatar_8.png'
import avatar9 from '#poker/customer_build_config/assets/images/game/avatar/avatar_9.png'
import avatar10 from '#poker/customer_build_config/assets/images/game/avatar/avatar_10.png'
import avatar11 from '#poker/customer_build_config/assets/images/game/avatar/avatar_11.png'
import avatar12 from '#poker/customer_build_config/assets/images/game/avatar/avatar_12.png'

/**
 * All avatars that a player can choose. To add one, also change `scripts/assets/avatars.ts`, which draws the avatars,
 * and `server/pages/pagesHandler.ts`, which offers them.
 */
const avatarImages: ImageSourcePropType[] = [
  avatar1,
  avatar2,
  avatar3,
  avatar4,
  avatar5,
  avatar6,
  avatar7,
  avatar8,
  avatar9,
  avatar10,
  avatar11,
  avatar12,
]

/**
 * Returns the bundled image of a numbered avatar ("7" or ".../7.png"), which is shown until the remote image has
 * loaded.
 */
export function getBundledAvatar(avatar: string): ImageSourcePropType {
  const number = /(?:^|\/)(\d+)(?:\.png)?$/.exec(avatar)?.[1]
  return avatarImages[Number(number) - 1] ?? avatar1
}
