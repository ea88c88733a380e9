import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { GO_TO_TABLE, processValues } from '../processValues'
import { useViewState } from '../useViewState'
import { Pressable } from './Pressable'

type PageTitleProps = { title: string; style: StyleProp<TextStyle>; onClose: () => void }

/** Text of the button to a table that is waiting for the player. Screen readers read it out as well. */
export const formatWaitingText = (table: { tournamentName: string }) => `Waiting for you: ${table.tournamentName}`

/**
 * The title of a page that covers the tables. While a table is waiting for the player, a button to it replaces the
 * title.
 */
export function PageTitle({ title, style, onClose }: PageTitleProps) {
  const table = useViewState(processValues.waitingTable)
  if (!table) {
    return (
      <Text role="heading" numberOfLines={1} style={style}>
        {title}
      </Text>
    )
  }
  const goThere = () => {
    onClose()
    processValues.bridgeBus?.emit(GO_TO_TABLE, table)
  }
  return (
    <Pressable role="button" onPress={goThere} style={styles.way}>
      <Text numberOfLines={1} style={[style, styles.name]}>
        {formatWaitingText(table)}
      </Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  way: {
    alignSelf: 'center',
    maxWidth: '100%',
    height: 40,
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderRadius: 7,
    borderWidth: 1,
    borderColor: '#A95BD6',
    backgroundColor: ColorPalettes.buttonColors.primary_button_bg,
  },
  name: { fontSize: 16 },
})
