import { View } from 'react-native'
import { HeadingComponent } from '#poker/game/info/tournament/HeadingComponent'
import { HEADINGS } from './headings'
import { TournamentInfoSubTabsStyles as styles } from './TournamentInfoSubTabsStyles'

export const ListHeading = ({ of }: { of: keyof typeof HEADINGS }) => (
  <View style={styles.heading}>
    <HeadingComponent headingList={HEADINGS[of]} />
  </View>
)
