import { Text, View } from 'react-native'
import { num } from '#poker/core/num'
import dial from '#poker/customer_build_config/animations/StatisticsDialAnimation.json'
import { CustomLottie } from '#shared/views/CustomLottie'
import { isCount, type StatisticItem } from './figures'
import { InfoButton } from './InfoButton'
import { StatisticsPopupStyles as styles } from './StatisticsPopupStyles'

type StatisticsProps = { item: StatisticItem; handleInfo: (message: string) => void }

/** So large may the letters of a text be together before they touch the ring, which is as wide on every screen. */
const ROOM = 66

/** One figure inside a ring that fills up to it. */
export function Statistics({ item, handleInfo }: StatisticsProps) {
  const text = isCount(item) ? `${item.value}` : `${item.value}%`
  const { fontSize = ROOM } = styles.figure
  return (
    <View style={styles.dial}>
      <View style={styles.ring}>
        <CustomLottie
          lottieFile={dial}
          resizeMode="contain"
          totalValue={100}
          currentValue={isCount(item) ? 0 : num(item.value)}
          partialComplete
          duration={0.5}
        >
          <Text numberOfLines={1} style={[styles.figure, { fontSize: Math.min(fontSize, ROOM / text.length) }]}>
            {text}
          </Text>
        </CustomLottie>
      </View>
      <InfoButton title={item.name} onPress={() => handleInfo(item.toolTipValue)} />
    </View>
  )
}
