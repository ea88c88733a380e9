import { Text, View } from 'react-native'
import { toNumber } from '#poker/core/toNumber'
import dial from '#poker/customer_build_config/animations/StatisticsDialAnimation.json'
import { CustomLottie } from '#shared/views/CustomLottie'
import { isHandCount, type StatisticItem } from './statisticItems'
import { InfoButton } from './InfoButton'
import { StatisticsPopupStyles as styles } from './StatisticsPopupStyles'

type StatisticsProps = { item: StatisticItem; handleInfo: (message: string) => void }

/** Maximum font size times text length that fits into the ring. The ring has the same size on every screen. */
const MAX_TEXT_WIDTH = 66

/** A statistic inside a ring. If it is a percentage, the ring is filled in proportion. */
export function Statistics({ item, handleInfo }: StatisticsProps) {
  const text = isHandCount(item) ? `${item.value}` : `${item.value}%`
  const { fontSize = MAX_TEXT_WIDTH } = styles.figure
  return (
    <View style={styles.dial}>
      <View style={styles.ring}>
        <CustomLottie
          lottieFile={dial}
          resizeMode="contain"
          totalValue={100}
          currentValue={isHandCount(item) ? 0 : toNumber(item.value)}
          partialComplete
          duration={0.5}
        >
          <Text
            numberOfLines={1}
            style={[styles.figure, { fontSize: Math.min(fontSize, MAX_TEXT_WIDTH / text.length) }]}
          >
            {text}
          </Text>
        </CustomLottie>
      </View>
      <InfoButton title={item.name} onPress={() => handleInfo(item.toolTipValue)} />
    </View>
  )
}
