import { Text, View } from 'react-native'
import { formatKLCValue } from '#poker/core/amounts'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import type { TournamentRecord } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { LOBBY_LIST_DESKTOP } from '#poker/customer_build_config/images/LOBBY_LIST_DESKTOP'
import { TICKET_COIN } from '#poker/services/protocol/tournamentCodes'
import type { TournamentDetailsModel } from '#poker/services/tournament/DataHandler'
import { BlindsAndSatellitesPatch } from './BlindsAndSatellitesPatch'
import { TimerComponent } from './TimerComponent'
import { TournamentMainInfoStyles as styles } from './TournamentMainInfoStyles'
import { TournamentStatus } from './TournamentStatus'
import { hasBegun, getTimerLabel, updateTourTimeStatus } from './tourTime'
import { TourneyStats } from './TourneyStats'

type TournamentMainInfoProps = {
  details: TournamentDetailsModel
  satelliteTournament: (record: TournamentRecord) => void
}

/** The tournament's first tab: buy-in, prize, players, clock and stats. */
export function TournamentMainInfo({ details, satelliteTournament }: TournamentMainInfoProps) {
  const { mainInfo, tournamentStatus: status, tournamentCoinType, isDealMaking } = details
  const isTicket = tournamentCoinType === TICKET_COIN
  const players = mainInfo.statusModel[2]?.players
  const isDesktop = StaticKey.IS_DESKTOP_BROWSER
  const isScheduled = details.sitAndGoTournament === 0
  const { LOBBY_TXT, tournamentDetailsLobby } = StaticKey.LOCALE_DATA
  const { dealmaking, tourneystarts } = LOBBY_TXT.DesktopLobbyTexts
  const { buyIn, Prize } = tournamentDetailsLobby
  const summary = [
    {
      icon: isTicket ? LOBBY_LIST_DESKTOP.tourney_icon_ticket : LOBBY_LIST_DESKTOP.list_buyin,
      heading: buyIn,
      value: isTicket ? 'Ticket' : formatKLCValue(details.totalBuyIn),
      style: styles.money,
    },
    {
      icon: LOBBY_LIST_DESKTOP.list_winning,
      heading: Prize,
      value: formatKLCValue(details.tournamentPrize),
      style: styles.money,
    },
    { icon: LOBBY_LIST_DESKTOP.list_player, heading: players?.heading, value: players?.value, style: styles.figure },
  ]
  return (
    <View style={styles.page}>
      <View style={styles.summary}>
        {summary.map(({ icon, heading, value, style }) => (
          <View key={heading} style={styles.box}>
            <View style={styles.boxHeading}>
              <CustomImageRender defaultImage={icon} style={styles.icon} />
              <Text style={styles.secondaryText}>{heading}</Text>
            </View>
            <Text numberOfLines={1} style={style}>
              {value}
            </Text>
          </View>
        ))}
      </View>
      <View style={styles.dealRow}>
        {isDesktop && isScheduled && (
          <View style={styles.start}>
            <CustomImageRender defaultImage={LOBBY_LIST_DESKTOP.list_schedule} style={styles.icon} />
            <Text style={styles.text}>{details.tournamentStartTime}</Text>
          </View>
        )}
        {isDealMaking && (
          <View style={styles.deal}>
            <CustomImageRender defaultImage={LOBBY_LIST_DESKTOP.lobby_deal_bg} resizeMode="stretch" />
            <CustomImageRender defaultImage={LOBBY_LIST_DESKTOP.lobby_dealmaking} style={styles.icon} />
            <Text style={styles.text}>{dealmaking}</Text>
          </View>
        )}
        <View style={styles.blinds}>
          <BlindsAndSatellitesPatch />
        </View>
      </View>
      {(isScheduled || isDesktop) && (
        <View style={styles.timer}>
          <Text style={styles.text}>{getTimerLabel(status)}</Text>
          {isScheduled || hasBegun(status) ? (
            <TimerComponent startTime={updateTourTimeStatus(status, details)} />
          ) : (
            <Text style={styles.lateRegistration}>{tourneystarts}</Text>
          )}
          {!isDesktop && <Text style={styles.lateRegistration}>{details.lateRegAvailableText}</Text>}
        </View>
      )}
      {(isScheduled || !isDesktop) && (
        <TournamentStatus
          addonRebuyFeeModel={mainInfo.addonRebuyFeeModel}
          addonRebuyCount={mainInfo.addonRebuyCount}
          rebuyStatusText={details.rebuyAvailableText}
          lateRegText={isDesktop ? details.lateRegAvailableText : ''}
          tournamentStatus={status}
          timerTournament={details.timerTournament}
          tournamentEndLevel={details.tournamentEndLevel}
        />
      )}
      <TourneyStats satelliteTournament={satelliteTournament} />
    </View>
  )
}
