import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { GO_TO_TABLE, processValues } from '../processValues'
import { useViewState } from '../useViewState'
import { Pressable } from './Pressable'

type PageTitleProps = { title: string; style: StyleProp<TextStyle>; onClose: () => void }

/** What a player reads and hears of a table that waits for him. */
export const waitingText = (table: { tournamentName: string }) => `Waiting for you: ${table.tournamentName}`

/** The title of a page that lies over the tables. While one of them asks its player, the way there stands in its place. */
export function PageTitle({ title, style, onClose }: PageTitleProps) {
  const table = useViewState(processValues.askingTable)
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
        {waitingText(table)}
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
