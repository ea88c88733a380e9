import { useState } from 'react'
import { View } from 'react-native'
import { EMOJIS } from '#poker/customer_build_config/images/EMOJIS'
import { THROWABLE_EMOJIS } from '#poker/customer_build_config/images/THROWABLE_EMOJIS'
import { isOwnUserId } from '#poker/services/table/ownUser'
import { PopupTabs } from '../PopupTabs'
import type { StatisticsPopUpProps, UserStatsModel } from './StatisticsPopUpProps'
import { PlayerEmoji } from './PlayerEmoji'
import { PlayerStatistics } from './PlayerStatistics'
import { StatisticsPopupStyles } from './StatisticsPopupStyles'

/** The tabs with a player's statistics and emoji. At an anonymous table, the statistics of opponents are hidden. */
export function StatisticsListContainer(props: StatisticsPopUpProps & { userStatsModel: UserStatsModel }) {
  const { table, playerModel, userStatsModel, closePopup } = props
  const [selected, select] = useState(props.initialTab ?? 0)
  const { playerStatus, anonymousTable } = table.boardModel
  const isPlaying = playerStatus.playerInGame
  const isSelf = isOwnUserId(playerModel.userId)
  const isHidden = !!anonymousTable && !isSelf
  const tabs = isHidden
    ? { names: ['Emoji'], selectedIndex: isPlaying ? 0 : -1 }
    : { names: ['Player Stats', 'Emoji'], selectedIndex: selected }
  return (
    <>
      <View style={StatisticsPopupStyles.tabs}>
        <PopupTabs {...tabs} tabSelected={(index) => isPlaying && select(index)} />
      </View>
      {playerModel.userName !== '' &&
        (selected === 0 && !isHidden ? (
          <PlayerStatistics {...props} {...userStatsModel} />
        ) : (
          <PlayerEmoji
            data={Object.values(isSelf ? EMOJIS : THROWABLE_EMOJIS)}
            disabled={!!anonymousTable && !isPlaying}
            onClickEmoji={(index) => props.onClickEmoji(playerModel, index)}
            closePopUp={closePopup}
          />
        ))}
    </>
  )
}
