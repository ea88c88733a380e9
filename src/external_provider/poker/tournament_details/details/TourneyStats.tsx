import { Text, View } from 'react-native'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import type { TournamentRecord } from '#poker/core/lobbyModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { LOBBY_LIST_DESKTOP } from '#poker/customer_build_config/images/LOBBY_LIST_DESKTOP'
import { emitPokerEvent } from '#poker/services/uiEvents'
import { truncate } from '#poker/services/tournament/texts'
import { getOverlayTexts } from '../header/HeaderTopic'
import { useTournament } from '../useTournament'
import { LinkButton } from './LinkButton'
import { getStatsItems } from './statsItems'
import { TextRenderer } from './TextRenderer'
import { TournamentMainInfoStyles as styles } from './TournamentMainInfoStyles'

type TourneyStatsProps = { satelliteTournament: (record: TournamentRecord) => void }

/** Stats such as stack sizes, with links to the parent tournament and to satellites or flights. */
export function TourneyStats({ satelliteTournament }: TourneyStatsProps) {
  const details = useTournament(PokerEventNames.REFRESH_SATELLITE)
  const { multiDayTour, childTournamentDetails: children } = details
  const [parent] = details.parentTournamentDetails
  const { satellite, flightChild, flightTour } = getOverlayTexts()

  const onSatellitePressed = () => {
    emitPokerEvent('SET_HEADER_TOPIC', multiDayTour === 1 ? flightTour : satellite)
    emitPokerEvent('SHOW_SATELLITE_PAGE', true)
  }
  return (
    <View style={styles.panel}>
      <View style={styles.statsHeading}>
        <Text style={styles.boldText}>Tourney Stats</Text>
        <View style={styles.links}>
          {parent && (
            <LinkButton text={truncate(parent.tournamentName ?? '', 20)} onPress={() => satelliteTournament(parent)} />
          )}
          {children.length > 0 && (
            <LinkButton
              text={`${children.length} ${multiDayTour === 0 ? satellite : flightChild}(s)`}
              onPress={onSatellitePressed}
            />
          )}
        </View>
      </View>
      <View style={styles.grid}>
        {getStatsItems(details).map((item) => (
          <TextRenderer key={Object.keys(item)[0]} item={item} />
        ))}
      </View>
      {StaticKey.IS_DESKTOP_BROWSER && details.mainInfo.nextBreakIn !== '' && (
        <View style={styles.nextBreak}>
          <CustomImageRender defaultImage={LOBBY_LIST_DESKTOP.tourney_icon_timer} style={styles.icon} />
          <Text style={styles.text}>{details.mainInfo.nextBreakIn}</Text>
        </View>
      )}
    </View>
  )
}
