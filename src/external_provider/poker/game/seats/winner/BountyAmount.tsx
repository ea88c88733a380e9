import { memo, useEffect, useState } from 'react'
import { Animated, Easing, Text, type TextStyle } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { timing } from '#platform/motion'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { formatMoney } from '#poker/core/amounts'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { BOUNTY_DISPLAY_MS } from '#poker/services/table/hand/winnerTimes'
import { useEvent } from '#shared/useEvent'
import bountyBackground from '#poker/customer_build_config/assets/images/desktop/bounty_bg.png'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { reducedMotion } from '#shared/views/reducedMotion'
import type { SeatProps } from '../SeatProps'
import { getSeatFontSize, getSeatPartStyle } from '../seatStyles'

const ENTRANCE_MS = 600

/** Shows the bounty that a player has won by eliminating an opponent from the tournament. */
export const BountyAmount = memo(function BountyAmount({ table, seatIndex, isOwn }: SeatProps) {
  const [bounty, show] = useState<{ amount: number }>()
  const [entrance] = useState(() => new Animated.Value(0))
  useEvent(table, `${PokerEventNames.BOUNTY_RESULT}_${seatIndex}`, (amount) => {
    if (amount > 0) show({ amount })
  })
  useEffect(() => {
    if (!bounty) return
    entrance.setValue(0)
    const motion = timing(entrance, {
      toValue: 1,
      duration: reducedMotion.isOn ? 0 : ENTRANCE_MS,
      easing: Easing.out(Easing.back(1)),
    })
    motion.start()
    const end = setTimeout(() => show(undefined), ENTRANCE_MS + BOUNTY_DISPLAY_MS)
    return () => {
      motion.stop()
      clearTimeout(end)
    }
  }, [entrance, bounty])
  if (!bounty) return null
  const scale = entrance.interpolate({ inputRange: [0, 1], outputRange: [0.5, 1] })
  return (
    <AnimatedView
      style={[
        getSeatPartStyle(isOwn, 'bounty'),
        { pointerEvents: 'none', zIndex: 14, opacity: entrance, transform: [{ scale }] },
      ]}
    >
      <CustomImageRender defaultImage={bountyBackground} />
      <Text
        style={isOwn ? BountyStyle.ownText : BountyStyle.text}
      >{`+ ${formatMoney(bounty.amount)} \n BOUNTY ADDED`}</Text>
    </AnimatedView>
  )
})

const BountyStyle = createResponsiveSheet(() => {
  const text: TextStyle = {
    fontFamily: CUSTOM_FONT.bold,
    fontSize: getSeatFontSize({ p: 5, l: 11 }),
    color: ColorPalettesProvider.game.text_colors.primary_text,
    textAlign: 'center',
  }
  return { text, ownText: { ...text, fontSize: getSeatFontSize({ p: 6.5, l: 11 }) } }
})
