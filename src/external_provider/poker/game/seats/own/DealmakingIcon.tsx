import { CustomImageRender } from '#poker/core/CustomImageRender'
import { ClickHandler, MultiClickHandler } from '#poker/core/MultiClickHandler'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import deal from '#poker/customer_build_config/assets/images/game/deal.png'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { Pressable } from '#shared/views/Pressable'
import { scaleSize } from '../../layout/landscapeSizes'

/** Button for the deal popup, where the remaining players of a tournament can agree to split the prize pool. */
export function DealmakingIcon({ boardId }: { boardId: string }) {
  const openDealPopup = () => {
    const { SHOW_DAEL_MAKING_POPUP } = StaticKey.GAME_POPUP_TYPE
    StaticKey.GLOBAL_EMITTER.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, SHOW_DAEL_MAKING_POPUP, { boardId })
  }
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel="Make a deal"
      style={getLayoutStyle(DealStyle, 'icon')}
      hitSlop={8}
      // The tap guard stays on until the popup releases it.
      onPress={() => MultiClickHandler.getInstance().enable(ClickHandler.DEALMAKING, openDealPopup)}
    >
      <CustomImageRender defaultImage={deal} />
    </Pressable>
  )
}

const DealStyle = createResponsiveSheet(() => ({
  p_icon: {
    position: 'absolute',
    left: '-65%',
    bottom: '40%',
    width: ResponsiveWidth(0, 0.183111111),
    height: ResponsiveHeight(0, 0.034482759),
  } as const,
  // Uses the position of the top-up button, which tournaments don't have.
  l_icon: {
    position: 'absolute',
    left: -scaleSize(36),
    bottom: scaleSize(14),
    width: scaleSize(30),
    height: scaleSize(30),
  } as const,
  d_icon: { position: 'absolute', left: '-18.5%', top: '62.14%', width: '11.7%', height: '25.64%' } as const,
}))
