import { StyleSheet, View } from 'react-native'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { StaticKey } from '#poker/core/StaticKey'
import handsRank from '#poker/customer_build_config/assets/images/game/popups/handsRank.png'
import { PopupSheet } from '../popups/PopupSheet'

/** Which hand beats which. */
export const HandRankings = () => (
  <PopupSheet title={StaticKey.LOCALE_DATA.gameHamburgerMenu.handRankings}>
    <View style={styles.body}>
      <CustomImageRender defaultImage={handsRank} style={styles.picture} />
    </View>
  </PopupSheet>
)

const styles = StyleSheet.create({
  body: { flex: 1, justifyContent: 'center' },
  picture: { width: '100%', height: '96%' },
})
