import { StyleSheet } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { goToWaiting, waitingTable } from '#poker/services/table/openTables/waitingTable'
import { useViewState } from '#shared/useViewState'
import { Pressable } from '#shared/views/Pressable'
import { PURPLE_OUTLINE } from '../popupColours'
import { PopupText } from '../PopupText'
import { DESK_PLACE } from './TooltipPopup'

/** At a desk, the way to a table that the browser brings forward, or gives a window, only by his click. */
export function WaitingTable() {
  const table = useViewState(waitingTable)
  if (!table) return null
  return (
    <Pressable role="button" onPress={() => goToWaiting(table)} style={styles.way}>
      <PopupText isBold numberOfLines={1} size={{ p: 9.310342993, l: 14.55171109 }}>
        Waiting for you: {table.tournamentName}
      </PopupText>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  way: {
    ...DESK_PLACE,
    height: '6.8%',
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 7,
    borderColor: PURPLE_OUTLINE,
    backgroundColor: ColorPalettesProvider.popups.primary_btn,
  },
})
