import { useEffect, useState } from 'react'
import { Text, type TextStyle, View, type ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { EnvironmentInfo, platformName } from '#poker/core/environment'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { toPagePoints, getPageFontSize } from '#poker/core/pageSizes'
import { StaticKey } from '#poker/core/StaticKey'
import { useEvent } from '#shared/useEvent'
import { useViewState } from '#shared/useViewState'
import { LOBBY_HEADER } from '#poker/customer_build_config/images/LOBBY_HEADER'
import { ExternalBroadcaster } from '#shared/bridge/ExternalBroadcaster'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { BackHandler } from '../BackHandler'
import { HeaderTopic } from './HeaderTopic'

const { header_bg, text_colors } = ColorPalettesProvider.detail_lobby

/** The tournament's name, id and description, with a back button. */
export function TournamentTopHeader() {
  const [topic] = useState(() => new HeaderTopic())
  const { headerTopic, headerID, tourneyDesc } = useViewState(topic.view)
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.SET_HEADER_TOPIC, topic.setHeaderTopic)
  useEffect(() => {
    // The launcher draws the area behind the phone's status bar. Give it the same colour as the header.
    if (platformName !== EnvironmentInfo.os.web)
      ExternalBroadcaster.communicateToOperator('updateGameBackDrop', '', header_bg)
  }, [])
  return (
    <View style={styles.row}>
      <View style={styles.back}>
        <BackHandler image={LOBBY_HEADER.bakBtnImg} onBackBtnPress={topic.goBack} />
      </View>
      <View style={styles.texts}>
        <View style={styles.titleRow}>
          <Text role="heading" numberOfLines={1} style={styles.title}>
            {headerTopic}
          </Text>
          <Text style={styles.id}>{headerID === '' ? '' : `ID:${headerID}`}</Text>
        </View>
        {tourneyDesc !== '' && (
          <Text numberOfLines={2} style={styles.description}>
            {tourneyDesc}
          </Text>
        )}
      </View>
    </View>
  )
}

const styles = createResponsiveSheet(() => {
  const secondaryText: TextStyle = {
    fontFamily: CUSTOM_FONT.regular,
    fontSize: getPageFontSize({ p: 7.4, l: 12 }),
    color: text_colors.secondary_text,
  }
  return {
    row: { width: '100%', height: '100%', flexDirection: 'row', paddingRight: toPagePoints(13) } satisfies ViewStyle,
    back: { width: toPagePoints(44), height: '100%', paddingLeft: toPagePoints(13) } satisfies ViewStyle,
    texts: { flex: 1, justifyContent: 'center', gap: toPagePoints(3) } satisfies ViewStyle,
    titleRow: { flexDirection: 'row', alignItems: 'center', gap: toPagePoints(8) } satisfies ViewStyle,
    title: {
      flex: 1,
      fontFamily: CUSTOM_FONT.bold,
      fontSize: getPageFontSize({ p: 10.64, l: 18 }),
      color: text_colors.primary_text,
    } satisfies TextStyle,
    id: secondaryText,
    description: secondaryText,
  }
})
