import { type ImageSourcePropType, ScrollView, StyleSheet } from 'react-native'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { ResponsiveHeight } from '#poker/core/responsive'
import { Pressable } from '#shared/views/Pressable'
import { StatisticsFlatList } from './StatisticsFlatList'

type PlayerEmojiProps = {
  data: ImageSourcePropType[]
  disabled?: boolean
  onClickEmoji: (index: number) => void
  closePopUp: () => void
}

/** The emoji that the player can show or throw. The server identifies each emoji by its index in this grid. */
export const PlayerEmoji = ({ data, disabled = false, onClickEmoji, closePopUp }: PlayerEmojiProps) => (
  <ScrollView showsVerticalScrollIndicator={false} style={[styles.area, disabled && styles.disabled]}>
    <StatisticsFlatList
      data={data}
      numberOfColumns={3}
      height={ResponsiveHeight(0.2, 0.1, 0.16)}
      container={(image, index) => (
        <Pressable
          role="button"
          aria-label={`Emoji ${index + 1}`}
          disabled={disabled}
          onPress={() => {
            onClickEmoji(index)
            closePopUp()
          }}
          style={({ pressed }) => [styles.button, pressed && styles.pressed]}
        >
          <CustomImageRender defaultImage={image} style={styles.image} />
        </Pressable>
      )}
    />
  </ScrollView>
)

const styles = StyleSheet.create({
  area: { flex: 1, width: '100%' },
  disabled: { opacity: 0.4 },
  button: { width: '100%', height: '100%', alignItems: 'center', justifyContent: 'center' },
  pressed: { transform: [{ scale: 0.96 }] },
  image: { width: '58%', height: '88%' },
})
