import { useState } from 'react'
import { Text, View } from 'react-native'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import tick from '#poker/customer_build_config/assets/images/game/popups/checkbox_tick.png'
import { Pressable } from '#shared/views/Pressable'
import { MoneyPopupStyles } from './MoneyPopupStyles'

/** The checkbox for automatic rebuys. It is unchecked each time the popup opens. */
export function AutoRebuyUpdate({ rebuyUpdate }: { rebuyUpdate: (isOn: boolean) => void }) {
  const [isOn, setOn] = useState(false)
  const toggle = () => {
    rebuyUpdate(!isOn)
    setOn(!isOn)
  }
  return (
    <Pressable
      role="checkbox"
      aria-checked={isOn}
      onPress={toggle}
      style={getLayoutStyle(MoneyPopupStyles, 'autoRebuy')}
    >
      <View style={[getLayoutStyle(MoneyPopupStyles, 'box'), isOn && getLayoutStyle(MoneyPopupStyles, 'boxOn')]}>
        {isOn && <CustomImageRender defaultImage={tick} style={getLayoutStyle(MoneyPopupStyles, 'tick')} />}
      </View>
      <Text style={getLayoutStyle(MoneyPopupStyles, 'autoRebuyText')}>
        {'Auto-Rebuy when balance is 0 \n(to initial buy-in amount)'}
      </Text>
    </Pressable>
  )
}
