import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import closeImage from '#poker/customer_build_config/assets/images/game/popups/close_btn.png'
import { Pressable } from '#shared/views/Pressable'
import { ActionPopupStyles } from '../ActionPopupStyles'
import { PopupButton } from '../PopupButton'
import { PopupText } from '../PopupText'
import { callLocationPermission } from './callLocationPermission'

/** Asks for access to the location, which this table requires. Afterwards the player has to tap the seat again. */
export function LocationPermissionPopup({ closePopup }: { closePopup: () => void }) {
  const [isRequesting, setRequesting] = useState(false)
  const requestLocation = async () => {
    setRequesting(true)
    if (await callLocationPermission()) closePopup()
    else setRequesting(false)
  }
  return (
    <View style={getLayoutStyle(ActionPopupStyles, 'tint')}>
      <Pressable aria-label="Close popup" onPress={closePopup} style={StyleSheet.absoluteFill} />
      <View role="alertdialog" style={getLayoutStyle(ActionPopupStyles, 'box')}>
        <View style={getLayoutStyle(ActionPopupStyles, 'heading')}>
          <PopupText isBold size={{ p: 13.30048999, l: 20 }}>
            Alert
          </PopupText>
          <Pressable
            role="button"
            aria-label="Close"
            onPress={closePopup}
            style={getLayoutStyle(ActionPopupStyles, 'close')}
          >
            <CustomImageRender defaultImage={closeImage} style={getLayoutStyle(ActionPopupStyles, 'closeIcon')} />
          </Pressable>
        </View>
        <View style={getLayoutStyle(ActionPopupStyles, 'body')}>
          <PopupText isBold>Location Permission Required</PopupText>
          <PopupText colour="secondary">Kindly enable location to join the game</PopupText>
          <PopupButton text="Open Settings" width={0.45} onPress={requestLocation} isWaiting={isRequesting} />
        </View>
      </View>
    </View>
  )
}
