import { type ImageSourcePropType, Text, type TextStyle, View, type ViewStyle } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { getReadableFontSize, ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { POPUPS } from '#poker/customer_build_config/images/POPUPS'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { getDesktopPopupFraction } from '../getDesktopPopupFraction'

type BuyinInfoItem = { name: string; icon: ImageSourcePropType; value: string | number }
type BuyinInfoDetails = { balance: string; buyinInfo: BuyinInfoItem[] }

/** Shows the player's balance, and the table's buy-in limits and blinds. */
export function BuyinInfo({ buyinInfoDetails: { balance, buyinInfo } }: { buyinInfoDetails: BuyinInfoDetails }) {
  return (
    <View style={BuyinInfoPopupStyle.box}>
      <View style={BuyinInfoPopupStyle.band}>
        <CustomImageRender defaultImage={POPUPS.gradientHighlight} resizeMode="stretch" />
        <CustomImageRender defaultImage={POPUPS.walletIcon} style={BuyinInfoPopupStyle.wallet} />
        <Text numberOfLines={1} style={BuyinInfoPopupStyle.balance}>
          {balance}
        </Text>
      </View>
      <View style={BuyinInfoPopupStyle.items}>
        {buyinInfo.map(({ name, icon, value }, index) => (
          <View key={name} style={[BuyinInfoPopupStyle.item, index > 0 && BuyinInfoPopupStyle.divided]}>
            <View style={BuyinInfoPopupStyle.caption}>
              <CustomImageRender defaultImage={icon} style={BuyinInfoPopupStyle.icon} />
              <Text style={BuyinInfoPopupStyle.name}>{name}</Text>
            </View>
            <Text numberOfLines={1} style={BuyinInfoPopupStyle.value}>
              {value}
            </Text>
          </View>
        ))}
      </View>
    </View>
  )
}

const { popups } = ColorPalettesProvider
const { primary_text, secondary_text, balance_text } = popups.text_colors
const getFontSize = (landscapeSize: number, portraitSize: number) =>
  getReadableFontSize(StaticKey.IS_LANDSCAPE ? landscapeSize : portraitSize)

const BuyinInfoPopupStyle = createResponsiveSheet(() => ({
  box: {
    width: ResponsiveWidth(0.32, 0.65733, getDesktopPopupFraction(0.36)),
    height: ResponsiveHeight(0.27, 0.14, getDesktopPopupFraction(0.18)),
    alignItems: 'center',
    justifyContent: 'space-evenly',
    backgroundColor: popups.secondary_bg,
    borderColor: popups.border_color,
    borderWidth: 1,
    borderRadius: ResponsiveHeight(0.0185, 0.008559201),
  } as ViewStyle,
  band: {
    minWidth: '59.574468085%',
    paddingHorizontal: 8,
    height: '35.606060606%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  } as ViewStyle,
  wallet: { width: 17, height: 17 } as ViewStyle,
  balance: {
    marginLeft: 8,
    fontFamily: CUSTOM_FONT.bold,
    color: balance_text,
    fontSize: getFontSize(18.9, 12),
  } as TextStyle,
  items: { width: '88%', height: '38%', flexDirection: 'row' } as ViewStyle,
  item: { flex: 1, alignItems: 'center', justifyContent: 'space-between' } as ViewStyle,
  divided: { borderLeftWidth: 1, borderLeftColor: popups.border_color } as ViewStyle,
  caption: { flexDirection: 'row', alignItems: 'center' } as ViewStyle,
  icon: { width: 15, height: 15, marginRight: 6 } as ViewStyle,
  name: { fontFamily: CUSTOM_FONT.regular, color: secondary_text, fontSize: getFontSize(15.5, 9.3) } as TextStyle,
  value: { fontFamily: CUSTOM_FONT.bold, color: primary_text, fontSize: getFontSize(16.5, 10) } as TextStyle,
}))
