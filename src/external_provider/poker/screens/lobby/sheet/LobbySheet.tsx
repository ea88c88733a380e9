import { type ReactNode, useEffect, useState } from 'react'
import { Animated, type DimensionValue, Text, View } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { Entrance } from '#platform/entrance'
import { timing } from '#platform/motion'
import { AnimatedButton } from '#poker/core/AnimatedButton'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { heldSize, type PhoneSizes } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import { TilesAbove } from '#poker/game/controls/TilesAbove'
import { useOpenTables } from '#poker/game/controls/useOpenTables'
import { tilesColumn } from '#poker/game/layout/tilesRoom'
import { useViewState } from '#shared/useViewState'
import { LOBBY_LIST_DESKTOP } from '#poker/customer_build_config/images/LOBBY_LIST_DESKTOP'
import { Pressable } from '#shared/views/Pressable'
import { SecondTapCover } from '#shared/views/SecondTapCover'
import { LobbySheetStyle } from './LobbySheetStyle'
import type { SheetController } from './SheetController'

type LobbySheetProps = {
  sheet: SheetController
  title: string
  /** Share of the page. */
  height: PhoneSizes<DimensionValue>
  /** Its box at a desk, in shares of the window. */
  desk: { width: DimensionValue; height: DimensionValue }
  /** How far it slides, up and down, and for how long. */
  motion: { from: number; to: number; duration: number }
  /** Points that the keyboard takes from the page's end. */
  shift?: number
  onClose?: () => void
  children: ReactNode
}

/** A popup over the dimmed lobby: a sheet that slides up from the lower edge, at a desk a box in the middle. */
export function LobbySheet({ sheet, title, height, desk, motion, shift = 0, onClose, children }: LobbySheetProps) {
  const state = useViewState(sheet.view)
  const [offset] = useState(() => new Animated.Value(motion.from))
  const [opacity] = useState(() => new Animated.Value(0))
  const { to, duration } = motion
  const hasTables = useOpenTables()

  useEffect(() => {
    if (state === 'closed') return
    const isOpen = state === 'open'
    Animated.parallel([
      timing(offset, { toValue: isOpen ? 0 : to, duration }),
      timing(opacity, { toValue: isOpen ? 1 : 0, duration }),
    ]).start(({ finished }) => finished && !isOpen && sheet.closed())
  }, [state, sheet, offset, opacity, to, duration])
  useEffect(() => sheet.closed, [sheet])

  const close = onClose ?? sheet.close
  return (
    <>
      <View
        style={[styleOf(LobbySheetStyle, 'layer'), { transform: [{ translateY: -shift }] }]}
        pointerEvents="box-none"
      >
        {state !== 'closed' && (
          <>
            <Pressable aria-label="Close" onPress={close} style={styleOf(LobbySheetStyle, 'tint')} />
            <AnimatedView
              role="dialog"
              aria-label={title}
              style={[
                styleOf(LobbySheetStyle, 'panel'),
                // Its cross would lie under the tiles.
                StaticKey.IS_DESKTOP_BROWSER
                  ? desk
                  : { height: heldSize(height), marginRight: hasTables ? tilesColumn() : 0 },
                { opacity, transform: [{ translateY: offset }] },
              ]}
            >
              <Entrance />
              <View style={styleOf(LobbySheetStyle, 'header')}>
                <Text style={styleOf(LobbySheetStyle, 'title')}>{title}</Text>
                <View style={styleOf(LobbySheetStyle, 'close')}>
                  <AnimatedButton style={{}} accessibilityLabel={`Close ${title}`} onButtonPressed={close}>
                    <CustomImageRender
                      defaultImage={LOBBY_LIST_DESKTOP.close_white}
                      style={styleOf(LobbySheetStyle, 'close_icon')}
                    />
                  </AnimatedButton>
                </View>
              </View>
              {children}
            </AnimatedView>
          </>
        )}
      </View>
      <View style={styleOf(LobbySheetStyle, 'layer')} pointerEvents="box-none">
        {state === 'open' && <TilesAbove />}
        {/* The second tap on the button that opens it lands beside it, and would close it. */}
        <SecondTapCover popups={state === 'open' ? ['sheet'] : []} />
      </View>
    </>
  )
}
