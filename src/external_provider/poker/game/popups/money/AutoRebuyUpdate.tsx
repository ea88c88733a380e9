import { useState } from 'react'
import { Text, View } from 'react-native'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { styleOf } from '#poker/core/styleOf'
import tick from '#poker/customer_build_config/assets/images/game/popups/checkbox_tick.png'
import { Pressable } from '#shared/views/Pressable'
import { MoneyPopupStyles } from './MoneyPopupStyles'

/** Off each time the popup opens. */
export function AutoRebuyUpdate({ rebuyUpdate }: { rebuyUpdate: (isOn: boolean) => void }) {
  const [isOn, setOn] = useState(false)
  const change = () => {
    rebuyUpdate(!isOn)
    setOn(!isOn)
  }
  return (
    <Pressable role="checkbox" aria-checked={isOn} onPress={change} style={styleOf(MoneyPopupStyles, 'autoRebuy')}>
      <View style={[styleOf(MoneyPopupStyles, 'box'), isOn && styleOf(MoneyPopupStyles, 'boxOn')]}>
        {isOn && <CustomImageRender defaultImage={tick} style={styleOf(MoneyPopupStyles, 'tick')} />}
      </View>
      <Text style={styleOf(MoneyPopupStyles, 'autoRebuyText')}>
        {'Auto-Rebuy when balance is 0 \n(to initial buy-in amount)'}
      </Text>
    </Pressable>
  )
}
