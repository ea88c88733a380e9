import { useCallback, useSyncExternalStore } from 'react'
import { type StyleProp, Text, View, type ViewStyle } from 'react-native'
import { Blinking } from '#platform/blinking'
import { useKeepScreenOn } from '#platform/screenOn'
import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import chip from '#poker/customer_build_config/assets/images/game/chip.png'
import { subscribe } from '#shared/EventEmitter'
import { Pressable } from '#shared/views/Pressable'
import { useIsVisible } from '#shared/views/visibility'
import { reducedMotion } from '#shared/views/reducedMotion'
import { ActiveTableStyle, getMiniCardStyle } from './ActiveTableStyle'
import { getMiniCardImage } from './miniCards'
import { passThrough } from './passThrough'
import { formatSecondsLeft, formatBlinds, formatPot } from './tileLabels'

const { activeTableBg, inActiveTableBg } = ColorPalettesProvider.common.activeTable
const BLINK_MS = 1000

type ActiveTableTileProps = {
  /** The table's entry in the list of open tables, which is mutated in place. */
  record: ActiveTableModel
  isInLobby: boolean
  /** Returns whether to draw the tile. Only set for the tiles above a popup. */
  shouldShow?: (record: ActiveTableModel) => boolean
  onClick?: (record: ActiveTableModel) => void
}

/** Returns everything that the tile shows as one string, to detect changes. */
const getVisibleTileState = (record: ActiveTableModel) =>
  [
    record.active,
    record.timerActive,
    record.cards,
    record.cardThemeIndex,
    formatSecondsLeft(record),
    formatPot(record),
    record.tournamentName,
    formatBlinds(record),
  ].join('|')

const subscribeToTile = (boardId: string, redraw: () => void) =>
  subscribe(StaticKey.GLOBAL_EMITTER, [`${PokerEventNames.UPDATE_ACTIVE_TABLE}_${boardId}`, redraw])

/**
 * A table tile: the player's cards, or the table's name and blinds, the pot, and a countdown if the table waits for the
 * player.
 */
export function ActiveTableTile({ record, isInLobby, shouldShow, onClick }: ActiveTableTileProps) {
  // Keep the screen on, because it may become the player's turn at any moment.
  useKeepScreenOn()
  const isVisible = useIsVisible()
  // Most of these events don't change this tile, so render only if its visible state has changed.
  useSyncExternalStore(
    useCallback((redraw) => subscribeToTile(record.boardId, redraw), [record.boardId]),
    () => isVisible && getVisibleTileState(record),
  )

  const tileStyle = getLayoutStyle(ActiveTableStyle, isInLobby ? 'lobby_tile' : 'game_tile')
  if (shouldShow && !shouldShow(record)) return <View style={[tileStyle, passThrough]} />
  const { active, timerActive, cards, tournamentName } = record
  const isTableVisible = active && !isInLobby && !shouldShow
  const isDark = isTableVisible || (timerActive && !active)
  const seconds = formatSecondsLeft(record)
  const pot = formatPot(record)
  const lobbyFontSize = isInLobby && getLayoutStyle(ActiveTableStyle, 'lobby_txt')
  const textStyle = [getLayoutStyle(ActiveTableStyle, 'name'), lobbyFontSize]
  return (
    <Pressable
      role="button"
      aria-label={`Open table ${tournamentName}`}
      onPress={() => onClick?.(record)}
      style={tileStyle}
    >
      <View
        style={[
          getLayoutStyle(ActiveTableStyle, 'box'),
          getLayoutStyle(ActiveTableStyle, isInLobby ? 'lobby_box' : 'game_box'),
          { backgroundColor: isDark ? activeTableBg : inActiveTableBg },
        ]}
      >
        {timerActive && !isTableVisible && (
          <BlinkingBackground
            style={[
              getLayoutStyle(ActiveTableStyle, 'layer'),
              { backgroundColor: active ? activeTableBg : inActiveTableBg },
            ]}
          />
        )}
        {cards.length ? (
          <View style={getLayoutStyle(ActiveTableStyle, 'cards')}>
            {cards.map((card, index) => (
              <View key={card} style={index < cards.length - 1 && getLayoutStyle(ActiveTableStyle, 'covered_card')}>
                <CustomImageRender
                  defaultImage={getMiniCardImage(card, record.cardThemeIndex)}
                  resizeMode="stretch"
                  style={getMiniCardStyle(cards.length, isInLobby)}
                />
              </View>
            ))}
          </View>
        ) : (
          <>
            <Text
              numberOfLines={1}
              style={[textStyle, seconds !== '' && getLayoutStyle(ActiveTableStyle, 'beside_badge')]}
            >
              {tournamentName}
            </Text>
            <Text numberOfLines={1} style={[textStyle, pot !== '' && getLayoutStyle(ActiveTableStyle, 'above_pot')]}>
              {formatBlinds(record)}
            </Text>
          </>
        )}
      </View>
      {isTableVisible && <View style={getLayoutStyle(ActiveTableStyle, 'visibleTableBar')} />}
      {seconds !== '' && (
        <View
          style={[
            getLayoutStyle(ActiveTableStyle, 'badge'),
            !isInLobby && getLayoutStyle(ActiveTableStyle, 'game_badge'),
          ]}
        >
          <Text style={getLayoutStyle(ActiveTableStyle, 'badge_txt')}>{seconds}</Text>
        </View>
      )}
      {pot !== '' && (
        <View
          style={[
            getLayoutStyle(ActiveTableStyle, 'pill'),
            !isInLobby && getLayoutStyle(ActiveTableStyle, 'game_pill'),
          ]}
        >
          <CustomImageRender defaultImage={chip} style={getLayoutStyle(ActiveTableStyle, 'pill_chip')} />
          <Text numberOfLines={1} style={[getLayoutStyle(ActiveTableStyle, 'pill_txt'), lobbyFontSize]}>
            {pot}
          </Text>
        </View>
      )}
    </Pressable>
  )
}

/** A blinking background that draws attention to a waiting table. */
const BlinkingBackground = ({ style }: { style: StyleProp<ViewStyle> }) =>
  reducedMotion.isOn ? <View style={style} /> : <Blinking duration={BLINK_MS} style={style} />
