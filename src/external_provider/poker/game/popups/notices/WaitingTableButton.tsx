import { StyleSheet, View } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { goToWaitingTable, waitingTable } from '#poker/services/table/openTables/waitingTable'
import { useViewState } from '#shared/useViewState'
import { formatWaitingText } from '#shared/views/PageTitle'
import { Pressable } from '#shared/views/Pressable'
import { PURPLE_OUTLINE } from '../popupColours'
import { PopupText } from '../PopupText'
import { DESKTOP_MESSAGE_POSITION } from './desktopMessagePosition'

/**
 * On desktop, shows a button that opens the waiting table. The player has to click, because browsers only open a window
 * or bring it to the front after a click.
 */
export function WaitingTableButton() {
  const table = useViewState(waitingTable)
  // Always render the container, because screen readers only announce changes inside an existing element.
  return (
    <View aria-live="polite" style={styles.container}>
      {table && (
        <Pressable role="button" onPress={() => goToWaitingTable(table)} style={styles.button}>
          <PopupText isBold numberOfLines={1} size={{ p: 9.310342993, l: 14.55171109 }}>
            {formatWaitingText(table)}
          </PopupText>
        </Pressable>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  container: { ...DESKTOP_MESSAGE_POSITION, height: '6.8%', pointerEvents: 'box-none' },
  button: {
    height: '100%',
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 7,
    borderColor: PURPLE_OUTLINE,
    backgroundColor: ColorPalettesProvider.popups.primary_btn,
  },
})
