import { CustomImageRender } from '#poker/core/CustomImageRender'
import { ClickHandler, MultiClickHandler } from '#poker/core/MultiClickHandler'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import deal from '#poker/customer_build_config/assets/images/game/deal.png'
import { responsiveSheet } from '#shared/responsiveSheet'
import { Pressable } from '#shared/views/Pressable'
import { u } from '../../layout/sideways'

/** The players who are left in a tournament may share the prizes. */
export function DealmakingIcon({ boardId }: { boardId: string }) {
  const open = () => {
    const { SHOW_DAEL_MAKING_POPUP } = StaticKey.GAME_POPUP_TYPE
    StaticKey.GLOBAL_EMITTER.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, SHOW_DAEL_MAKING_POPUP, { boardId })
  }
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel="Make a deal"
      style={styleOf(DealStyle, 'icon')}
      hitSlop={8}
      // The popup releases the guard.
      onPress={() => MultiClickHandler.getInstance().enable(ClickHandler.DEALMAKING, open)}
    >
      <CustomImageRender defaultImage={deal} />
    </Pressable>
  )
}

const DealStyle = responsiveSheet(() => ({
  p_icon: {
    position: 'absolute',
    left: '-65%',
    bottom: '40%',
    width: ResponsiveWidth(0, 0.183111111),
    height: ResponsiveHeight(0, 0.034482759),
  } as const,
  // No tournament has a top-up: its place is free.
  l_icon: { position: 'absolute', left: -u(36), bottom: u(14), width: u(30), height: u(30) } as const,
  d_icon: { position: 'absolute', left: '-18.5%', top: '62.14%', width: '11.7%', height: '25.64%' } as const,
}))
