import { useReducer } from 'react'
import { View } from 'react-native'
import { AnimatedButton } from '#poker/core/AnimatedButton'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { ClickHandler } from '#poker/core/MultiClickHandler'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { useEvent } from '#shared/useEvent'
import chatIcon from '#poker/customer_build_config/assets/images/game/portrait/chatIcon.png'
import handHistory from '#poker/customer_build_config/assets/images/game/portrait/handHistory.png'
import stickersIcon from '#poker/customer_build_config/assets/images/game/portrait/stickersIcon.png'
import { getOwnUserId } from '#poker/services/table/ownUser'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { getSelfSeatedPlayer, openStickersPanel } from '../seats/talk/stickers'
import { getLandscapeFrame, scaleSize } from '../layout/landscapeSizes'
import type { TableViewProps } from '../TableViewProps'
import { runGuarded } from './runGuarded'
import { showTablePopup } from './showTablePopup'
import { passThrough } from './passThrough'

const { SHOW_HAND_HISTORY_POPUP, SHOW_CHAT_POPUP } = StaticKey.GAME_POPUP_TYPE

/** The buttons for hand history, stickers and chat. */
export function FooterInfoIcon({ table, record }: TableViewProps) {
  const [, redraw] = useReducer((times: number) => times + 1, 0)
  useEvent(table, PokerEventNames.UPDATE_SELF_SEAT, redraw)
  useEvent(table, PokerEventNames.BOARD_RESPONSE_UPDATE, (_board, action) => {
    if (action === 'InitResponse') redraw()
  })
  const isAnonymous = Boolean(table.boardModel.anonymousTable)

  const openHistory = () => runGuarded(ClickHandler.HAND_HISTORY, () => showTablePopup(SHOW_HAND_HISTORY_POPUP, record))
  const openChat = () => {
    const { playerType } = table.boardModel
    void table.loadAllChats({ userId: getOwnUserId(), roomId: record.roomId })
    runGuarded(ClickHandler.CHAT, () => showTablePopup(SHOW_CHAT_POPUP, record, { playerType }))
  }
  return (
    <View style={[getLayoutStyle(GameFooterIconsStyle, 'container'), passThrough]}>
      <View style={[getLayoutStyle(GameFooterIconsStyle, 'leftContainer'), passThrough]}>
        <FooterIcon label="Hand history" image={handHistory} onButtonPress={openHistory} />
        {getSelfSeatedPlayer(table.boardModel) && (
          <FooterIcon label="Stickers" image={stickersIcon} onButtonPress={() => openStickersPanel(table)} />
        )}
      </View>
      <FooterIcon label="Chat" image={chatIcon} onButtonPress={openChat} isDisable={isAnonymous} />
    </View>
  )
}

type FooterIconProps = { label: string; image: number; onButtonPress: () => void; isDisable?: boolean }

const FooterIcon = ({ label, image, onButtonPress, isDisable }: FooterIconProps) => (
  <View style={[getLayoutStyle(GameFooterIconsStyle, 'icon'), isDisable && { opacity: 0.5 }]}>
    <AnimatedButton accessibilityLabel={label} disabled={isDisable} onButtonPressed={onButtonPress}>
      <CustomImageRender defaultImage={image} />
    </AnimatedButton>
  </View>
)

const GameFooterIconsStyle = createResponsiveSheet(() => ({
  p_container: {
    position: 'absolute',
    bottom: ResponsiveHeight(0, 0.095),
    width: '94.448%',
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'space-between',
  } as const,
  l_container: {
    ...getLandscapeFrame(),
    paddingLeft: scaleSize(8),
    paddingBottom: scaleSize(8),
    justifyContent: 'flex-end',
    gap: scaleSize(6),
  } as const,
  // On desktop, the buttons are in the lower left corner of the window.
  d_container: {
    position: 'absolute',
    left: ResponsiveWidth(0.01041666667, 0),
    bottom: ResponsiveHeight(0.0149786, 0),
    gap: ResponsiveHeight(0.014, 0),
  } as const,
  d_leftContainer: { gap: ResponsiveHeight(0.014, 0) },
  d_icon: { width: ResponsiveWidth(0.0456, 0), height: ResponsiveHeight(0.0624, 0) },
  p_leftContainer: { flexDirection: 'row', gap: ResponsiveWidth(0, 0.023) } as const,
  l_leftContainer: { gap: scaleSize(6) },
  p_icon: { width: ResponsiveWidth(0, 0.098666667), height: ResponsiveHeight(0, 0.045566502) },
  l_icon: { width: scaleSize(40), height: scaleSize(40) },
}))
