import { memo, useState } from 'react'
import { type ImageSourcePropType, Text, View } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { PlayerPatchStatus } from '#poker/core/TableEnums'
import { getSeatLabel } from '#poker/services/table/view/seatEvents'
import { useEvent } from '#shared/useEvent'
import disconnect from '#poker/customer_build_config/assets/images/game/seatPatch_disconnect.png'
import extraTime from '#poker/customer_build_config/assets/images/game/seatPatch_extratime.png'
import rebuy from '#poker/customer_build_config/assets/images/game/seatPatch_hs.png'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import type { SeatProps } from '../SeatProps'
import { getSeatFontSize, getSeatPartStyle } from '../seatStyles'

const { RESET, EXTRATIME, DISCONNECTION, REBUYTIMER } = PlayerPatchStatus

function getStatusLabel(status: PlayerPatchStatus): [text: string, background: ImageSourcePropType] {
  if (status === EXTRATIME) return ['Extra Time', extraTime]
  if (status === REBUYTIMER) return ['Rebuy Timer', rebuy]
  return [status === DISCONNECTION ? 'Disconnect' : 'Disconnect Time', disconnect]
}

/** The status label at a seat: the player is offline or has extra time, disconnect time or time for a rebuy. */
export const PatchInfo = memo(function PatchInfo({ table, seatIndex, player, isOwn }: SeatProps) {
  const [status, show] = useState(() => getSeatLabel(player))
  useEvent(table, `${PokerEventNames.PLAYER_PATCH_INFO}_${seatIndex}`, show)
  useEvent(table, PokerEventNames.BOARD_UPDATE, ({ players }) => {
    const currentPlayer = players[seatIndex]
    if (currentPlayer) show(getSeatLabel(currentPlayer))
  })
  if (status === RESET) return null
  const [text, background] = getStatusLabel(status)
  return (
    <View style={[getSeatPartStyle(isOwn, 'patchInfo'), { pointerEvents: 'none', zIndex: 12 }]}>
      <CustomImageRender defaultImage={background} resizeMode="stretch" />
      <Text numberOfLines={1} style={PatchStyle.text}>
        {text}
      </Text>
    </View>
  )
})

const PatchStyle = createResponsiveSheet(() => ({
  text: {
    fontFamily: CUSTOM_FONT.bold,
    fontSize: getSeatFontSize({ p: 5.320195996, l: 10 }),
    color: ColorPalettesProvider.common.text_colors.primary_text,
  },
}))
