import { useEffect, useState } from 'react'
import { View } from 'react-native'
import { MultiClickHandler } from '#poker/core/MultiClickHandler'
import { num } from '#poker/core/num'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { useEvent } from '#shared/useEvent'
import { EMOJIS } from '#poker/customer_build_config/images/EMOJIS'
import { tell } from '#poker/services/tell'
import { PopupSheet } from '../popups/PopupSheet'
import { PlayerEmoji } from './player/PlayerEmoji'
import { StatisticsListContainer } from './player/StatisticsListContainer'
import type { StatisticsPopUpProps, UserStatsModel } from './player/StatisticsPopUpProps'
import { StatisticsPopupStyles } from './player/StatisticsPopupStyles'
import { StatisticsSubHeader } from './player/StatisticsSubHeader'
import { AnswerWait } from './shared/AnswerWait'

/** How a player plays, notes on him, and what to throw at him. The figures have been asked for. */
export function StatisticsPopUp(props: StatisticsPopUpProps) {
  // A swipe belongs to the popup, not to the tables below.
  useEffect(() => {
    tell('TABLE_SCROLL_UPDATE', false)
    return () => {
      tell('TABLE_SCROLL_UPDATE', true)
      MultiClickHandler.getInstance().disable()
    }
  }, [])
  return props.selfEmojiOnly ? (
    <PopupSheet title="Emoji">
      <PlayerEmoji
        data={Object.values(EMOJIS)}
        onClickEmoji={(index) => props.onClickEmoji(props.playerModel, index)}
        closePopUp={props.closePopup}
      />
    </PopupSheet>
  ) : (
    <PlayerStats {...props} />
  )
}

function PlayerStats(props: StatisticsPopUpProps) {
  const { table, playerModel, lobbyId } = props
  const [userStatsModel, setStats] = useState<UserStatsModel>()
  useEvent(table, PokerEventNames.UPDATE_USER_STATS, (answer) => {
    // The answer about a player looked at before may still be on its way.
    if (num(answer.userId, playerModel.userId) !== playerModel.userId) return
    setStats(answer)
    MultiClickHandler.getInstance().disable()
  })
  return (
    <PopupSheet title="Player Stats">
      <StatisticsSubHeader table={table} playerModel={playerModel} lobbyId={lobbyId} />
      <View style={StatisticsPopupStyles.body}>
        {userStatsModel ? <StatisticsListContainer {...props} userStatsModel={userStatsModel} /> : <AnswerWait />}
      </View>
    </PopupSheet>
  )
}
