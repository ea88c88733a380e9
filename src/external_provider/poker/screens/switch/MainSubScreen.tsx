import { type ReactNode, useEffect, useState } from 'react'
import { useViewState } from '#shared/useViewState'
import { MainSubScreenController, type ScreenChange } from './MainSubScreenController'
import { MainSubScreenExt } from './MainSubScreenExt'

/** The poker layer's screens, one at a time. A window beside the lobby has a first one of its own. */
export function MainSubScreen({ first, children }: { first?: ScreenChange; children?: ReactNode }) {
  const [screens] = useState(() => new MainSubScreenController(first))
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
