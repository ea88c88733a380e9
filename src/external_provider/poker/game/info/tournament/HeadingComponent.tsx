import { StyleSheet, Text, type TextStyle, View } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { pageTextSize } from '#poker/core/pageSizes'
import { StaticKey } from '#poker/core/StaticKey'

/** Column by column: title, share of the width in percent, alignment. */
export type HeadingList = [titles: string[], widths: number[], alignments: NonNullable<TextStyle['textAlign']>[]]

type HeadingComponentProps = {
  headingList: HeadingList
  textColor?: string
  /** Beside a running table the titles are quieter. */
  tableStats?: boolean
}

const { tab, text_colors } = ColorPalettesProvider.detail_lobby

/** The titles above a tournament's list. */
export function HeadingComponent({ headingList, textColor, tableStats }: HeadingComponentProps) {
  const [titles, widths, alignments] = headingList
  const color = textColor ?? (tableStats ? text_colors.secondary_text : text_colors.primary_text)
  // A desk's table window leaves its columns little room.
  const fontSize = tableStats && StaticKey.IS_DESKTOP_BROWSER ? 12 : pageTextSize({ p: 9.7, l: 16.55171109 })
  return (
    <View style={styles.row}>
      {titles.map((title, column) => (
        <Text
          key={title}
          numberOfLines={1}
          style={[styles.title, { color, fontSize, width: `${widths[column] ?? 0}%`, textAlign: alignments[column] }]}
        >
          {title}
        </Text>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    width: '100%',
    height: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    overflow: 'hidden',
    backgroundColor: tab,
  },
  title: { fontFamily: CUSTOM_FONT.regular },
})
