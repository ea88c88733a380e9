import { Text, View } from 'react-native'
import type { HandRecord } from '#poker/core/HandHistory'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { toText } from '#shared/text'
import { CloseButton } from '../shared/CloseButton'
import { HandHistoryPopupStyles } from './HandHistoryPopupStyles'

type HandHistoryHeaderProps = Pick<HandRecord, 'handId' | 'smallBlind' | 'bigBlind'> & { onCloseBtn: () => void }

export function HandHistoryHeader({ handId, smallBlind, bigBlind, onCloseBtn }: HandHistoryHeaderProps) {
  const texts = StaticKey.LOCALE_DATA.handHistoryPopupList
  const stakes = `Stakes(${toText(smallBlind, '-')}/${toText(bigBlind, '-')})`
  return (
    <View style={getLayoutStyle(HandHistoryPopupStyles, 'header')}>
      <View style={getLayoutStyle(HandHistoryPopupStyles, 'headerRow')}>
        <Text role="heading" style={getLayoutStyle(HandHistoryPopupStyles, 'title')}>
          {texts.headerText}
        </Text>
        {/* Not needed on desktop, where a click on the table next to the panel closes it. */}
        {!StaticKey.IS_DESKTOP_BROWSER && <CloseButton onPress={onCloseBtn} />}
      </View>
      <View style={getLayoutStyle(HandHistoryPopupStyles, 'headerRow')}>
        <Text style={getLayoutStyle(HandHistoryPopupStyles, 'headerText')}>{stakes}</Text>
        <Text
          style={getLayoutStyle(HandHistoryPopupStyles, 'headerText')}
        >{`${texts.handId}${toText(handId, '-')}`}</Text>
      </View>
    </View>
  )
}
