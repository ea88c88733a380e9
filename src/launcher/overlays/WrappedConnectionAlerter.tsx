import { useState } from 'react'
import { useEvent } from '#shared/useEvent'
import { LauncherEventNames } from '../core/LauncherEventNames'
import { StaticKey } from '../core/StaticKey'
import { ConnectionAlerter } from '../widgets/ConnectionAlerter'

/**
 * Full-screen overlay with a message such as "Preparing Tables!". The event `SHOW_OVERLAY_LOADER` sets the message, and
 * an empty one hides the overlay.
 */
export function WrappedConnectionAlerter() {
  const [text, setText] = useState('')
  useEvent(StaticKey.GLOBAL_EMITTER, LauncherEventNames.SHOW_OVERLAY_LOADER, (loader) => setText(loader.text ?? ''))
  return text ? <ConnectionAlerter text={text} /> : null
}
