import { memo, useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useViewState } from '#shared/useViewState'
import { prefetchImageList } from './boot/PreLoader'
import { PokerEntry } from './entry/PokerEntry'
import { MainSubScreen } from './switch/MainSubScreen'

type GameScreenProps = {
  /** The URL with the session and the game server's configuration. */
  link: string
  /** Called if no game can be started with this URL. */
  onInvalidLink: () => void
}

// The launcher loads this file before it launches the game.
prefetchImageList()

/** The launcher's entry point to the poker layer. */
export const GameScreen = memo(function GameScreen({ link, onInvalidLink }: GameScreenProps) {
  const [entry] = useState(() => new PokerEntry())
  const isOpen = useViewState(entry.isOpen)
  // The URL is only used when the game opens. A changed URL takes effect the next time.
  const enter = useEffectEvent(() => entry.enter(link, onInvalidLink))
  useEffect(() => enter(), [])
  return <View style={StyleSheet.absoluteFill}>{isOpen && <MainSubScreen />}</View>
})
