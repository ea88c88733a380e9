import { memo, useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useViewState } from '#shared/useViewState'
import { PokerEntry } from './entry/PokerEntry'
import { MainSubScreen } from './switch/MainSubScreen'

type GameScreenProps = {
  /** The game address of this launch. */
  link: string
  /** Nothing can be played with this address. */
  onUnusableLink: () => void
}

/** The poker layer, as the launcher sees it. */
export const GameScreen = memo(function GameScreen({ link, onUnusableLink }: GameScreenProps) {
  const [entry] = useState(() => new PokerEntry())
  const isOpen = useViewState(entry.isOpen)
  // An address that changes during the visit belongs to the next one.
  const enter = useEffectEvent(() => entry.enter(link, onUnusableLink))
  useEffect(() => enter(), [])
  return <View style={StyleSheet.absoluteFill}>{isOpen && <MainSubScreen />}</View>
})
