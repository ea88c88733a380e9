import { StyleSheet, Text, type TextStyle, View } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { getPageFontSize } from '#poker/core/pageSizes'
import { StaticKey } from '#poker/core/StaticKey'

/** Titles, widths (in percent) and text alignments of the columns. */
export type HeadingList = [titles: string[], widths: number[], alignments: NonNullable<TextStyle['textAlign']>[]]

type HeadingComponentProps = {
  headingList: HeadingList
  textColor?: string
  /** Makes the titles less prominent, for use at a table. */
  tableStats?: boolean
}

const { tab, text_colors } = ColorPalettesProvider.detail_lobby

/** The column titles of a list about a tournament. */
export function HeadingComponent({ headingList, textColor, tableStats }: HeadingComponentProps) {
  const [titles, widths, alignments] = headingList
  const color = textColor ?? (tableStats ? text_colors.secondary_text : text_colors.primary_text)
  // In a table window on desktop, the columns are narrow, so the font is smaller.
  const fontSize = tableStats && StaticKey.IS_DESKTOP_BROWSER ? 12 : getPageFontSize({ p: 9.7, l: 16.55171109 })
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
