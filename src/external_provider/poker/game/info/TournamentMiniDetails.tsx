import { useState } from 'react'
import { ScrollView, Text, View } from 'react-native'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { MultiClickHandler } from '#poker/core/MultiClickHandler'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { toText } from '#shared/text'
import { useEvent } from '#shared/useEvent'
import { POPUPS } from '#poker/customer_build_config/images/POPUPS'
import { TOURNAMENT_DETAILS_ICONS } from '#poker/customer_build_config/images/TOURNAMENT_DETAILS_ICONS'
import type { GameDataService } from '#poker/services/table/GameDataService'
import type { MiniDetailsModel } from '#poker/services/table/tournament/miniDetails'
import { ResponseLoader } from './shared/ResponseLoader'
import { CloseButton } from './shared/CloseButton'
import { SidePanel } from './shared/SidePanel'
import { formatTournamentEndsIn, type Fact, getFactRows, shortenTournamentName } from './tournament/miniDetailsTexts'
import { StakesMainContainer } from './tournament/StakesMainContainer'
import { TournamentMiniDetailsStyles as styles } from './tournament/TournamentMiniDetailsStyles'

type TournamentMiniDetailsProps = {
  table: GameDataService
  closeHamburgerMenu: () => void
  /** Called with the pressed table's id, such as "812T40" for table 40 of tournament 812. */
  onTablePressed: (boardId: string) => void
}

/** A drawer with the tournament's ranking, prizes, tables and blinds. The caller requests the details. */
export function TournamentMiniDetails({ table, closeHamburgerMenu, onTablePressed }: TournamentMiniDetailsProps) {
  const [details, setDetails] = useState<MiniDetailsModel>()
  const [levels, setLevels] = useState(() => table.tournamentGameHandler.blindLevels)
  const [timeLeft] = useState(() => formatTournamentEndsIn(table.boardModel.tournamentMainInfo))
  useEvent(table, 'TournamentDetailsResponse', (response) => {
    setDetails(response)
    MultiClickHandler.getInstance().disable()
  })
  useEvent(table, PokerEventNames.UPDATE_TOURNAMENT_INFO, setLevels)
  return (
    <SidePanel label="Tournament details" side="right" onClosed={closeHamburgerMenu}>
      {(close) =>
        details ? (
          <>
            <View style={styles.header}>
              <CloseButton onPress={close} />
              <Text role="heading" numberOfLines={1} style={styles.name}>
                {shortenTournamentName(details.tournamentName ?? '')}
              </Text>
            </View>
            <View style={styles.page}>
              <ScrollView showsVerticalScrollIndicator={false} style={styles.overview}>
                <TournamentFacts details={details} timeLeft={timeLeft} />
              </ScrollView>
              <StakesMainContainer details={details} tournamentInfo={levels} onTablePressed={onTablePressed} />
            </View>
          </>
        ) : (
          <ResponseLoader />
        )
      }
    </SidePanel>
  )
}

function TournamentFacts({ details, timeLeft }: { details: MiniDetailsModel; timeLeft: string }) {
  const { Largest, Average, smallest } = details.stakes
  return (
    <>
      {getFactRows(details).map((facts, row) => (
        <View key={row} style={styles.facts}>
          {facts.map((fact) => (
            <DataRenderer key={fact.title} {...fact} />
          ))}
        </View>
      ))}
      <Text style={styles.sentence}>{details.rebuyAvailableText}</Text>
      {Number(details.dealMakingEnabled) === 1 && (
        <View style={styles.dealMaking}>
          <CustomImageRender defaultImage={TOURNAMENT_DETAILS_ICONS.dealmaking} style={styles.dealMakingIcon} />
          <Text style={styles.factTitle}>{StaticKey.LOCALE_DATA.GAME_TEXT.deal_making}</Text>
        </View>
      )}
      {timeLeft !== '' && <Text style={styles.sentence}>{timeLeft}</Text>}
      <View style={[styles.facts, styles.stakes]}>
        <DataRenderer isMoney title="Largest" value={Largest} />
        <DataRenderer isMoney title="Average" value={Average} />
        <DataRenderer isMoney title="Smallest" value={smallest} />
      </View>
    </>
  )
}

/** A value with its title above it. Sentences have no title, and the prize has a cup icon instead. */
const DataRenderer = ({ title, value, mark, isMoney }: Fact & { isMoney?: boolean }) => (
  <View style={styles.fact}>
    {mark === 'cup' ? (
      <CustomImageRender defaultImage={POPUPS.prizeWinIcon} style={styles.cup} />
    ) : (
      title !== '' && <Text style={styles.factTitle}>{title}</Text>
    )}
    <View style={styles.valueRow}>
      <Text style={[title === '' ? styles.factTitle : styles.factValue, isMoney && styles.money]}>
        {toText(value, '-')}
      </Text>
      {mark === 'rise' && <CustomImageRender defaultImage={POPUPS.upArrow} style={styles.arrow} />}
    </View>
  </View>
)
