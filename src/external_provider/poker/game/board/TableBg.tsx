import { useEffect, useState } from 'react'
import { View } from 'react-native'
import { dimBackdrop } from '#poker/core/backdrop'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import type { ThemeEngineObject } from '#poker/core/ThemeEngineObject'
import { useEvent } from '#shared/useEvent'
import { type Documents, documentOf } from '#poker/customer_build_config/animations/documentOf'
import { CustomLottie } from '#shared/views/CustomLottie'
import { BoardStyle } from '../layout/BoardStyle'
import { useDocument } from '../useDocument'

export const felts = {
  0: () => import('#poker/customer_build_config/animations/board_p_0.json'),
  1: () => import('#poker/customer_build_config/animations/board_p_1.json'),
  2: () => import('#poker/customer_build_config/animations/board_p_2.json'),
  3: () => import('#poker/customer_build_config/animations/board_p_3.json'),
  4: () => import('#poker/customer_build_config/animations/board_p_4.json'),
} satisfies Documents

export const fetchFelt = () => documentOf(felts, StaticKey.THEME_ENGINE_OBJECT.tableType)

/** The felt that the player has chosen. */
export function TableBg() {
  const [tableType, setTableType] = useState(StaticKey.THEME_ENGINE_OBJECT.tableType)
  const felt = useDocument(felts, tableType)
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.THEME_ENGINE_CHANGE_UPDATE, (theme: ThemeEngineObject) =>
    setTableType(theme.tableType),
  )
  useEffect(() => dimBackdrop(ColorPalettesProvider.game.board.table_bg), [])
  return (
    <View style={styleOf(BoardStyle, 'boardImageContainer')}>
      {/* A still picture: it stands at its end and never plays. */}
      {felt && <CustomLottie lottieFile={felt} style={styleOf(BoardStyle, 'boardImage')} autoplay={false} />}
    </View>
  )
}
