import { useCallback, useSyncExternalStore } from 'react'
import { type StyleProp, Text, View, type ViewStyle } from 'react-native'
import { Blinking } from '#platform/blinking'
import { useScreenOn } from '#platform/screenOn'
import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import chip from '#poker/customer_build_config/assets/images/game/chip.png'
import { Pressable } from '#shared/views/Pressable'
import { useIsInSight } from '#shared/views/sight'
import { reducedMotion } from '#shared/views/reducedMotion'
import { ActiveTableStyle, miniCardStyle } from './ActiveTableStyle'
import { miniCard } from './miniCards'
import { passThrough } from './passThrough'
import { badgeText, blindsText, potText } from './tileTexts'

const { activeTableBg, inActiveTableBg } = ColorPalettesProvider.common.activeTable
const BLINK_MS = 1000

type ActiveTableTileProps = {
  /** The shared record: it changes in place, and an event of the table's own tells so. */
  record: ActiveTableModel
  isInLobby: boolean
  /** Above a popup: whether this one is drawn there. */
  shows?: (record: ActiveTableModel) => boolean
  onClick?: (record: ActiveTableModel) => void
}

/** Two records that give the same look the same. */
const shownOf = (record: ActiveTableModel) =>
  [
    record.active,
    record.timerActive,
    record.cards,
    record.cardThemeIndex,
    badgeText(record),
    potText(record),
    record.tournamentName,
    blindsText(record),
  ].join('|')

function hearTile(boardId: string, redraw: () => void) {
  const bus = StaticKey.GLOBAL_EMITTER
  const name = `${PokerEventNames.UPDATE_ACTIVE_TABLE}_${boardId}`
  bus.on(name, redraw)
  return () => void bus.off(name, redraw)
}

/** One open table: the own cards or its name, the pot, and the seconds left when it waits for the player. */
export function ActiveTableTile({ record, isInLobby, shows, onClick }: ActiveTableTileProps) {
  // It may ask him at any moment.
  useScreenOn()
  const isInSight = useIsInSight()
  // Each message of a table tells of its record; few of them change what stands here.
  useSyncExternalStore(
    useCallback((redraw) => hearTile(record.boardId, redraw), [record.boardId]),
    () => isInSight && shownOf(record),
  )

  const place = styleOf(ActiveTableStyle, isInLobby ? 'lobby_tile' : 'game_tile')
  if (shows && !shows(record)) return <View style={[place, passThrough]} />
  const { active, timerActive, cards, tournamentName } = record
  const isInFront = active && !isInLobby && !shows
  const isDark = isInFront || (timerActive && !active)
  const seconds = badgeText(record)
  const pot = potText(record)
  const size = isInLobby && styleOf(ActiveTableStyle, 'lobby_txt')
  const name = [styleOf(ActiveTableStyle, 'name'), size]
  return (
    <Pressable
      role="button"
      aria-label={`Open table ${tournamentName}`}
      onPress={() => onClick?.(record)}
      style={place}
    >
      <View
        style={[
          styleOf(ActiveTableStyle, 'box'),
          styleOf(ActiveTableStyle, isInLobby ? 'lobby_box' : 'game_box'),
          { backgroundColor: isDark ? activeTableBg : inActiveTableBg },
        ]}
      >
        {timerActive && !isInFront && (
          <Call
            style={[styleOf(ActiveTableStyle, 'layer'), { backgroundColor: active ? activeTableBg : inActiveTableBg }]}
          />
        )}
        {cards.length ? (
          <View style={styleOf(ActiveTableStyle, 'cards')}>
            {cards.map((card, place) => (
              <View key={card} style={place < cards.length - 1 && styleOf(ActiveTableStyle, 'covered_card')}>
                <CustomImageRender
                  defaultImage={miniCard(card, record.cardThemeIndex)}
                  resizeMode="stretch"
                  style={miniCardStyle(cards.length, isInLobby)}
                />
              </View>
            ))}
          </View>
        ) : (
          <>
            <Text numberOfLines={1} style={[name, seconds !== '' && styleOf(ActiveTableStyle, 'beside_badge')]}>
              {tournamentName}
            </Text>
            <Text numberOfLines={1} style={[name, pot !== '' && styleOf(ActiveTableStyle, 'above_pot')]}>
              {blindsText(record)}
            </Text>
          </>
        )}
      </View>
      {isInFront && <View style={styleOf(ActiveTableStyle, 'frontBar')} />}
      {seconds !== '' && (
        <View style={[styleOf(ActiveTableStyle, 'badge'), !isInLobby && styleOf(ActiveTableStyle, 'game_badge')]}>
          <Text style={styleOf(ActiveTableStyle, 'badge_txt')}>{seconds}</Text>
        </View>
      )}
      {pot !== '' && (
        <View style={[styleOf(ActiveTableStyle, 'pill'), !isInLobby && styleOf(ActiveTableStyle, 'game_pill')]}>
          <CustomImageRender defaultImage={chip} style={styleOf(ActiveTableStyle, 'pill_chip')} />
          <Text numberOfLines={1} style={[styleOf(ActiveTableStyle, 'pill_txt'), size]}>
            {pot}
          </Text>
        </View>
      )}
    </Pressable>
  )
}

/** Calls the player back to a table that waits for him. */
const Call = ({ style }: { style: StyleProp<ViewStyle> }) =>
  reducedMotion.isOn ? <View style={style} /> : <Blinking duration={BLINK_MS} style={style} />
