import { StyleSheet, Text, type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native'
import type { NumberLike } from '#poker/core/toNumber'

type CustomDecimalHandlerProps = { value: NumberLike; style?: TextStyle; containerStyle?: StyleProp<ViewStyle> }

const BIG_BLINDS = ' BB'

/** An amount on one line. The unit "BB" (big blinds) is drawn smaller. */
export function CustomDecimalHandler({ value, style, containerStyle }: CustomDecimalHandlerProps) {
  const text = String(value)
  const inBigBlinds = text.endsWith(BIG_BLINDS)
  return (
    <View style={[styles.box, containerStyle]}>
      <Text numberOfLines={1} style={style}>
        {inBigBlinds ? text.slice(0, -BIG_BLINDS.length) : text}
        {inBigBlinds && <Text style={[style, { fontSize: (style?.fontSize ?? 10) - 4 }]}>BB</Text>}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({ box: { width: '100%', height: '100%' } })
