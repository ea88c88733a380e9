import { useState } from 'react'
import { ScrollView, View } from 'react-native'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { ResponsiveHeight } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { isOwnUserId } from '#poker/services/table/ownUser'
import type { StatisticsPopUpProps } from './StatisticsPopUpProps'
import { CareerStatistics } from './CareerStatistics'
import { ColorBorderOpponent } from './ColorBorderOpponent'
import { type CareerStats, getRingStatistics, type PlayerStats } from './statisticItems'
import { InfoPopup } from './InfoPopup'
import { NotesController } from './NotesController'
import { PlayerNotes } from './PlayerNotes'
import { Statistics } from './Statistics'
import { StatisticsFlatList } from './StatisticsFlatList'
import { StatisticsMidContainer } from './StatisticsMidContainer'
import { StatisticsPopupStyles as styles } from './StatisticsPopupStyles'

type PlayerStatisticsProps = Pick<
  StatisticsPopUpProps,
  'table' | 'lobbyId' | 'playerModel' | 'closePopup' | 'sendPlayerNotesRequest'
> & { playerStats?: PlayerStats; careerStats?: CareerStats }

/** Minimum height of a ring with two lines of text below it, in points. */
const MIN_DIAL_HEIGHT = 84

/** A player's statistics and, for an opponent, the notes about them. */
export function PlayerStatistics({ playerStats = {}, careerStats, ...props }: PlayerStatisticsProps) {
  const { table, lobbyId, playerModel } = props
  const isOther = !isOwnUserId(playerModel.userId)
  const showExplanation = (message: string) =>
    void table.emit(PokerEventNames.INFO_TOOLTIP_POPUP, { showPopup: true, message })
  // Keep the draft in this component, because rotating the phone can remount the notes in a different place.
  const [draft] = useState(
    () =>
      new NotesController(
        playerModel,
        (note) => props.sendPlayerNotesRequest({ ...note, roomId: table.boardModel.roomId }),
        () => void table.emit(PokerEventNames.PLAYER_AVATAR_COLOR_UPDATE, playerModel),
      ),
  )
  const notes = isOther && (
    <View style={styles.notes}>
      <PlayerNotes notes={draft} closePopup={props.closePopup} />
      <ColorBorderOpponent notes={draft} />
    </View>
  )
  const { width, height } = StaticKey.GAME_DIMENSION
  // On a phone in landscape or in a small window, there is no room for a separate notes area, so the notes scroll
  // together with the statistics.
  const isShortScreen = height < 550
  return (
    <>
      <View style={styles.figures}>
        <ScrollView keyboardShouldPersistTaps="handled" showsVerticalScrollIndicator={false}>
          <StatisticsFlatList
            data={getRingStatistics(playerStats)}
            numberOfColumns={StaticKey.IS_DESKTOP_BROWSER && width > 780 ? 5 : 3}
            height={Math.max(MIN_DIAL_HEIGHT, ResponsiveHeight(0.22, 0.107, 0.135))}
            container={(item) => <Statistics item={item} handleInfo={showExplanation} />}
          />
          <StatisticsMidContainer
            wtsd={playerStats.wtsd ?? 0}
            wsd={playerStats.wsd ?? 0}
            handleInfo={showExplanation}
          />
          {isOther && lobbyId === StaticKey.LOBBY_TOURNAMENT_ID && (
            <CareerStatistics careerStatsResponse={careerStats} />
          )}
          {isShortScreen && notes}
        </ScrollView>
        <InfoPopup table={table} isAboveStatistics={isShortScreen} />
      </View>
      {!isShortScreen && notes}
    </>
  )
}
