import { type ReactNode, useEffect, useState } from 'react'
import { useViewState } from '#shared/useViewState'
import type { ScreenChange } from '#poker/core/PokerEvents'
import { MainSubScreenController } from './MainSubScreenController'
import { MainSubScreenExt } from './MainSubScreenExt'

/** Shows the current screen of the poker layer. Desktop windows other than the lobby's start with `initialScreen`. */
export function MainSubScreen({ initialScreen, children }: { initialScreen?: ScreenChange; children?: ReactNode }) {
  const [screens] = useState(() => new MainSubScreenController(initialScreen))
  const { screenName, tournamentDetails } = useViewState(screens.view)
  useEffect(() => screens.start(), [screens])
  return (
    <MainSubScreenExt
      screenName={screenName}
      tournamentDetails={tournamentDetails}
      onLayoutChange={screens.onLayoutChange}
      onScreenChange={screens.onScreenChange}
      onSessionExpiry={screens.onSessionExpiry}
    >
      {children}
    </MainSubScreenExt>
  )
}
