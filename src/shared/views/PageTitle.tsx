import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { processValues } from '../processValues'
import { useViewState } from '../useViewState'
import { Pressable } from './Pressable'

type PageTitleProps = { title: string; style: StyleProp<TextStyle>; onClose: () => void }

/** Returns the label of the button that leads to a table that is waiting for the player. */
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
  const goToTable = () => {
    onClose()
    processValues.bridgeBus?.emit('goToTable', table)
  }
  return (
    <Pressable role="button" onPress={goToTable} style={styles.waitingButton}>
      <Text numberOfLines={1} style={[style, styles.tableName]}>
        {formatWaitingText(table)}
      </Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  waitingButton: {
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
  tableName: { fontSize: 16 },
})
