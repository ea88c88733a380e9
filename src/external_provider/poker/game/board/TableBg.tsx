import { useEffect, useState } from 'react'
import { View } from 'react-native'
import { tintStatusBarArea } from '#poker/core/backdrop'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { useEvent } from '#shared/useEvent'
import {
  type AnimationLoaders,
  loadAnimationDocument,
} from '#poker/customer_build_config/animations/loadAnimationDocument'
import type { GAMES_BACKGROUND } from '#poker/customer_build_config/images/GAMES_BACKGROUND'
import { CustomLottie } from '#shared/views/CustomLottie'
import { BoardStyle } from '../layout/BoardStyle'
import { useAnimationDocument } from '../useAnimationDocument'

export const feltLoaders = {
  0: () => import('#poker/customer_build_config/animations/board_p_0.json'),
  1: () => import('#poker/customer_build_config/animations/board_p_1.json'),
  2: () => import('#poker/customer_build_config/animations/board_p_2.json'),
  3: () => import('#poker/customer_build_config/animations/board_p_3.json'),
  4: () => import('#poker/customer_build_config/animations/board_p_4.json'),
} satisfies Record<keyof typeof GAMES_BACKGROUND, AnimationLoaders[number]>

export const fetchFelt = () => loadAnimationDocument(feltLoaders, StaticKey.THEME_ENGINE_OBJECT.tableType)

/** The felt design that the player has chosen. */
export function TableBg() {
  const [tableType, setTableType] = useState(StaticKey.THEME_ENGINE_OBJECT.tableType)
  const felt = useAnimationDocument(feltLoaders, tableType)
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.THEME_ENGINE_CHANGE_UPDATE, (theme) =>
    setTableType(theme.tableType),
  )
  useEffect(() => tintStatusBarArea(ColorPalettesProvider.game.board.table_bg), [])
  return (
    <View style={getLayoutStyle(BoardStyle, 'boardImageContainer')}>
      {/* A still image: without `autoplay`, only the last frame is shown. */}
      {felt && <CustomLottie lottieFile={felt} style={getLayoutStyle(BoardStyle, 'boardImage')} autoplay={false} />}
    </View>
  )
}
