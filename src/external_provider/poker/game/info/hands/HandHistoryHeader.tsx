import { Text, View } from 'react-native'
import type { HandRecord } from '#poker/core/HandHistory'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import { text } from '#shared/text'
import { CloseButton } from '../shared/CloseButton'
import { HandHistoryPopupStyles } from './HandHistoryPopupStyles'

type HandHistoryHeaderProps = Pick<HandRecord, 'handId' | 'smallBlind' | 'bigBlind'> & { onCloseBtn: () => void }

export function HandHistoryHeader({ handId, smallBlind, bigBlind, onCloseBtn }: HandHistoryHeaderProps) {
  const texts = StaticKey.LOCALE_DATA.handHistoryPopupList
  const stakes = `Stakes(${text(smallBlind, '-')}/${text(bigBlind, '-')})`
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
        <Text style={styleOf(HandHistoryPopupStyles, 'headerText')}>{stakes}</Text>
        <Text style={styleOf(HandHistoryPopupStyles, 'headerText')}>{`${texts.handId}${text(handId, '-')}`}</Text>
      </View>
    </View>
  )
}
