import { Text, View } from 'react-native'
import { StaticKey } from '#poker/core/StaticKey'
import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import type { TournamentDetailsModel } from '#poker/services/tournament/DataHandler'
import type { InfoItem } from '#poker/services/tournament/detailsRecord'
import { TextRenderer } from './TextRenderer'
import { TournamentMainInfoStyles as styles } from './TournamentMainInfoStyles'

type TournamentStatusProps = Pick<
  TournamentDetailsModel,
  'tournamentStatus' | 'timerTournament' | 'tournamentEndLevel'
> & {
  addonRebuyFeeModel: InfoItem[]
  addonRebuyCount: InfoItem[]
  rebuyStatusText: string
  lateRegText: string
}

/** Prices and numbers of rebuys and add-ons, and how long they are available. */
export function TournamentStatus(props: TournamentStatusProps) {
  const { tournamentStatus, timerTournament, tournamentEndLevel } = props
  const { timerTour } = StaticKey.LOCALE_DATA.LOBBY_TXT
  const endsAtLevel =
    timerTournament === 1 && tournamentStatus !== TournamentStatusCode.FINISHED && Number(tournamentEndLevel) > 0
  return (
    <View style={styles.panel}>
      <View style={styles.columns}>
        {[props.addonRebuyFeeModel, props.addonRebuyCount].map((items, column) => (
          <View key={column} style={styles.column}>
            {items.map((item) => (
              <TextRenderer key={Object.keys(item)[0]} item={item} style={styles.pair} />
            ))}
          </View>
        ))}
      </View>
      <Text style={styles.sentence}>{props.rebuyStatusText}</Text>
      {props.lateRegText !== '' && <Text style={styles.lateRegistration}>{props.lateRegText}</Text>}
      {endsAtLevel && <Text style={styles.sentence}>{`${timerTour.Tour_End_Level} ${tournamentEndLevel}`}</Text>}
    </View>
  )
}
