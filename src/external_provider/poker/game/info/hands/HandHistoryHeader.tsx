import { Text, View } from 'react-native'
import type { HandRecord } from '#poker/core/HandHistory'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import { CloseButton } from '../shared/CloseButton'
import { HandHistoryPopupStyles } from './HandHistoryPopupStyles'

type HandHistoryHeaderProps = Pick<HandRecord, 'handId' | 'smallBlind' | 'bigBlind'> & { onCloseBtn: () => void }

export function HandHistoryHeader({ handId, smallBlind, bigBlind, onCloseBtn }: HandHistoryHeaderProps) {
  const texts = StaticKey.LOCALE_DATA.handHistoryPopupList
  return (
    <View style={styleOf(HandHistoryPopupStyles, 'header')}>
      <View style={styleOf(HandHistoryPopupStyles, 'headerRow')}>
        <Text role="heading" style={styleOf(HandHistoryPopupStyles, 'title')}>
          {texts.headerText}
        </Text>
        {/* At a desk the table beside the panel is near enough. */}
        {!StaticKey.IS_DESKTOP_BROWSER && <CloseButton onPress={onCloseBtn} />}
      </View>
      <View style={styleOf(HandHistoryPopupStyles, 'headerRow')}>
        <Text style={styleOf(HandHistoryPopupStyles, 'headerText')}>{`Stakes(${smallBlind}/${bigBlind})`}</Text>
        <Text style={styleOf(HandHistoryPopupStyles, 'headerText')}>{`${texts.handId}${handId}`}</Text>
      </View>
    </View>
  )
}
