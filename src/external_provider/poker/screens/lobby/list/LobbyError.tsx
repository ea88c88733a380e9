import { Text, View } from 'react-native'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { tableStripHeight } from '#poker/game/controls/tableStripHeight'
import { useHasOpenTables } from '#poker/game/controls/useHasOpenTables'
import { PopupButton } from '#poker/game/popups/PopupButton'
import { getLobbyClient } from '#poker/services/lobby/DataService'
import { isReloading } from '#poker/services/lobby/loadFailure'
import { getPopupTranslations } from '#poker/services/uiEvents'
import { useViewState } from '#shared/useViewState'
import { LobbyListStyle } from './LobbyListStyle'

const reload = () => getLobbyClient()?.reload()

/** Says that the lobby couldn't load, and offers to try again. Stands in place of the rows, or in a line below them. */
export function LobbyError({ isBelowRows = false }) {
  const isWaiting = useViewState(isReloading)
  const marginBottom = useHasOpenTables() ? tableStripHeight() : 0
  return (
    <View style={[getLayoutStyle(LobbyListStyle, isBelowRows ? 'error_line' : 'empty'), { marginBottom }]}>
      {/* Without the change of text, screen readers wouldn't announce that the lobby has failed to load again. */}
      <Text role="alert" style={getLayoutStyle(LobbyListStyle, isBelowRows ? 'error_line_txt' : 'empty_txt')}>
        {isWaiting ? 'Loading...' : getPopupTranslations().server_error_txt}
      </Text>
      <PopupButton text="Try again" onPress={reload} isSecondary={isBelowRows} isWaiting={isWaiting} />
    </View>
  )
}
