import { useState } from 'react'
import { useEvent } from '#shared/useEvent'
import { LauncherEventNames } from '../core/LauncherEventNames'
import { StaticKey } from '../core/StaticKey'
import { ConnectionAlerter } from '../widgets/ConnectionAlerter'

/** Full-screen overlay with the text "Loading...". The event `SHOW_HIDE_LOADER` shows and hides it. */
export function CustomCommonLoader() {
  const [isShown, setShown] = useState(false)
  useEvent(StaticKey.GLOBAL_EMITTER, LauncherEventNames.SHOW_HIDE_LOADER, (loader) => setShown(loader.show === true))
  return isShown ? <ConnectionAlerter text="Loading..." /> : null
}
