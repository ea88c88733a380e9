import { memo, useEffect, useState } from 'react'
import { Animated, StyleSheet, Text, View } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { useEvent } from '#shared/useEvent'
import disconnected from '#poker/customer_build_config/assets/images/game/portrait/disconnection_icon.png'
import sittingOut from '#poker/customer_build_config/assets/images/game/portrait/sitout_icon.png'
import type { PlayerModel } from '#poker/services/table/board/playerModel'
import { SoundManager, SoundType } from '#poker/services/table/SoundManager'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { Pressable } from '#shared/views/Pressable'
import { getBundledAvatar } from '../../bundledAvatar'
import { createAnimation } from '../../createAnimation'
import type { SeatProps } from '../SeatProps'
import { getSeatFontSize, getSeatPartStyle } from '../seatStyles'
import { hasJustStarted } from './turnClock'

const FLIP_MS = 200

type AvatarStatus = { isFolded: boolean; isDisconnected: boolean; isSitOut: boolean; isWaitingBB: boolean }
type SeatedAvatarProps = SeatProps & AvatarStatus & { avatar: PlayerModel['avatar']; onPress: () => void }

/** A player's avatar, which flips when the player's turn or time bank begins. */
export const SeatedAvatar = memo(function SeatedAvatar({
  table,
  seatIndex,
  isOwn,
  avatar,
  onPress,
  ...status
}: SeatedAvatarProps) {
  const [flip] = useState(() => new Animated.Value(1))
  useEvent(table, `${PokerEventNames.TIMER_UPDATE}_${seatIndex}`, (clock) => {
    if (!hasJustStarted(clock)) return
    if (isOwn) SoundManager.getInstance().playSound(SoundType.PLAYER_TURN)
    flip.setValue(0)
    createAnimation(flip, 1, FLIP_MS).start()
  })
  useEffect(() => () => flip.stopAnimation(), [flip])
  const scaleX = flip.interpolate({ inputRange: [0, 0.5, 1], outputRange: [1, 0, 1] })
  // The shadow fades in during the second half of the flip and disappears at the end.
  const shade = flip.interpolate({ inputRange: [0, 0.5, 0.99, 1], outputRange: [0, 0, 1, 0] })
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel="Player statistics"
      growth={1.1}
      onPress={onPress}
      style={[getSeatPartStyle(isOwn, 'avatar'), styles.avatar]}
    >
      <View style={styles.disc}>
        <AnimatedView style={[styles.full, { transform: [{ scaleX }] }]}>
          <CustomImageRender defaultImage={getBundledAvatar(avatar)} uri={avatar} />
          <AnimatedView style={[styles.full, { opacity: shade }, AvatarStyle.shade]} />
        </AnimatedView>
        <AvatarStatusOverlay isOwn={isOwn} {...status} />
      </View>
    </Pressable>
  )
})

/** Overlays that show why a player isn't playing at the moment. */
function AvatarStatusOverlay({
  isOwn,
  isFolded,
  isDisconnected,
  isSitOut,
  isWaitingBB,
}: AvatarStatus & { isOwn: boolean }) {
  return (
    <>
      {isFolded && <View style={[styles.full, AvatarStyle.shade]} />}
      {(isSitOut || isDisconnected) && (
        <View style={[styles.full, styles.centred, AvatarStyle.backdrop]}>
          <CustomImageRender defaultImage={isDisconnected ? disconnected : sittingOut} style={styles.icon} />
        </View>
      )}
      {isWaitingBB && !isDisconnected && (
        <View style={[styles.full, styles.centred, AvatarStyle.backdrop]}>
          <Text style={isOwn ? AvatarStyle.ownNote : AvatarStyle.note}>Wait for BB</Text>
        </View>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  avatar: { zIndex: 1 },
  disc: { height: '100%', aspectRatio: 1, borderRadius: 999, overflow: 'hidden' },
  full: { position: 'absolute', left: 0, top: 0, width: '100%', height: '100%' },
  centred: { alignItems: 'center', justifyContent: 'center' },
  icon: { width: '45%', height: '45%' },
})

const AvatarStyle = createResponsiveSheet(() => {
  const { common } = ColorPalettesProvider
  const note = {
    fontFamily: CUSTOM_FONT.regular,
    fontSize: getSeatFontSize({ p: 5.985220496, l: 10 }),
    color: common.text_colors.primary_text,
    textAlign: 'center',
  } as const
  return {
    shade: { backgroundColor: common.shadow_colors.shadow_80 },
    backdrop: { backgroundColor: common.opacity_bg },
    note,
    ownNote: { ...note, fontSize: getSeatFontSize({ p: 7.980293994, l: 11 }) },
  }
})
