import { useEffect, useState } from 'react'
import { useViewState } from '#shared/useViewState'
import { MainSubScreenController } from './MainSubScreenController'
import { MainSubScreenExt } from './MainSubScreenExt'

/** The poker layer's screens, one at a time. */
export function MainSubScreen() {
  const [screens] = useState(() => new MainSubScreenController())
  const { screenName, tournamentDetails } = useViewState(screens.view)
  useEffect(() => screens.start(), [screens])
  return (
    <MainSubScreenExt
      screenName={screenName}
      tournamentDetails={tournamentDetails}
      onLayoutChange={screens.onLayoutChange}
      onScreenChange={screens.onScreenChange}
      onSessionExpiry={screens.onSessionExpiry}
    />
  )
}
