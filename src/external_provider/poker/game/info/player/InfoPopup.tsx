import { useState } from 'react'
import { Text, View } from 'react-native'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { useEvent } from '#shared/useEvent'
import infoIcon from '#poker/customer_build_config/assets/images/game/popups/infoicon.png'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { Pressable } from '#shared/views/Pressable'
import { StatisticsPopupStyles as styles } from './StatisticsPopupStyles'

/** Shows the explanation of a statistic until the player taps on it or next to it. */
export function InfoPopup({ table, isAboveStatistics }: { table: GameDataService; isAboveStatistics: boolean }) {
  const [message, show] = useState('')
  useEvent(table, PokerEventNames.INFO_TOOLTIP_POPUP, (tip) => show(tip.showPopup ? tip.message : ''))
  if (!message) return null
  return (
    <Pressable aria-label="Close explanation" onPress={() => show('')} style={styles.tipLayer}>
      <View role="tooltip" style={[styles.tip, isAboveStatistics && styles.tipAbove]}>
        <CustomImageRender defaultImage={infoIcon} style={styles.tipIcon} />
        <Text style={styles.tipText}>{message}</Text>
      </View>
    </Pressable>
  )
}
