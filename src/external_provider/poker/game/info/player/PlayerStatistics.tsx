import { useState } from 'react'
import { ScrollView, View } from 'react-native'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { ResponsiveHeight } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { isOwn } from '#poker/services/table/self'
import type { StatisticsPopUpProps } from './StatisticsPopUpProps'
import { CareerStatistics } from './CareerStatistics'
import { ColorBorderOpponent } from './ColorBorderOpponent'
import { type CareerStats, dialsOf, type PlayerStats } from './figures'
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

/** A ring and two lines below it. */
const SMALLEST_DIAL = 84

/** How a player plays; below it what the own player thinks of him. */
export function PlayerStatistics({ playerStats = {}, careerStats, ...props }: PlayerStatisticsProps) {
  const { table, lobbyId, playerModel } = props
  const isOther = !isOwn(playerModel.userId)
  const explain = (message: string) => void table.emit(PokerEventNames.INFO_TOOLTIP_POPUP, { showPopup: true, message })
  // What is being typed outlives a turn of the phone, which moves the notes.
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
  // A phone on its side has no room for figures and notes at once, nor has a small window.
  const isLow = height < 550
  return (
    <>
      <View style={styles.figures}>
        <ScrollView keyboardShouldPersistTaps="handled" showsVerticalScrollIndicator={false}>
          <StatisticsFlatList
            data={dialsOf(playerStats)}
            numberOfColumns={StaticKey.IS_DESKTOP_BROWSER && width > 780 ? 5 : 3}
            height={Math.max(SMALLEST_DIAL, ResponsiveHeight(0.22, 0.107, 0.135))}
            container={(item) => <Statistics item={item} handleInfo={explain} />}
          />
          <StatisticsMidContainer wtsd={playerStats.wtsd ?? 0} wsd={playerStats.wsd ?? 0} handleInfo={explain} />
          {isOther && lobbyId === StaticKey.LOBBY_TOURNAMENT_ID && (
            <CareerStatistics careerStatsResponse={careerStats} />
          )}
          {isLow && notes}
        </ScrollView>
        <InfoPopup table={table} isAbove={isLow} />
      </View>
      {!isLow && notes}
    </>
  )
}
