import { type ComponentProps, type ComponentType, useEffect, useState } from 'react'
import type { GameScreen } from '#poker/screens/GameScreen'
import { insist } from '#shared/insist'

type GameScreenProps = ComponentProps<typeof GameScreen>

let arrival: Promise<ComponentType<GameScreenProps>> | undefined

/** In the browser the poker layer is a file of its own. It comes while the player is still signing in. */
export const fetchPokerLayer = () =>
  (arrival ??= insist(() => import('#poker/screens/layer')).then((layer) => layer.GameScreen))

/** The poker layer, as soon as it is there; until then the launcher's "Preparing Tables!" stands. */
export function PokerLayer(props: GameScreenProps) {
  const [Screen, setScreen] = useState<ComponentType<GameScreenProps>>()
  useEffect(() => {
    let isWanted = true
    void fetchPokerLayer().then((screen) => isWanted && setScreen(() => screen))
    return () => void (isWanted = false)
  }, [])
  return Screen ? <Screen {...props} /> : null
}
