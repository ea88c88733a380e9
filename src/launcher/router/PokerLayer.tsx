import { type ComponentProps, type ComponentType, useEffect, useEffectEvent, useState } from 'react'
import type { GameScreen } from '#poker/screens/GameScreen'
import { retryUntilLoaded } from '#shared/retryUntilLoaded'

type GameScreenProps = ComponentProps<typeof GameScreen>

let pendingImport: Promise<ComponentType<GameScreenProps>> | undefined

/** Loads the poker layer once. In a browser, the download starts before the player is signed in. */
export const loadPokerLayer = () =>
  (pendingImport ??= retryUntilLoaded(() => import('#poker/screens/lazyScreens')).then((screens) => screens.GameScreen))

/** Renders the poker layer once it has loaded; until then the launcher shows "Preparing Tables!". */
export function PokerLayer({ onLoaded, ...props }: GameScreenProps & { onLoaded: () => void }) {
  const [Screen, setScreen] = useState<ComponentType<GameScreenProps>>()
  const showScreen = useEffectEvent((screen: ComponentType<GameScreenProps>) => {
    setScreen(() => screen)
    onLoaded()
  })
  useEffect(() => {
    let isMounted = true
    void loadPokerLayer().then((screen) => isMounted && showScreen(screen))
    return () => void (isMounted = false)
  }, [])
  return Screen ? <Screen {...props} /> : null
}
