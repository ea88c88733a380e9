import { View } from 'react-native'
import { PRELOADER_IMPORTER } from '#config/LauncherImages'
import { ResponsiveWidth } from '../core/responsive'
import { StaticKey } from '../core/StaticKey'
import { getLayoutStyle } from '../core/getLayoutStyle'
import { CustomizedImageComponent } from '../widgets/CustomizedImageComponent'
import { LOGIN_VIEW_STYLE } from './LOGIN_VIEW_STYLE'

/** Logo of the sign-in. It stays in place while the pages slide in. */
export const SignInLogo = () => (
  <View style={getLayoutStyle(LOGIN_VIEW_STYLE, 'logoContainer')} pointerEvents="none">
    <CustomizedImageComponent
      image={PRELOADER_IMPORTER.logo_title}
      resizeMode="contain"
      style={[
        getLayoutStyle(LOGIN_VIEW_STYLE, 'logoImage'),
        !StaticKey.IS_DESKTOP && { width: ResponsiveWidth(0.34, 0.75) },
      ]}
    />
  </View>
)
