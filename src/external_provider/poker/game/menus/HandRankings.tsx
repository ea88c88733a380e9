import { StyleSheet, View } from 'react-native'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { StaticKey } from '#poker/core/StaticKey'
import handsRank from '#poker/customer_build_config/assets/images/game/popups/handsRank.png'
import { PopupSheet } from '../popups/PopupSheet'

/** An overview of the hand rankings. In landscape, the image is split into two halves side by side to stay readable. */
export const HandRankings = () => (
  <PopupSheet title={StaticKey.LOCALE_DATA.gameHamburgerMenu.handRankings}>
    {StaticKey.IS_LANDSCAPE ? (
      <View style={styles.halves}>
        <View style={styles.half}>
          <CustomImageRender defaultImage={handsRank} style={styles.upper} />
        </View>
        <View style={styles.half}>
          <CustomImageRender defaultImage={handsRank} style={styles.lower} />
        </View>
      </View>
    ) : (
      <View style={styles.body}>
        <CustomImageRender defaultImage={handsRank} style={styles.image} />
      </View>
    )}
  </PopupSheet>
)

const styles = StyleSheet.create({
  body: { flex: 1, justifyContent: 'center' },
  image: { width: '100%', height: '96%' },
  halves: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  half: { width: '50%', aspectRatio: 1125 / (1587 / 2), overflow: 'hidden' },
  upper: { position: 'absolute', top: '-0.5%', width: '100%', height: '200%' },
  // Aligns the rows of both halves and hides the edges of cards that belong to the other half.
  lower: { position: 'absolute', bottom: '-1.2%', width: '100%', height: '200%' },
})
