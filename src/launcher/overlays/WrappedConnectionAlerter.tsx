import { useState } from 'react'
import { useEvent } from '#shared/useEvent'
import { LauncherEventNames } from '../core/LauncherEventNames'
import { StaticKey } from '../core/StaticKey'
import { ConnectionAlerter } from '../widgets/ConnectionAlerter'

/** "Preparing Tables!" and the like: the text alone decides whether it is there. */
export function WrappedConnectionAlerter() {
  const [text, setText] = useState('')
  useEvent(StaticKey.GLOBAL_EMITTER, LauncherEventNames.SHOW_OVERLAY_LOADER, (news?: { text?: string }) =>
    setText(news?.text ?? ''),
  )
  return text ? <ConnectionAlerter text={text} /> : null
}
