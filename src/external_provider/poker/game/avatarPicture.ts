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

/** All that a player can choose; `scripts/assets/avatars.ts` draws them, and `server/pages/pagesSide.ts` offers them. */
const pictures: ImageSourcePropType[] = [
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

/** The app's own picture of a numbered avatar, "7" or ".../7.png"; it shows until the remote one has come. */
export function avatarPicture(avatar: string): ImageSourcePropType {
  const number = /(?:^|\/)(\d+)(?:\.png)?$/.exec(avatar)?.[1]
  return pictures[Number(number) - 1] ?? avatar1
}
