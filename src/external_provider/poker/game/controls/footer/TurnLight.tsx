import { useEffect, useState } from 'react'
import { Animated, Text } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { LinearGradient } from '#platform/gradient'
import { ColorPalette } from '#poker/core/ColorPalette'
import { styleOf } from '#poker/core/styleOf'
import { moveTo } from '../../moveTo'
import { GameFooterStyle } from './GameFooterStyle'

const { turn } = ColorPalette.accents
const FADE_MS = 150
/** For those who only hear it. */
const unseen = { position: 'absolute', color: 'transparent' } as const

/** A line and a glow along the buttons: with the ring around the player it says that it is his turn. */
export function TurnLight({ isOn }: { isOn: boolean }) {
  const [opacity] = useState(() => new Animated.Value(0))
  useEffect(() => {
    const fade = moveTo(opacity, isOn ? 1 : 0, FADE_MS)
    fade.start()
    return () => fade.stop()
  }, [isOn, opacity])
  return (
    <AnimatedView aria-live="polite" style={[styleOf(GameFooterStyle, 'turnLight'), { opacity }]}>
      {isOn && <Text style={unseen}>Your turn</Text>}
      <LinearGradient colors={[`${turn}00`, `${turn}1F`, `${turn}29`]} style={{ width: '100%', height: '100%' }} />
      <LinearGradient
        colors={[`${turn}00`, turn, turn, `${turn}00`]}
        locations={[0, 0.08, 0.92, 1]}
        start={[0, 0]}
        end={[1, 0]}
        style={styleOf(GameFooterStyle, 'turnLine')}
      />
    </AnimatedView>
  )
}
