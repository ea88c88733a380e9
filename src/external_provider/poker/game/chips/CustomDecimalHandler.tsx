import { StyleSheet, Text, type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native'
import type { Num } from '#poker/core/num'

type CustomDecimalHandlerProps = { value: Num; style?: TextStyle; containerStyle?: StyleProp<ViewStyle> }

const BIG_BLINDS = ' BB'

/** An amount in one line; "BB" behind it is written smaller. */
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
