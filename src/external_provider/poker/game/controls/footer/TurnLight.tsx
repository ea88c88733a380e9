import { useEffect, useState } from 'react'
import { Animated, Text } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { LinearGradient } from '#platform/gradient'
import { ColorPalette } from '#poker/core/ColorPalette'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { createAnimation } from '../../createAnimation'
import { GameFooterStyle } from './GameFooterStyle'

const { turn } = ColorPalette.accents
const FADE_MS = 150
const screenReaderOnly = { position: 'absolute', color: 'transparent' } as const

/** A glowing line along the action buttons. It shows the player that it is their turn. */
export function TurnLight({ isOn }: { isOn: boolean }) {
  const [opacity] = useState(() => new Animated.Value(0))
  useEffect(() => {
    const fade = createAnimation(opacity, isOn ? 1 : 0, FADE_MS)
    fade.start()
    return () => fade.stop()
  }, [isOn, opacity])
  return (
    <AnimatedView aria-live="polite" style={[getLayoutStyle(GameFooterStyle, 'turnLight'), { opacity }]}>
      {isOn && <Text style={screenReaderOnly}>Your turn</Text>}
      <LinearGradient colors={[`${turn}00`, `${turn}1F`, `${turn}29`]} style={{ width: '100%', height: '100%' }} />
      <LinearGradient
        colors={[`${turn}00`, turn, turn, `${turn}00`]}
        locations={[0, 0.08, 0.92, 1]}
        start={[0, 0]}
        end={[1, 0]}
        style={getLayoutStyle(GameFooterStyle, 'turnLine')}
      />
    </AnimatedView>
  )
}
