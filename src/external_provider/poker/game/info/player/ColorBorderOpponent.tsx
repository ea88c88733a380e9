import { View } from 'react-native'
import { getSelectionProps } from '#platform/selection'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { useViewState } from '#shared/useViewState'
import noColour from '#poker/customer_build_config/assets/images/game/popups/defaultColor.png'
import { Pressable } from '#shared/views/Pressable'
import type { NotesController } from './NotesController'
import { StatisticsPopupStyles as styles } from './StatisticsPopupStyles'

const NO_TAG = 'transparent'
const colours = ColorPalettesProvider.popups.StatisticsBorderColors.flatMap((entry) => Object.values(entry))

/** Colours with which the player can mark an opponent. The chosen colour is also shown at the opponent's seat. */
export function ColorBorderOpponent({ notes }: { notes: NotesController }) {
  const { color } = useViewState(notes.view)
  return (
    <View style={styles.swatches}>
      {colours.map((colour, index) => (
        <Pressable
          key={colour}
          role="button"
          aria-label={index ? `Colour ${index}` : 'No colour'}
          {...getSelectionProps(colour !== NO_TAG && colour === color)}
          hitSlop={6}
          onPress={() => void notes.setColour(colour)}
          style={[styles.swatch, colour !== NO_TAG && colour === color && styles.swatchChosen]}
        >
          <View style={[styles.swatchFill, { backgroundColor: colour }]}>
            {colour === NO_TAG && <CustomImageRender defaultImage={noColour} />}
          </View>
        </Pressable>
      ))}
    </View>
  )
}
