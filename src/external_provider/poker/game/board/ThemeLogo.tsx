import { View } from 'react-native'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { styleOf } from '#poker/core/styleOf'
import watermark from '#poker/customer_build_config/assets/images/game/logo_watermark.png'
import { BoardStyle } from '../layout/BoardStyle'

export const ThemeLogo = () => (
  <View style={[styleOf(BoardStyle, 'logo_container'), { pointerEvents: 'none' }]}>
    <CustomImageRender defaultImage={watermark} style={styleOf(BoardStyle, 'logo_image')} />
  </View>
)
