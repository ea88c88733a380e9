import { type ReactNode, useEffect, useState } from 'react'
import { Animated, type DimensionValue, Text, View } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { FocusOnOpen } from '#platform/focusOnOpen'
import { timing } from '#platform/motion'
import { AnimatedButton } from '#poker/core/AnimatedButton'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { pickByOrientation, type OrientationSizes } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { PopupTableTiles } from '#poker/game/controls/PopupTableTiles'
import { useHasOpenTables } from '#poker/game/controls/useHasOpenTables'
import { tileColumnWidth } from '#poker/game/layout/tileSpace'
import { useViewState } from '#shared/useViewState'
import { LOBBY_LIST_DESKTOP } from '#poker/customer_build_config/images/LOBBY_LIST_DESKTOP'
import { Pressable } from '#shared/views/Pressable'
import { DoubleTapGuard } from '#shared/views/DoubleTapGuard'
import { LobbySheetStyle } from './LobbySheetStyle'
import type { SheetController } from './SheetController'

type LobbySheetProps = {
  sheet: SheetController
  title: string
  /** Height of the sheet, relative to the page. */
  height: OrientationSizes<DimensionValue>
  /** Size of the sheet on desktop, relative to the window. */
  desktopSize: { width: DimensionValue; height: DimensionValue }
  /**
   * How far the sheet slides, in points: `from` when it opens for the first time, `to` when it closes or reopens.
   * `duration` is in ms.
   */
  motion: { from: number; to: number; duration: number }
  /** Height of the area that the on-screen keyboard covers, in points. The sheet moves up by this distance. */
  shift?: number
  onClose?: () => void
  children: ReactNode
}

/** A popup over the dimmed lobby: a sheet that slides up from the bottom or, on desktop, a centred box. */
export function LobbySheet({
  sheet,
  title,
  height,
  desktopSize,
  motion,
  shift = 0,
  onClose,
  children,
}: LobbySheetProps) {
  const state = useViewState(sheet.view)
  const [offset] = useState(() => new Animated.Value(motion.from))
  const [opacity] = useState(() => new Animated.Value(0))
  const { to, duration } = motion
  const hasOpenTables = useHasOpenTables()

  useEffect(() => {
    if (state === 'closed') return
    const isOpen = state === 'open'
    Animated.parallel([
      timing(offset, { toValue: isOpen ? 0 : to, duration }),
      timing(opacity, { toValue: isOpen ? 1 : 0, duration }),
    ]).start(({ finished }) => finished && !isOpen && sheet.finishClosing())
  }, [state, sheet, offset, opacity, to, duration])
  useEffect(() => sheet.finishClosing, [sheet])

  const close = onClose ?? sheet.close
  return (
    <>
      <View
        style={[getLayoutStyle(LobbySheetStyle, 'layer'), { transform: [{ translateY: -shift }] }]}
        pointerEvents="box-none"
      >
        {state !== 'closed' && (
          <>
            <Pressable aria-label="Close" onPress={close} style={getLayoutStyle(LobbySheetStyle, 'backdrop')} />
            <AnimatedView
              role="dialog"
              aria-label={title}
              style={[
                getLayoutStyle(LobbySheetStyle, 'panel'),
                // Leave room for the tiles of the open tables, which would cover the close button.
                StaticKey.IS_DESKTOP_BROWSER
                  ? desktopSize
                  : { height: pickByOrientation(height), marginRight: hasOpenTables ? tileColumnWidth() : 0 },
                { opacity, transform: [{ translateY: offset }] },
              ]}
            >
              <FocusOnOpen />
              <View style={getLayoutStyle(LobbySheetStyle, 'header')}>
                <Text style={getLayoutStyle(LobbySheetStyle, 'title')}>{title}</Text>
                <View style={getLayoutStyle(LobbySheetStyle, 'close')}>
                  <AnimatedButton style={{}} accessibilityLabel={`Close ${title}`} onButtonPressed={close}>
                    <CustomImageRender
                      defaultImage={LOBBY_LIST_DESKTOP.close_white}
                      style={getLayoutStyle(LobbySheetStyle, 'close_icon')}
                    />
                  </AnimatedButton>
                </View>
              </View>
              {children}
            </AnimatedView>
          </>
        )}
      </View>
      <View style={getLayoutStyle(LobbySheetStyle, 'layer')} pointerEvents="box-none">
        {state === 'open' && <PopupTableTiles />}
        {/* Blocks the second tap of a double tap, which would otherwise hit the backdrop and close the sheet. */}
        <DoubleTapGuard popups={state === 'open' ? ['sheet'] : []} />
      </View>
    </>
  )
}
