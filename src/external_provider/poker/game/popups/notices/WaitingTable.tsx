import { StyleSheet, View } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { goToWaiting, waitingTable } from '#poker/services/table/openTables/waitingTable'
import { useViewState } from '#shared/useViewState'
import { waitingText } from '#shared/views/PageTitle'
import { Pressable } from '#shared/views/Pressable'
import { PURPLE_OUTLINE } from '../popupColours'
import { PopupText } from '../PopupText'
import { DESK_PLACE } from './deskPlace'

/** At a desk, the way to a table that the browser brings forward, or gives a window, only by his click. */
export function WaitingTable() {
  const table = useViewState(waitingTable)
  // Whoever only hears the app is told what comes into a place that stands already.
  return (
    <View aria-live="polite" style={styles.place}>
      {table && (
        <Pressable role="button" onPress={() => goToWaiting(table)} style={styles.way}>
          <PopupText isBold numberOfLines={1} size={{ p: 9.310342993, l: 14.55171109 }}>
            {waitingText(table)}
          </PopupText>
        </Pressable>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  place: { ...DESK_PLACE, height: '6.8%', pointerEvents: 'box-none' },
  way: {
    height: '100%',
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 7,
    borderColor: PURPLE_OUTLINE,
    backgroundColor: ColorPalettesProvider.popups.primary_btn,
  },
})
