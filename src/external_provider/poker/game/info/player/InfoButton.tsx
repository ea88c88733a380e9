import { type StyleProp, Text, type TextStyle } from 'react-native'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { TOURNAMENT_DETAILS_ICONS } from '#poker/customer_build_config/images/TOURNAMENT_DETAILS_ICONS'
import { Pressable } from '#shared/views/Pressable'
import { StatisticsPopupStyles as styles } from './StatisticsPopupStyles'

type InfoButtonProps = { title: string; titleStyle?: StyleProp<TextStyle>; onPress: () => void }

/** The name of a statistic. A tap shows the explanation. */
export const InfoButton = ({ title, titleStyle, onPress }: InfoButtonProps) => (
  <Pressable role="button" aria-label={`About ${title}`} hitSlop={8} onPress={onPress} style={styles.info}>
    <Text style={[styles.infoTitle, titleStyle]}>{title}</Text>
    <CustomImageRender defaultImage={TOURNAMENT_DETAILS_ICONS.info} style={styles.infoIcon} />
  </Pressable>
)
