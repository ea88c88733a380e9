import { ScrollView } from 'react-native'
import type { TournamentRecord } from '#poker/core/lobbyModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { useTournament } from '../useTournament'
import { TournamentMainInfo } from './TournamentMainInfo'

type MainInfoProps = { position: number; satelliteTournament: (record: TournamentRecord) => void }

export function MainInfo({ position, satelliteTournament }: MainInfoProps) {
  const details = useTournament(`${PokerEventNames.TOURNAMENT_INFO_UPDATE}_${position}`)
  return (
    <ScrollView showsVerticalScrollIndicator={false}>
      <TournamentMainInfo details={details} satelliteTournament={satelliteTournament} />
    </ScrollView>
  )
}
